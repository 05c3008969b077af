namespace Tessarine.Games.Sorting.Screws;

/// <summary>Where the templates of the boxes lie.</summary>
public static class PathPrefabs
{
    public const string POPUP_REWARD_BASE = "UI/Popups/PopupRewardBase", REWARD_IAP_BOX = "UI/Popups/RewardIAPBox",
        CONFIRM_POPUP = "UI/Popups/ConfirmBox", WAITING_BOX = "UI/Popups/WaitingBox", WIN_BOX = "UI/Popups/WinBox",
        RATE_GAME_BOX = "UI/Popups/RateGameBox", SETTING_BOX = "UI/Popups/SettingBox", LOSE_BOX = "UI/Popups/LoseBox",
        REWARD_CONGRATULATION_BOX = "UI/Popups/RewardCongratulationBox", NOTI_BOX = "UI/Popups/Notification";
}

/// <summary>Boxes for whoever knows only the paths of their templates.</summary>
public static class BoxTemplates
{
    static readonly Dictionary<string, Func<BaseBox>> Known = new()
    {
        [PathPrefabs.POPUP_REWARD_BASE] = Popups.Make<PopupRewardBase>,
        [PathPrefabs.REWARD_IAP_BOX] = Popups.Make<RewardIAPBox>,
        [PathPrefabs.CONFIRM_POPUP] = Popups.Make<ConfirmBox>,
        [PathPrefabs.WAITING_BOX] = Popups.Make<WaitingBox>,
        [PathPrefabs.WIN_BOX] = Popups.Make<Winbox>,
        [PathPrefabs.RATE_GAME_BOX] = Popups.Make<DialogueRate>,
        [PathPrefabs.SETTING_BOX] = Popups.Make<SettingBox>,
        [PathPrefabs.LOSE_BOX] = Popups.Make<LoseBox>,
        [PathPrefabs.REWARD_CONGRATULATION_BOX] = Popups.Make<CongratulationBox>,
        [PathPrefabs.NOTI_BOX] = Popups.Make<NotiBox>,
    };

    /// <summary>A new copy in the running scene, not yet shown; nothing for an unknown path.</summary>
    public static BaseBox? Load(string path) => Known.GetValueOrDefault(path)?.Invoke();

    /// <summary>Hands over a box, from its template when there is none yet.</summary>
    public static Routine GetBoxAsync(this BoxController boxes, BaseBox? instance, Action<BaseBox>? OnLoadedFirst, Action<BaseBox?>? OnLoaded, string resourcePath)
    {
        return boxes.Run(Steps());
        IEnumerator<Wait> Steps()
        {
            if (instance == null)
            {
                yield return Wait.Step;
                instance = Load(resourcePath);
                if (instance != null) OnLoadedFirst?.Invoke(instance);
            }
            OnLoaded?.Invoke(instance);
        }
    }
}

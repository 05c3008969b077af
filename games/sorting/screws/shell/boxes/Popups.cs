namespace Tessarine.Games.Sorting.Screws;

/// <summary>The templates of the boxes, by their paths. A scene keeps one box of each kind, made when it is first asked for.</summary>
static class Popups
{
    static readonly Dictionary<string, Func<Component>> Templates = new()
    {
        [PathPrefabs.POPUP_REWARD_BASE] = Make<PopupRewardBase>,
        [PathPrefabs.REWARD_IAP_BOX] = Make<RewardIAPBox>,
        [PathPrefabs.CONFIRM_POPUP] = Make<ConfirmBox>,
        [PathPrefabs.WAITING_BOX] = WaitingBox.Make,
        [PathPrefabs.WIN_BOX] = Make<Winbox>,
        [PathPrefabs.RATE_GAME_BOX] = Make<DialogueRate>,
        [PathPrefabs.SETTING_BOX] = Make<SettingBox>,
        [PathPrefabs.LOSE_BOX] = Make<LoseBox>,
        [PathPrefabs.REWARD_CONGRATULATION_BOX] = Make<CongratulationBox>,
        [PathPrefabs.NOTI_BOX] = Make<NotiBox>,
    };

    /// <summary>A new copy in the running scene, not yet shown; nothing for an unknown path.</summary>
    public static Component? Load(string path) => Templates.GetValueOrDefault(path)?.Invoke();

    /// <summary>The one that the running scene keeps.</summary>
    public static T? Kept<T>() where T : Component => Session.Current.Scene.Stage.Children.Select(o => o.Get<T>()).FirstOrDefault(b => b?.GetType() == typeof(T));

    public static T Keep<T>(string path, Action<T>? first = null) where T : Component
    {
        if (Kept<T>() is { } known) return known;
        var box = (T)Load(path)!;
        first?.Invoke(box);
        return box;
    }

    /// <summary>The same, for a box that may come again with the next scene.</summary>
    public static T Keep<T>(string path, bool isSaveBox, Action? actionOpenBoxSave, Action<T>? first = null) where T : BaseBox
    {
        var box = Keep(path, first);
        box.InitBoxSave(isSaveBox, actionOpenBoxSave);
        return box;
    }

    /// <summary>Lays a box out without showing it.</summary>
    internal static T Make<T>() where T : BaseBox, new()
    {
        T box = null!;
        Panel.Keep(Session.Current.Scene, typeof(T).Name, panel =>
        {
            box = panel.Root.Add<T>(b => b.mainPanel = panel);
            box.Lay(panel.Object);
        });
        return box;
    }
}

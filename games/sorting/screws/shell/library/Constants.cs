namespace Tessarine.Games.Sorting.Screws;

/// <summary>Where the templates of the boxes lie.</summary>
public static class PathPrefabs
{
    public const string POPUP_REWARD_BASE = "UI/Popups/PopupRewardBase", REWARD_IAP_BOX = "UI/Popups/RewardIAPBox",
        CONFIRM_POPUP = "UI/Popups/ConfirmBox", WAITING_BOX = "UI/Popups/WaitingBox", WIN_BOX = "UI/Popups/WinBox",
        RATE_GAME_BOX = "UI/Popups/RateGameBox", SETTING_BOX = "UI/Popups/SettingBox", LOSE_BOX = "UI/Popups/LoseBox",
        REWARD_CONGRATULATION_BOX = "UI/Popups/RewardCongratulationBox", NOTI_BOX = "UI/Popups/Notification";
}

public static class SceneName { public const string GAME_PLAY = "GamePlay"; }
public static class KeyPref { public const int MAX_LEVEL = ScrewLevels.Count; }
public static class GameData { public const string LEVEL_SAVE = "Datas/DataLevelSave"; }

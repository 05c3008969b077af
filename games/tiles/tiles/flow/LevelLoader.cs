namespace Tessarine.Games.Tiles;

/// <summary>Reads the level set, decides which level is played, and builds it.</summary>
public sealed class LevelLoader : Component
{
    SaveLoadManager saveLoadManager = null!;

    public static LevelManager? Level => Session.Current.Find<LevelLoader>()?.level;

    /// <summary>The running level; nothing when there is none to play.</summary>
    public LevelManager? level { get; private set; }
    /// <summary>As the player counts, from 0: one past the end of the list when all are won.</summary>
    public int currentLevel { get; private set; }
    /// <summary>In its list.</summary>
    public int loadLevel { get; private set; }
    /// <summary>Of the list that is played.</summary>
    public int totalLevels { get; private set; }
    public string Title => Static.isPlayingDailyChallenge ? "Daily Challenge" : $"LEVEL {currentLevel + 1}";

    /// <summary>Chooses the level and reports its start.</summary>
    public LevelData? Choose()
    {
        (saveLoadManager = new(Session.Store, Log)).Load();
        var currentData = saveLoadManager.currentData;
        bool daily = Static.isPlayingDailyChallenge;
        var list = daily ? currentData.dailyChallengeLevels : currentData.levelDatas;
        totalLevels = list.Count;
        if (list.Count == 0) return null;
        (currentLevel, loadLevel) = daily ? (0, Math.Clamp(Static.dailyChallengePlayIndex, 0, list.Count - 1)) : (Math.Min(Preferences.Level, list.Count), Math.Min(Preferences.Level, list.Count - 1));
        if (daily) Log.Info($"load level >> {loadLevel}");
        else
        {
            Static.loadLevel = loadLevel;
            Static.LevelStartEvent(loadLevel + 1);
        }
        return list[loadLevel];
    }

    public LevelManager Begin(LevelData data, ITileShow show)
    {
        Log.Info("Generating...");
        return level = new(data, Random.Next(), show, isPlayingDailyChallenge: Static.isPlayingDailyChallenge);
    }

    /// <summary>A copy that shares nothing with the original.</summary>
    public static T DeepCopy<T>(T record) where T : new() => TileMatchJson.Read<T>(TileMatchJson.Write(record));

    /// <summary>Writes the level set, with the running level as it stands.</summary>
    public void SaveCurrentLevel()
    {
        if (level == null) return;
        var set = saveLoadManager.currentData;
        level.generator.UpdateLevelData();
        level.holder.UpdateHolderData();
        (set.currentLevel, set.currentLevelData, set.tileHolderData) = (currentLevel, level.generator.levelDataSaved, level.holder.holderData);
        Log.Info(saveLoadManager.SaveData(saveLoadManager.path, set) ? "Current Level Info Saved" : "Current Level Data Failed");
    }
}

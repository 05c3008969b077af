namespace Tessarine.Games.Tiles;

/// <summary>Reads the level set, decides which level is played, and builds it.</summary>
public sealed class LevelLoader : Component
{
    SaveLoadManager saveLoadManager = null!;

    public static LevelManager? Level => Session.Current.Find<LevelLoader>()?.level;

    /// <summary>Behind the last level it comes again and again, as no more progress. That of the day isn't reported.</summary>
    static LevelRules Rules(int count, bool daily) => new(nameof(GameName.TileMatch))
    {
        Count = count, First = 0, RandomFrom = count, NamesDrawn = true, GateKey = "tile_match", GateAfterLoss = false, WinPause = 1.6f,
        Reports = run => daily || run.IsReplay && run.Outcome != null ? null : run.Number,
    };

    public LevelRun Round { get; private set; } = null!;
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
        Round = LevelRun.Begin(Scene, Rules(list.Count, daily), daily ? Math.Clamp(Static.dailyChallengePlayIndex, 0, list.Count - 1) + 1 : null);
        (currentLevel, loadLevel) = (daily ? 0 : Math.Min(Preferences.Level, list.Count), Round.Number - 1);
        if (daily) Log.Info($"load level >> {loadLevel}"); else Static.loadLevel = loadLevel;
        return list[loadLevel];
    }

    public LevelManager Begin(LevelData data, ITileShow show)
    {
        Log.Info("Generating...");
        return level = new(data, data.isRandom ? Preferences.Deal : Random.Next(), show, isPlayingDailyChallenge: Static.isPlayingDailyChallenge);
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

    public void DeleteSavedDataAll() => saveLoadManager.DeleteSaveFile();
}

/*
 * Exercises sound sources, saving, the splash screen and touch input on a test stage, apart from
 * the rules of play. Each test opens its own stage, sets the preferences it needs before the scene
 * starts, then finds components and drives them directly or by running time forward. Disposing the
 * stage ends the test's world, so components must not be used after it.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Tiles;

namespace Tessarine.Tests.Games.Tiles;

/// <summary>Single parts that levels don't exercise.</summary>
public class PartsTests
{
    [Fact]
    public void SourcesGrowWhenAllAreBusyAndHeedInterruptions()
    {
        AudioEngine engine = null!;
        using var stage = Stage.Of(s => engine = s.Stage.Add("sound").Add<AudioEngine>());
        Clip one = new("PoolOne", s => s.Bell("C5", 3)), two = new("PoolTwo", s => s.Bell("E5", 3));
        engine.PlaySoundClip(one);
        engine.PlaySoundClip(two);
        // The first source still rings with this clip, so a third source is made instead of
        // cutting it off.
        engine.PlaySoundClip(one);
        Assert.Equal(3, engine.soundSources.Count);
        // Dropped, because this clip is already playing: the count stays at three and the volume
        // at 1.
        engine.PlaySoundClip(two, new(false, 1, 1, Interruption.ReturnIfPlaying));
        // Restarts the clip on the source it already had, index 1, which is why the new volume
        // shows up there.
        engine.PlaySoundClip(two, new(false, .5f, 1, Interruption.Self));
        Assert.Equal((3, .5f), (engine.soundSources.Count(s => s.IsPlaying), engine.soundSources[1].Volume));
        // Silences the three sources first, so the clip can take the first one again.
        engine.PlaySoundClip(one, new(false, 1, 1, Interruption.All));
        Assert.Same(engine.soundSources[0], Assert.Single(engine.soundSources, s => s.IsPlaying));
    }

    [Fact]
    public void TheRunningLevelIsWrittenWithItsTray()
    {
        using var stage = Stage.Open("TileMatch", "Game", s => s.Section("TileMatch").Set("Level", 6));
        var (ui, loader) = (stage.Find<UIManager>(), stage.Find<LevelLoader>());
        // A glued tile would bring its partner along, and the counts of one below would be wrong.
        ui.Pick(ui.Level.generator.readyTiles.First(t => t.CanBeTaken && t.glue == null));
        loader.SaveCurrentLevel();
        var files = new SaveLoadManager(stage.Store, stage.Log);
        var saved = files.LoadData<SaveData>("/levels.json")!;
        // The taken tile stays in the saved layers, only marked, so their sum still equals the
        // full tile count.
        Assert.Equal((6, 1, ui.Level.generator.allTiles.Count), (saved.currentLevel, saved.tileHolderData.values.Count, saved.currentLevelData.layers.Sum(l => l.values.Count)));
        Assert.Single(saved.currentLevelData.layers.SelectMany(l => l.values), v => v.isTaken);
        files.DeleteSaveFile();
        Assert.False(files.PathExists("/levels.json"));
        Assert.Null(files.LoadData<SaveData>("/levels.json"));
        // a folder of that name is in the way
        stage.Store.File("TileMatch/levels.json/other").Write("");
        Assert.False(files.SaveData("/levels.json", new SaveData()));
    }

    [Theory]
    [InlineData(1, "Game")]
    [InlineData(0, "Home")]
    public void TheFirstVisitBeginsWithALevel(int first, string scene)
    {
        using var stage = Stage.Open("TileMatch", "Menu", s => s.Section("TileMatch").Set("FirstTime", first));
        stage.Scene.Stage.Add("splash", o =>
        {
            var filler = o.Add<LoadingFiller>();
            filler.SetValues(o.Add<ProgressBar>(), 2, 1, .5f);
            o.Add(new Splash { filler = filler });
        });
        // Stops just short of the change; the next run brings the total to 1.2 seconds, past it.
        stage.Run(.9f);
        Assert.Equal("Menu", stage.SceneName);
        stage.Run(.3f);
        Assert.Equal((scene, 0), (stage.SceneName, Preferences.FirstTime));
    }

    [Fact]
    public void AFingerOnAButtonIsToldFromOneOnTheBoard()
    {
        using var stage = Stage.Open("TileMatch", "Game", s => s.Section("TileMatch").Set("Level", 6));
        var (touches, input) = (stage.Find<InputController>(), stage.Session.Input);
        input.Press(0, new(540, 900));
        stage.Steps(1);
        Assert.False(touches.IsPointerOverUI());
        // The first finger stays down on the board, so the answer must turn true for the second
        // one alone.
        input.Press(1, stage.Session.Control("undo")!.Middle());
        stage.Steps(1);
        Assert.True(touches.IsPointerOverUI());
    }
}

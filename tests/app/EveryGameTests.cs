using System.Text.RegularExpressions;
using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.App;

/// <summary>What must hold for every game of the program, whatever it is.</summary>
public class EveryGameTests
{
    const float Minutes = 1;
    public static TheoryData<string> Games => [.. Collection.All.Select(g => g.Key)];

    /// <summary>Taps and strokes at random, on buttons too; then home in the middle of whatever is going on, and in again.</summary>
    [Theory, MemberData(nameof(Games))]
    public void RandomTouchesRaiseNoErrorAndHomeWorksInMidMove(string game)
    {
        var record = Collection.All.First(g => g.Key == game);
        // in the middle of its levels there is the most to break
        using var stage = record.Proof is { } levels ? record.OpenLevel(levels.Count / 2) : Stage.Open(game, record.Scenes[0].Name, s => s.Common.Set("AgePanelPuzzle", 1));
        string scene = stage.SceneName;
        var chance = new Random(7);
        (float X, float Y) Place() => (chance.Next(20, 1060), chance.Next(170, 1880));
        for (float until = (float)stage.Session.Time.Unscaled + Minutes * 60; stage.Session.Time.Unscaled < until;)
        {
            if (chance.Next(3) == 0) stage.Drag(Place(), Place(), .05f + .4f * chance.NextSingle()); else stage.Press(Place().X, Place().Y);
            stage.Run(.4f * chance.NextSingle());
            // who has left comes back through the game's own front door
            if (stage.Scene.Game != game) { stage.Session.Load(record.Scenes[0].Name, game); stage.Run(.5f); }
        }
        // a way home that the last touches began ends first
        stage.Run(3);
        stage.Session.Load(scene, game);
        stage.Run(1);
        stage.Drag(Place(), Place(), .2f, release: false);
        HomeBtnScript.Home();
        Assert.True(stage.RunUntil(() => stage.Scene.Game == "", 6));
        stage.Session.Load(scene, game);
        stage.Run(2);
        Assert.Equal(game, stage.Scene.Game);
        Assert.Empty(stage.Log.Errors);
    }

    /// <summary>A damaged or edited file may say anything.</summary>
    [Theory, MemberData(nameof(Games))]
    public void AnyStoredNumbersLeadIntoTheGame(string game)
    {
        string scene = Collection.All.First(g => g.Key == game).Scenes[0].Name;
        string folder = Directory.CreateTempSubdirectory("stored").FullName, file = Path.Combine(folder, Store.FileName);
        try
        {
            foreach (string number in new[] { "$0", "-1", $"{int.MaxValue}" })
            {
                if (File.Exists(file)) File.WriteAllText(file, Regex.Replace(File.ReadAllText(file), @"(?<=: )-?\d+(?=,?\r?\n)", number));
                using var stage = Stage.Open(game, scene, folder: folder);
                stage.Run(2);
                stage.Press(540, 960);
                stage.Run(1);
                Assert.Equal(game, stage.Scene.Game);
                Assert.Empty(stage.Log.Errors);
            }
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    public static TheoryData<string> Played => [.. Collection.All.Where(g => g.Type != GameType.Antistress).Select(g => g.Key)];

    /// <summary>A long level need not be thrown away to reach a switch.</summary>
    [Theory, MemberData(nameof(Played))]
    public void EscapePausesALevelAndItsGearStandsBesideHome(string game)
    {
        var record = Collection.All.First(g => g.Key == game);
        using var stage = record.Proof is { } levels ? record.OpenLevel(levels.Count / 2) : Stage.Open(game, record.Scenes[0].Name);
        stage.Run(1);
        // past an opening screen
        if (stage.CanPress("play")) { stage.Press("play"); stage.Run(1); }
        Button Of(string name) => stage.All<Button>().First(b => b.On && b.Object.Name == name);
        Assert.Equal((226, 92), (Of("gear").Object.Position.X, Of("gear").Object.Position.Y));
        Assert.Equal(96, Of("home").Object.Position.X);
        stage.Session.Input.KeyDown(Key.Escape);
        stage.Run(.1f);
        stage.Session.Input.KeyUp(Key.Escape);
        stage.Run(.6f);
        Assert.True(stage.CanPress("go on"));
    }

    public static TheoryData<string> Proved => [.. Collection.All.Where(g => g.Proof != null).Select(g => g.Key)];

    /// <summary>Nobody walks on behind the win panel.</summary>
    [Theory, MemberData(nameof(Proved))]
    public void AWonLevelFallsSilent(string game)
    {
        const int level = 3;
        var record = Collection.All.First(g => g.Key == game);
        using var stage = record.OpenLevel(level);
        Assert.Equal(LevelStatus.Win, record.Solve(stage, level));
        // with what is counted up
        stage.Run(9);
        double now = stage.Session.Mixer.Time;
        stage.Run(3);
        Assert.DoesNotContain(stage.Session.Mixer.Played, sound => sound.Time > now && sound.Bus == Bus.Effects);
    }

    /// <summary>Nothing may be lost because somebody answers a message.</summary>
    [Theory, MemberData(nameof(Games))]
    public void AGameWaitsForWhoWorksInAnotherWindow(string game)
    {
        var record = Collection.All.First(g => g.Key == game);
        using var stage = record.Proof is { } levels ? record.OpenLevel(levels.Count / 2) : Stage.Open(game, record.Scenes[0].Name);
        var session = stage.Session;
        stage.Run(1);
        if (stage.CanPress("play")) { stage.Press("play"); stage.Run(1); }
        session.HasFocus = false;
        stage.Steps(2);
        double now = session.Time.Now;
        stage.Run(2);
        Assert.Equal(now, session.Time.Now);
        session.HasFocus = true;
        stage.Steps(2);
        Assert.Equal(record.Type != GameType.Antistress, stage.CanPress("go on"));
        if (stage.CanPress("go on")) stage.Press("go on");
        stage.Run(.5f);
        Assert.True(session.Time.Now > now);
    }
}

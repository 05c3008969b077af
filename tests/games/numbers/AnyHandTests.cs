/*
 * Plays the number games with 500 rounds of random touches, keys and boosters and checks that the
 * picture agrees with the rules. Each round presses, may drag and may release one of two fingers,
 * with Look called before and after a short run. Once nothing is animated, the bricks and figures
 * on screen are compared with the rules that Shown returns. Rounds share the input state, so a
 * finger left down in one is still down in the next.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Numbers;
using Tessarine.Games.Numbers.Boxes;
using Tessarine.Games.Numbers.FallingBricks;
using Tessarine.Games.Numbers.MergeThree;
using Tessarine.Games.Numbers.SumOfTen;
using Tessarine.Games.Numbers.TapGroups;
using Tessarine.Games.Numbers.Walk;

namespace Tessarine.Tests.Games.Numbers;

/// <summary>Whatever two hands and some keys do, what is seen is what the rules hold.</summary>
public class AnyHandTests
{
    /// <summary>
    /// Games without figures give an empty list; a scene with none of these controllers gives null,
    /// and the loop then makes no comparison.
    /// </summary>
    static (Field Rules, BrickBoard Board, IReadOnlyList<Figure?> Figures)? Shown(Stage stage) => stage.Scene.Find<BaseGameController>() switch
    {
        GameControllerTapGroups g => (g.Rules.Field, g.Board, []),
        GameControllerSumOfTen g => (g.Rules.Field, g.Board, g.Rules.Figures),
        GameControllerMergeThree g => (g.Rules.Field, g.Board, []),
        GameControllerFallingBricks g => (g.Rules.Field, g.Board, []),
        GameControllerTenByTen g => (g.Rules.Field, g.Board, g.Rules.Figures),
        GameController g => (g.Rules.Field, g.Board, []),
        _ => null,
    };

    [Theory]
    [InlineData("FillNumber", "FillNumber")]
    [InlineData("CrossSum", "CrossSum")]
    [InlineData("MergeNumber", "MergeNumber")]
    [InlineData("NumberFall", "NumberFall")]
    [InlineData("FillNumber", "NumberBoards", "NineByNine")]
    [InlineData("FillNumber", "NumberBoards", "TenByTen")]
    [InlineData("FillNumber", "NumberBoards", "PowerPath")]
    [InlineData("FillNumber", "NumberBoards", "PowerHexagonal")]
    [InlineData("FillNumber", "NumberBoards", "Rings")]
    public void TheBoardShowsWhatTheRulesHold(string game, string scene, string board = "")
    {
        using var stage = Stage.Open(game, scene, store =>
        {
            var s = store.Section("Numbers");
            s.Set("BoardPlayedLast", board);
            s.Set("UserProgress", "{\"coins\":500,\"purchasedItems\":[\"PowerPath\",\"PowerHexagonal\",\"TenByTen\",\"Rings\"]}");
        });
        var input = stage.Session.Input;
        // The fixed seed repeats the same rounds on each run, so a failure can be played again;
        // one call to random more or less shifts all that follows.
        Random random = new(4);
        Vector2 Any() => new(random.Next(20, 1060), random.Next(300, 1900));
        // where figures and pieces wait
        Vector2 Start(int i) => random.Next(4) == 0 ? Any() : new(200 + 340 * (i % 3), 1510);
        HashSet<string> boards = [];
        (Scene Scene, string Board)? paused = null;
        // Keeps the field as text while a panel is open. Two looks in a row that find a panel in
        // the same scene must read the same text: nothing may change on the board beneath.
        void Look()
        {
            (Scene Scene, string Board)? now = Shown(stage) is { } n && Panel.OpenIn(stage.Scene).Any() ? (stage.Scene, string.Concat(n.Rules.ToArray())) : null;
            if (paused?.Scene == now?.Scene) Assert.Equal(paused, now);
            paused = now;
        }
        for (int i = 0; i < 500; i++)
        {
            if (stage.SceneName != scene) { stage.Session.Load(scene, game); stage.Run(.5f); }
            if (random.Next(12) == 0 && stage.Scene.Find<GameSelector>() is { } host)
            {
                BoostersController.SetBoosters(host.Preset.BoosterConfigs.Select(b => b with { StartCount = 1 }));
                stage.Press(165 + 250 * random.Next(4), 1805);
            }
            int finger = random.Next(5) == 0 ? 1 : 0;
            if (input.Fingers.Count > finger && input.Fingers[finger].Down) { input.Release(finger, Any()); stage.Steps(3); }
            var at = Start(i);
            input.Press(finger, at);
            stage.Steps(random.Next(1, 8));
            // The variable at follows the finger, so that the release below happens where the drag
            // ended.
            if (random.Next(8) != 0) { input.Move(finger, at = new(random.Next(60, 1020), random.Next(340, 1400))); stage.Steps(random.Next(1, 20)); }
            if (random.Next(12) == 0) { var key = new[] { Key.Escape, Key.Left, Key.Right, Key.Down }[random.Next(4)]; input.KeyDown(key); stage.Steps(2); input.KeyUp(key); }
            if (random.Next(12) != 0) input.Release(finger, at);
            Look();
            stage.Run(random.NextSingle() * .5f);
            Look();
            if (i % 5 == 0 && Panel.OpenIn(stage.Scene).Any())
            {
                input.Release(0, at);
                input.Release(1, at);
                stage.Steps(2);
                string way = stage.CanPress("retry") ? "retry" : stage.CanPress("go on") ? "go on" : "close";
                if (stage.CanPress(way)) stage.Press(way);
                stage.Run(.6f);
            }
            if (stage.Scene.Find<BaseGameController>() is not { isAnimating: false } || Shown(stage) is not { } now) continue;
            boards.Add(string.Concat(now.Rules.ToArray()));
            // Both sides list cell and number by X, then Y. Rules.Bricks has to yield that order
            // itself, while the board's bricks are sorted into it, without those no longer alive.
            Assert.Equal(now.Rules.Bricks.Select(s => (s, now.Rules[s])), now.Board.All.Where(b => b.Value.Alive).Select(b => (b.Key, b.Value.Number)).OrderBy(b => b.Key.X).ThenBy(b => b.Key.Y));
            // Slots already played are null and dropped here; the tray must show the rest in the
            // same order.
            if (now.Figures.Count > 0) Assert.Equal(now.Figures.OfType<Figure>(), stage.Find<FigureTray>().All.Select(f => f.Figure));
        }
        Assert.Empty(stage.Log.Errors);
        // it has been played, too
        Assert.True(Shown(stage) == null || boards.Count > 5, $"{boards.Count} boards");
    }
}

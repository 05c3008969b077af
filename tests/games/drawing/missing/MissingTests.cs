/*
 * Checks the game in which one stroke has to fill the gap in a picture, first as plain geometry
 * and then as played. The first tests ask MissingPart directly whether a stroke stays inside and
 * earns enough points. The others open a Stage at a stored level, draw the part's hint in stage
 * coordinates and read LevelRun's outcome and the store. A short run comes before the stroke in
 * those that draw, so that the scene stands when the finger comes down.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing.Missing;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Drawing;

public class MissingTests
{
    [Fact]
    public void EveryWayCountsAtSixTenthsOfItsSizeAndAKnotNeverDoes()
    {
        Assert.True(PictureText.All.Count >= 60);
        Assert.Distinct(PictureText.All.Select(p => p.Name));
        foreach (var picture in PictureText.All)
        {
            using var part = new MissingPart(picture);
            // A stroke wins if every point lies within the part and its points, counted at the
            // part's own spacing, come to more than Few. Both halves matter: the first rejects
            // leaving the gap, the second a dot or a knot.
            bool Wins(IReadOnlyList<Vector2> stroke) => stroke.All(part.Contains) && MissingPart.Points(stroke, part.linePointMinDis) > part.Few;
            Assert.All(part.Ways, way => Assert.True(MissingPart.Points(way.Select(p => p * .62f), part.linePointMinDis) > part.Few, picture.Name));
            // The hint is shifted by .23 in eight directions and still has to win, so a hand that
            // is a little off does not fail.
            Assert.All(Enumerable.Range(0, 8), i => Assert.True(Wins([.. part.Hint.Select(p => p + Round(i, .23f))]), picture.Name));
            var middle = part.Hint[part.Hint.Count / 2];
            // Forty points go five times round a circle of radius .25. However long the stroke, it
            // covers too little ground to win.
            Assert.False(Wins([.. Enumerable.Range(0, 40).Select(i => middle + Round(i, .25f))]), picture.Name);
            Assert.NotNull(Voices.Of(picture.Voice));
        }

        // SinCos gives the sine first, hence y before x. Eighth 2 at .25 is a quarter turn, which
        // gives about (0, .25).
        static Vector2 Round(int eighth, float far) { var (y, x) = MathF.SinCos(eighth * MathF.PI / 4); return far * new Vector2(x, y); }
    }

    /// <summary>
    /// With a spacing of 1 the two ends, 1.5 apart, count as 2. Each return lands on an end that
    /// has already been counted and adds nothing.
    /// </summary>
    [Fact]
    public void ScratchingToAndFroCountsNoMoreThanOneDash()
    {
        Vector2 here = new(0, 0), there = new(1.5f, 0);
        Assert.Equal(2, MissingPart.Points([here, there], 1));
        Assert.Equal(2, MissingPart.Points([here, there, here, there, here], 1));
    }

    static Stage Open(int level, int seed = 1, int? label = null) => Stage.Open("DrawPuzzle", "KSQ", store =>
    {
        store.Common.Set("AgePanelPuzzle", 1);
        // KSQLevel holds the last level done, so it is one less than the level to open, while
        // KSQLevelNumber is the label itself. For level 3 that is 2 and 3, and a win makes them 3
        // and 4.
        store.Section("DrawPuzzle").Set("KSQLevel", level - 1);
        store.Section("DrawPuzzle").Set("KSQLevelNumber", label ?? level);
    }, seed);

    static Vector2[] Hint(Stage stage) => [.. stage.Find<Level>().Part.Hint.Select(stage.Session.Scene.Camera.ToStage)];

    public enum Way { Whole, Dot, Outside, Backwards, AfterHovering }

    [Theory]
    [InlineData(Way.Whole, true)]
    [InlineData(Way.Backwards, true)]
    [InlineData(Way.AfterHovering, true)]
    [InlineData(Way.Dot, false)]
    [InlineData(Way.Outside, false)]
    public void AStrokeCountsThatIsLongEnoughAndNeverLeavesTheGap(Way way, bool wins)
    {
        using var stage = Open(2);
        stage.Run(.5f);
        var hint = Hint(stage);
        // Moves the finger without pressing to the very place that spoils the Outside stroke. Only
        // places visited while drawing may count against the player.
        if (way == Way.AfterHovering) { stage.Session.Input.Move(0, new(60, 1600)); stage.Run(.2f); }
        stage.Stroke(way switch
        {
            Way.Dot => [hint[0]],
            Way.Outside => [.. hint.Take(hint.Length / 2), new(60, 1600), .. hint.Skip(hint.Length / 2)],
            Way.Backwards => [.. hint.Reverse()],
            _ => hint,
        }, .4f);
        Assert.Equal(wins ? LevelStatus.Win : null, stage.Find<LevelRun>().Outcome);
        // nothing of a failed stroke spoils the next one
        if (!wins) { stage.Stroke(hint, .4f); Assert.Equal(LevelStatus.Win, stage.Find<LevelRun>().Outcome); }
    }

    [Fact]
    public void AWinIsStoredAtOnceAndNextSkipsNoPicture()
    {
        using var stage = Open(3);
        stage.Run(.5f);
        stage.Stroke(Hint(stage), .5f);
        var store = stage.Store.Section("DrawPuzzle");
        Assert.Equal((3, 4, 1), (store.GetInt("KSQLevel"), store.GetInt("KSQLevelNumber"), stage.Store.Common.GetInt("MiniPuzzle4")));
        stage.Run(3);
        var run = stage.Find<LevelRun>();
        // Two calls in a row stand for an impatient double press. Picture 4 has to follow, not 5,
        // and the stored level stays 3.
        run.Next();
        run.Next();
        stage.Run(1);
        Assert.Equal((4, 3), (stage.Find<LevelRun>().Number, store.GetInt("KSQLevel")));
    }

    [Fact]
    public void PastTheListNeitherTheFirstNorTheLastPictureComesBack()
    {
        // The picture past the list depends on the seed, so twelve seeds are tried. A range from 2
        // to one below the count leaves out both ends.
        for (int seed = 1; seed <= 12; seed++)
        {
            using var stage = Open(PictureText.All.Count + 1, seed);
            Assert.InRange(stage.Find<LevelRun>().Number, 2, PictureText.All.Count - 1);
        }
    }

    [Fact]
    public void PastTheListOnlyTheLabelCountsOn()
    {
        int end = PictureText.All.Count;
        using var stage = Open(end + 1, label: end + 30);
        stage.Run(.5f);
        Assert.Equal(end + 1, EventsManager.LevelNumber);
        stage.Stroke(Hint(stage), .5f);
        var store = stage.Store.Section("DrawPuzzle");
        Assert.Equal((LevelStatus.Win, end, end + 31), (stage.Find<LevelRun>().Outcome, store.GetInt("KSQLevel"), store.GetInt("KSQLevelNumber")));
    }

    [Fact]
    public void WhoHesitatesSeesTheWayForAMomentAndWhoAsksKeepsIt()
    {
        using var stage = Open(2);
        // The hint is still hidden at 19.5 seconds, shows at 20.2 and is gone again at 21.2.
        // Showing by itself leaves CanHint true; only asking through HintActive uses it up, and
        // then the way is still there 30 seconds later.
        stage.Run(19.5f);
        var hint = stage.Find<HintManager>();
        Assert.False(hint.CheckHint());
        stage.Run(.7f);
        Assert.True(hint.CheckHint() && stage.Find<GamePlayController>().CanHint);
        stage.Run(1);
        Assert.False(hint.CheckHint());
        hint.HintActive();
        stage.Run(30);
        Assert.True(hint.CheckHint() && !stage.Find<GamePlayController>().CanHint);
    }
}

/*
 * Checks where the teaching hands point while the first levels, an undo and a short bomb are
 * played, and that an obstacle's explanation is marked as seen. Hands turns the scene into one
 * string, the names of the objects that carry a visible hand, and the tests compare it after each
 * press. An empty string means that no hand is shown.
 */
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws;

public class ScrewLessonTests
{
    /// <summary>Whatever the hands point at now.</summary>
    static string Hands(ScrewTable t) => string.Join(' ', All(t.Stage.Scene.World).Concat(All(t.Stage.Scene.Stage)).Where(o => o.Name == "hand" && o.Active).Select(o => o.Parent!.Name));
    /// <summary>
    /// Walks the tree depth first and yields an object before its children, so the names come in a
    /// fixed order.
    /// </summary>
    static IEnumerable<SceneObject> All(SceneObject o) => o.Children.SelectMany(All).Prepend(o);

    [Fact]
    public void TheFirstLevelShowsBothPressesAndAgainAfterARetry()
    {
        using var t = ScrewTable.Shipped(1);
        Assert.Equal("pile 0", Hands(t));
        // With the screw of post 1 up, the hand on post 0 now marks the target, so it may stay
        // where it is.
        t.Tap(1); // the other one is as good
        Assert.Equal("pile 0", Hands(t));
        t.Tap(0);
        Assert.Equal("", Hands(t));
        using var again = ScrewTable.Shipped(1);
        Assert.Equal("pile 0", Hands(again));
    }

    [Fact]
    public void WhoeverWinsTheFirstLevelIsShownTheSecond()
    {
        using var t = ScrewTable.Shipped(1);
        t.Solve();
        t.Stage.PressWhenReady("next", 5);
        // The level number is needed here: the board of level 1 finished its setup long ago and
        // would satisfy the first condition alone.
        Assert.True(t.Stage.RunUntil(() => t.Stage.Find<PlayerContain>() is { allScewInitDone: true, Level: 2 }, 3));
        Assert.Equal("pile 0", Hands(t));
    }

    [Fact]
    public void LevelSixTeachesUndoAndThenTheNewPost()
    {
        using var t = ScrewTable.Shipped(6);
        Assert.Equal("", Hands(t));
        var step = ScrewLevels.Solution(6)[0];
        t.Move(step.From, step.To);
        Assert.Equal("btnReturn", Hands(t));
        t.Stage.Press("btnReturn");
        Assert.True(UseProfile.IsShowTutRedo);
        // The hand moves on at once, but the screw still has to fly back before the post booster
        // is pressed, hence the run that follows.
        Assert.Equal("btnAddPile", Hands(t));
        t.Stage.Run(2);
        t.Stage.Press("btnAddPile");
        Assert.Equal("", Hands(t));
    }

    [Fact]
    public void AHurriedBombPointsAtItsBoosterButNoHandPointsAtAHiddenOne()
    {
        // One move takes the bomb from 4 to 3, which is already few enough for the hand.
        using var t = ScrewTable.Of("12 12 - -", extrals: ScrewTable.Bomb(0, 1, 4));
        t.Move(0, 2);
        Assert.Equal("btnRemoveBoom", Hands(t)); // and not at the lock opener: there is no lock
        t.Stage.Press("btnRemoveBoom");
        Assert.Equal("", Hands(t));
    }

    [Fact]
    public void ANewObstacleIsExplainedOnce()
    {
        // Clears the stored marks before the level opens, so that the explanation is due again.
        void Forget(Store s) { foreach (string k in new[] { "Boom", "Lock" }) s.Section("NutGame").Set($"is_done_tutTutorial_Extra_{k}_Step_1", 0); }
        using var t = ScrewTable.Shipped(12, Forget);
        t.Stage.Run(.5f);
        t.Stage.Session.Input.KeyDown(Key.Escape); // means OK
        t.Stage.Run(1.5f);
        Assert.Null(t.Stage.Scene.Child("btnEndTut"));
        Assert.Equal(1, t.Stage.Store.Section("NutGame").GetInt("is_done_tutTutorial_Extra_Boom_Step_1"));
    }
}

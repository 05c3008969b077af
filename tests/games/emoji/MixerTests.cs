/*
 * Checks the mixing machine, whose wheels choose a body and a mood that "merge" turns into a face.
 * WheelPool is tested on its own as plain data; the rest presses buttons in the scene and reads
 * the wheels and the store. Wheels have to stand still before their numbers mean anything, so the
 * tests call Rest after whatever sets them turning, and Merge once they have stopped. Coins, the
 * level count and the kept faces live in the saved section.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Emoji.Mixer;

namespace Tessarine.Tests.Emoji;

public class MixerTests
{
    /// <summary>
    /// The tutorial is marked as played before the caller's action runs, so a test that needs it
    /// sets HasTutPlayed back to 0.
    /// </summary>
    static Stage Open(Action<Section>? store = null, int seed = 1) => Stage.Open("EmojiPuzzle", "VadUzuzi", s =>
    {
        s.Common.Set("AgePanelPuzzle", 1);
        s.Section("EmojiPuzzle").Set("HasTutPlayed", 1);
        store?.Invoke(s.Section("EmojiPuzzle"));
    }, seed);

    static VadUzuzi Machine(Stage stage) => stage.Find<VadUzuzi>()!;
    static Section Saved(Stage stage) => stage.Store.Section("EmojiPuzzle");
    /// <summary>
    /// The first .3 seconds let a press take effect; without them wheels that have not started yet
    /// would count as resting and end the wait at once.
    /// </summary>
    static void Rest(Stage stage) { stage.Run(.3f); stage.RunUntil(() => Machine(stage).Scrolls.All(s => s.Rests), 12); stage.Run(.1f); }
    static void Merge(Stage stage) { stage.Press("merge"); stage.Run(2.6f); }

    [Fact]
    public void EveryPictureIsAlwaysInExactlyOnePlace()
    {
        var pool = new WheelPool(24, new(3), tutorial: true);
        // In the tutorial, picture 24 is held back from the wheel at the start, so it has to be
        // among those waiting.
        Assert.All(Enumerable.Range(0, 5), i => Assert.InRange(pool[i], 1, 23));
        for (int n = 0; n < 400; n++)
        {
            // Mixes both ways of changing a slot: n = 6 puts picture 7 into slot 1, n = 7 refills
            // slot 2. After each step the five slots and the waiting ones together must be 1 to
            // 24, with nothing lost or doubled.
            if (n % 3 == 0) pool.Choose(n % 5, n % 24 + 1); else pool.Refill(n % 5, n % 2 == 0);
            Assert.Equal(Enumerable.Range(1, 24), Enumerable.Range(0, 5).Select(i => pool[i]).Concat(pool.Waiting).Order());
        }
    }

    [Fact]
    public void EachMergeCountsAndPaysOnceAndLeavesWhatIsDue()
    {
        using var stage = Open(s => s.Set("IsQuizLevel", 1));
        Rest(stage);
        // Noted before merging, as these are the numbers the kept face must be stored with: body
        // under FavEmoji_10, mood under FavEmoji_20.
        var (body, mood) = (Machine(stage).Scrolls[0].Number, Machine(stage).Scrolls[1].Number);
        stage.Press("merge");
        stage.Press("merge");
        // Two presses, one payment of 10. The quiz that was due beforehand stays due, and the last
        // press of "next" leads to it.
        Assert.Equal((10, 1, 1), (Saved(stage).GetInt("coins"), Saved(stage).GetInt("MatchAndMiniGames"), Saved(stage).GetInt("IsQuizLevel")));
        stage.Run(3);
        stage.Press("heart");
        stage.Press("heart");
        Assert.Equal((1, body, mood), (Saved(stage).GetInt("totalEmojiSaved"), Saved(stage).GetInt("FavEmoji_10"), Saved(stage).GetInt("FavEmoji_20")));
        // a wheel that moves takes the face away; then the next one can be mixed
        stage.Press("dice 1");
        Rest(stage);
        Merge(stage);
        Assert.Equal((20, 2), (Saved(stage).GetInt("coins"), Saved(stage).GetInt("MatchAndMiniGames")));
        stage.Press("heart");
        Assert.Equal(2, Saved(stage).GetInt("totalEmojiSaved"));
        stage.PressWhenReady("next");
        stage.Run(.2f);
        // the gift that waits comes before matching
        Assert.Equal("MiniGame1", stage.SceneName);
    }

    [Fact]
    public void WhoPressesMergeTooEarlyGetsWhatTheWheelsStopAt()
    {
        using var stage = Open();
        stage.Run(.3f);
        stage.Press("merge");
        // The wheels still turn, so nothing is paid yet. The press is remembered and carried out
        // once they stop, with no second press.
        Assert.Equal(0, Saved(stage).GetInt("coins"));
        Rest(stage);
        Assert.Equal((10, Machine(stage).Scrolls[0].Number), (Saved(stage).GetInt("coins"), Machine(stage).t_1));
    }

    [Fact]
    public void ATappedPictureComesToTheMiddle()
    {
        using var stage = Open();
        Rest(stage);
        var wheel = Machine(stage).Scrolls[0];
        // Read before the tap, because the wheel's Current changes with it. The modulo leads from
        // the last slot back to slot 0.
        int below = wheel.Pool[(wheel.Current + 1) % WheelPool.Items];
        stage.Press(wheel.Object.X, wheel.Object.Y + 230);
        Rest(stage);
        Assert.Equal(below, wheel.Number);
        // A tap on the picture already in the middle must not set the wheel going.
        stage.Press(wheel.Object.X, wheel.Object.Y);
        Assert.True(wheel.Rests);
    }

    [Fact]
    public void ASearchedPictureComesToTheMiddle()
    {
        using var stage = Open();
        Rest(stage);
        // Button names count from 1 and Scrolls from 0, so "lens 2" belongs to Scrolls[1].
        stage.Press("lens 2");
        stage.Run(.5f);
        stage.Press("choice 7");
        stage.Run(.3f);
        Rest(stage);
        Assert.Equal(7, Machine(stage).Scrolls[1].Number);
    }

    [Fact]
    public void TheTutorialLeadsToAPaidMerge()
    {
        using var stage = Open(s => s.Set("HasTutPlayed", 0));
        Rest(stage);
        stage.Press("dice 2");
        stage.Run(4);
        Rest(stage);
        // The dice press and the wait complete the first two steps. The swipe up the second wheel
        // and the merge complete the third, which ends the tutorial and pays like any merge.
        Assert.Equal((1, 1), (Saved(stage).GetInt("tutInd_1PLayed"), Saved(stage).GetInt("tutInd_2PLayed")));
        stage.Stroke([new(794, 1220), new(794, 1000)], .2f);
        Rest(stage);
        Merge(stage);
        Assert.Equal((1, 1, 10), (Saved(stage).GetInt("HasTutPlayed"), Saved(stage).GetInt("tutInd_3PLayed"), Saved(stage).GetInt("coins")));
    }

    /// <summary>Also one that comes before the hand has shown anything; from then on the wheels bring new pictures.</summary>
    [Fact]
    public void AnyMergeEndsTheTutorialAndIsPaid()
    {
        using var stage = Open(s => s.Set("HasTutPlayed", 0));
        Rest(stage);
        Merge(stage);
        Assert.Equal((1, 10), (Saved(stage).GetInt("HasTutPlayed"), Saved(stage).GetInt("coins")));
        Assert.All(Machine(stage).Scrolls, s => Assert.True(s.Refills));
    }

    /// <summary>And leaves each feature where it was, however often it is asked.</summary>
    [Fact]
    public void EveryExpressionPlays()
    {
        using var stage = Open();
        var faces = Enumerable.Range(1, Faces.Moods).Select(n => stage.Session.Scene.Stage.Add("face").Add(new LiveFace { Body = n, Mood = n, Half = 100 })).ToArray();
        // Places holds name, position and turn, rounded to whole numbers. Scale is left out, so a
        // change of scale alone doesn't count as a difference.
        var before = Places();
        // The first Play starts the expression, and a second one during it is refused. At .4
        // seconds something has moved; a second later it is over and can be asked for again. The
        // second round would reveal features that drift a little each time.
        for (int i = 0; i < 2; i++) { Assert.All(faces, f => Assert.True(f.Play())); Assert.All(faces, f => Assert.False(f.Play())); stage.Run(.4f); Assert.NotEqual(before, Places()); stage.Run(1); }
        // eyes may blink just now
        Assert.Equal(before, Places());

        (string, int, int, int)[] Places() =>
            [.. faces.SelectMany(f => f.Object.Children.Append(f.Object)).Select(o => (o.Name, (int)MathF.Round(o.X), (int)MathF.Round(o.Y), (int)MathF.Round(o.Turn)))];
    }

    [Fact]
    public void DamagedKeptFacesAreLeftOut()
    {
        // Entry 0 has body 99, entry 1 is whole and entry 2 was never written, though the total
        // says 3. The album numbers the faces it shows, so entry 1 appears as "face 0".
        using var stage = Open(s => { s.Set("totalEmojiSaved", 3); s.Set("FavEmoji_10", 99); s.Set("FavEmoji_20", 1); s.Set("FavEmoji_11", 3); s.Set("FavEmoji_21", 5); });
        Rest(stage);
        stage.Press("album");
        stage.Run(.5f);
        Assert.NotNull(stage.Session.Scene.Stage.Child("face 0"));
        Assert.Null(stage.Session.Scene.Stage.Child("face 1"));
    }
}

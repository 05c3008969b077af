/*
 * Plays the antistress toys through their scenes, by touch and by key. Open loads a toy with
 * whatever the test has put into its section and lets it settle, then the test presses, strokes
 * and runs the stage in measured times. Results are read from the toy's own objects or from Heard,
 * the names of the effects played so far. Toys replace their objects from round to round, so tests
 * keep the old one to see that it has gone, or find the new one again.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Antistress;
using Tessarine.Games.Antistress.Candy;
using Tessarine.Games.Antistress.Crocodile;
using Tessarine.Games.Antistress.Guns;
using Tessarine.Games.Antistress.Keyboards;
using Tessarine.Games.Antistress.Needle;
using Tessarine.Games.Antistress.Sequins;
using Tessarine.Games.Antistress.Soap;
using Tessarine.Games.Antistress.Vegetables;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Antistress;

public class ToyTests
{
    /// <summary>
    /// Fill runs before the scene loads, so that the toy finds its opened items and settings at the
    /// start. The 1.2 seconds let it settle before the first touch.
    /// </summary>
    static Stage Open(GameName game, Action<Section>? fill = null, int seed = 1)
    {
        var stage = Stage.Open(game.ToString(), game.ToString(), s => fill?.Invoke(s.Section(game.ToString())), seed);
        stage.Run(1.2f);
        return stage;
    }

    /// <summary>
    /// Only the effects bus, so other sound can't be taken for a toy's answer. The sequence is
    /// lazy: each Count goes through what has been played up to then.
    /// </summary>
    static IEnumerable<string> Heard(Stage stage) => stage.Session.Mixer.Played.Where(p => p.Bus == Bus.Effects).Select(p => p.Name);

    [Theory]
    [InlineData(GameName.CandyCutting, 540, 900, "CandyCrunch")]
    [InlineData(GameName.CrocodileTeeth, 490, 770, "Croc")]
    [InlineData(GameName.VegetableCut, 540, 900, "VegCucumber")]
    [InlineData(GameName.GunSound, 540, 900, "BlasterPop")]
    [InlineData(GameName.Keyboard, 350, 924, "KeyTock")]
    [InlineData(GameName.Keyboard, 350, 340, "Tap")]
    [InlineData(GameName.Keyboard, 540, 200, "Tap")]
    public void EachTouchSoundsWithinATenthOfASecond(GameName game, float x, float y, string sound)
    {
        // The sound is the beginning of a name, so one of several variants will do.
        using var stage = Open(game);
        // the second finger's no less than the first one's
        for (int finger = 0; finger < (game is GameName.GunSound or GameName.Keyboard ? 1 : 2); finger++)
        {
            // Sounds made before this press are skipped below. The first finger stays down while
            // the second one presses, so an answer to the second can't depend on lifting the
            // first.
            int before = Heard(stage).Count();
            stage.Session.Input.Press(finger, new(x, y));
            stage.Steps(7);
            Assert.Contains(Heard(stage).Skip(before), n => n.StartsWith(sound));
            stage.Run(1);
        }
    }

    [Fact]
    public void SixTapsInASecondTakeSixPiecesOffACandy()
    {
        using var stage = Open(GameName.CandyCutting);
        var candy = stage.Find<CandyObj>();
        int left = candy.Left;
        // Each tap must take its piece, though the next one comes only a few steps later.
        for (int i = 0; i < 6; i++) { stage.Press(540, 900); stage.Steps(5); }
        stage.Run(.1f);
        Assert.Equal(left - 6, candy.Left);
        // the last two fall with one strike, and the next bar comes by itself
        stage.Press(540, 900);
        stage.Run(1);
        Assert.NotSame(candy, stage.Find<CandyObj>());
        Assert.NotEqual(candy.Wears, stage.Find<CandyObj>().Wears);
    }

    [Fact]
    public void ChoosingAnotherCandyLeavesNoSecondOneBehind()
    {
        using var stage = Open(GameName.CandyCutting, s => s.Set("Candies2", 1));
        var controller = stage.Find<CandyBreakGameController>();
        // Taps until this bar is done and chooses at once, while the toy is already about to bring
        // the next one itself. Only the chosen one may come.
        while (controller.isPlaying) { stage.Press(540, 900); stage.Steps(3); }
        controller.Selection(2);
        stage.Run(1);
        Assert.Equal([2], stage.All<CandyObj>().Select(c => c.Kind));
        // Choosing doesn't move the toy's own place in its order.
        Assert.Equal(0, controller.index);
    }

    [Fact]
    public void ACandyCanBeChosenAgainAndItsFirstTapIsNeverLost()
    {
        using var stage = Open(GameName.CandyCutting, s => s.Set("Candies2", 1));
        var controller = stage.Find<CandyBreakGameController>();
        controller.Selection(2);
        stage.Run(1);
        while (controller.isPlaying) { stage.Press(540, 900); stage.Steps(3); }
        stage.Run(1);
        // After the chosen bar is done the toy goes back to kind 0, and one has been freed.
        Assert.Equal((0, 1), (controller._candyObj!.Kind, controller.Freed.Count));
        // Tapped right after the choice, before the new bar has settled. Nine left of ten show
        // that the tap was kept for it.
        controller.Selection(2);
        stage.Press(540, 900);
        stage.Run(1);
        var bar = controller._candyObj!;
        int left = bar.Left;
        // Choosing the kind that is already on the table must not put a fresh bar there.
        controller.Selection(2);
        stage.Run(1);
        Assert.Same(bar, controller._candyObj);
        Assert.Equal((2, 9), (bar.Kind, left)); // of ten
    }

    [Fact]
    public void OneToothInFourteenSnapsAndANewRoundBegins()
    {
        // Six seeds, so that the trap isn't tried in one place only.
        for (int seed = 1; seed <= 6; seed++)
        {
            using var stage = Open(GameName.CrocodileTeeth, seed: seed);
            var croc = stage.Find<TeethBurstManager>();
            // The teeth lie around 540, 1096. The stroke below touches each a little inside its
            // own position, 13 percent of the way to that point.
            Assert.Single(croc.teethBlasts, t => t.isBlast);
            var view = stage.Find<CamerShake>().mainCamera;
            // one stroke round the whole gum: it ends at the trap
            stage.Stroke([.. croc.teethBlasts.Select(t => t.Object.Position + (new Vector2(540, 1096) - t.Object.Position) * .13f)], .8f, release: false);
            Assert.True(croc.isDone);
            // Teeth are stroked in the order of the array, so the trap's index is the number of
            // teeth pressed before it: at index 5, five sounds.
            Assert.Equal(Array.FindIndex(croc.teethBlasts, t => t.isBlast), Heard(stage).Count(n => n.StartsWith("CrocTooth")));
            // the view trembles, and rests where it was before the next round comes
            var rests = new Vector2(1);
            // Keeps the view's position for as long as this crocodile lives, so rests ends up with
            // the last one before the next round. It starts at 1, 1, which would fail below if
            // nothing were noted.
            Assert.True(stage.RunUntil(() => { if (croc.Alive) rests = view.Position; return !croc.Alive; }, 2));
            Assert.Equal(default, rests);
            // The stroke left its finger down. The next round must come all the same.
            stage.Release(540, 1000);
            stage.Run(.5f);
            Assert.NotSame(croc, stage.Find<TeethBurstManager>());
        }
    }

    [Fact]
    public void WhoLeavesTheTrapForLastClosesTheMouthSoftly()
    {
        using var stage = Open(GameName.CrocodileTeeth);
        var croc = stage.Find<TeethBurstManager>();
        // False sorts before true, so the trap comes last.
        foreach (var tooth in croc.teethBlasts.OrderBy(t => t.isBlast))
        {
            // Checked before each press: after the last harmless tooth the mouth is still open,
            // and it is the trap itself that ends the round.
            Assert.False(croc.isDone);
            var at = tooth.Object.Position + (new Vector2(540, 1096) - tooth.Object.Position) * .13f;
            stage.Press(at.X, at.Y);
            stage.Run(.3f); // also while the jaw trembles
        }
        Assert.True(croc.isDone);
        stage.Run(.5f);
        // The soft sound, and not the snap, tells that the round was won.
        Assert.Contains("CrocMump", Heard(stage));
        Assert.DoesNotContain("CrocSnap", Heard(stage));
        Assert.True(stage.RunUntil(() => !croc.Alive, 2));
    }

    [Theory]
    [InlineData(.25f, 3)]
    [InlineData(.8f, 0)]
    public void SlicesOfQuickChopsBounceIntoTheBowl(float pause, int inBowl)
    {
        using var stage = Open(GameName.VegetableCut);
        // Only quick chops make slices bounce: of five, three land in the bowl at .25 seconds
        // apart and none at .8.
        for (int i = 0; i < 5; i++) { stage.Press(540, 900); stage.Run(pause); }
        stage.Run(1);
        Assert.Equal(inBowl, Heard(stage).Count(n => n.StartsWith("VegPlop")));
    }

    [Fact]
    public void SixVegetablesAreCutAndTheRoundBeginsAnew()
    {
        using var stage = Open(GameName.VegetableCut);
        var cut = stage.Find<VegetablesCutManager>();
        // two quick taps cut two slices
        stage.Press(540, 900);
        // Comes while the first cut is still under way; the second slice must follow it and not be
        // swallowed.
        stage.Press(540, 900);
        stage.Run(.4f);
        Assert.Equal(2, cut.countPiece);
        HashSet<int> seen = [];
        // Taps on every ninth step and notes each vegetable's number until the manager is gone.
        // Ninety seconds are only the limit.
        Assert.True(stage.RunUntil(() => { seen.Add(cut.countVege); if (stage.Session.Time.Steps % 9 == 0) stage.Press(540, 900); return !cut.Alive; }, 90));
        Assert.Equal(6, seen.Count);
        Assert.Equal(2, stage.Session.Progress.GetInt("VegitableCuttingLevel"));
        // the next round begins with another vegetable, and a tap that comes before it isn't lost
        int cucumbers = Heard(stage).Count(n => n == "VegCucumber"), chops = Chops();
        // Still before the new round takes a cut. The tap below must be kept and cut its first
        // slice.
        stage.Run(.3f);
        stage.Press(540, 900);
        stage.Run(1);
        // No new cucumber sound but one more chop of some kind: the round began with another
        // vegetable.
        Assert.Equal((cucumbers, chops + 1, 1), (Heard(stage).Count(n => n == "VegCucumber"), Chops(), stage.Find<VegetablesCutManager>().countPiece));
        int Chops() => Heard(stage).Count(n => AllVegies.All.Any(v => v.Chop.Name == n));
    }

    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(3, false, 3)] // one pull empties a burst's magazine
    [InlineData(4, true, 9)] // an automatic fires on, and no longer
    public void EveryBlasterFiresWhatItsMagazineHolds(int kind, bool held, int shots)
    {
        // Opens all the blasters, so that selGun can take each kind.
        using var stage = Open(GameName.GunSound, s => { for (int i = 0; i < 6; i++) s.Set($"Gun{i}", 1); });
        stage.Find<GamePlayManagerScript>().selGun(kind);
        stage.Run(.4f);
        // Shots are counted from here, so only those of the chosen blaster after the choice
        // matter.
        int before = Heard(stage).Count(n => n == Blaster.All[kind].Shot.Name);
        stage.Session.Input.Press(0, new(540, 900));
        // The automatic is held for 4 seconds but stops at nine shots; the others fire on a short
        // pull.
        stage.Run(held ? 4 : .05f);
        stage.Release(540, 1700); // lifted over the strip
        stage.Run(1.5f);
        Assert.Equal(shots, Heard(stage).Count(n => n == Blaster.All[kind].Shot.Name) - before);
        // Lifting the finger somewhere else must end the firing too.
        Assert.False(stage.Find<GunPlayManager>().isfiregun);
    }

    [Fact]
    public void CapsOnTheFloorMakeWayAlsoForBursts()
    {
        using var stage = Open(GameName.GunSound, s => s.Set("Gun3", 1));
        var toy = stage.Find<GamePlayManagerScript>();
        toy.selGun(3);
        stage.Run(.4f);
        // Eighty pulls drop far more caps than may stay. The upper bound shows that old ones go,
        // the lower one that the floor isn't swept bare.
        for (int i = 0; i < 80; i++) { stage.Press(540, 900); stage.Run(.2f); }
        Assert.InRange(toy.Caps.Count, 15, 30);
    }

    [Fact]
    public void TapsHurryAReloadAndTheLastOneFires()
    {
        using var stage = Open(GameName.GunSound);
        var (toy, gun) = (stage.Find<GamePlayManagerScript>(), stage.Find<GunPlayManager>());
        // Empties the magazine, then measures the reload. The guard at nine keeps the last taps
        // from reaching into the reload, as they would hurry it and spoil the untapped measure.
        float Reload(bool taps)
        {
            while (!toy.isreload) { if (gun.count < 9) stage.Press(540, 900); stage.Steps(2); }
            double from = stage.Session.Time.Now;
            // With taps, every sixth pass presses and the others step; without, all of them step.
            for (int i = 1; toy.isreload; i++) { if (taps && i % 6 == 0) stage.Press(540, 900); else stage.Steps(1); }
            return (float)(stage.Session.Time.Now - from);
        }
        Assert.InRange(Reload(taps: false), .9f, 1.3f);
        Assert.Equal(0, gun.count);
        // The same reload must take less than about half the time when it is tapped.
        Assert.InRange(Reload(taps: true), .25f, .55f);
        // a tap during the snap is kept
        while (!toy.isreload || gun.count > 0) { if (!toy.isreload) stage.Press(540, 900); stage.Steps(1); }
        // The loop above stops where the magazine is full again but the reload hasn't ended. The
        // tap can't fire there, so the count is still 0, and .2 seconds later it has fired once.
        stage.Press(540, 900);
        Assert.Equal(0, gun.count);
        stage.Run(.2f);
        Assert.Equal((1, false), (gun.count, gun.isfiregun));
    }

    [Fact]
    public void TheLastBallOfAMagazineKnocksOffWhatDanglesThere()
    {
        using var stage = Open(GameName.GunSound);
        var (toy, gun) = (stage.Find<GamePlayManagerScript>(), stage.Find<GunPlayManager>());
        void Empty() { while (!toy.isreload) { stage.Press(540, 900); stage.Steps(2); } }
        // Nothing dangles at first, so the first magazine hits nothing. The target comes after it.
        Assert.Null(toy.Target.Place);
        Empty();
        stage.Run(2);
        Assert.NotNull(toy.Target.Place);
        Empty();
        // All nine balls of the second magazine hit, and only the last one knocks the target off.
        Assert.Equal((9, 1), (Heard(stage).Count(n => n == "BlasterHit"), Heard(stage).Count(n => n == "BlasterOff")));
        // the next one is on its way
        Assert.True(toy.Target.Place!.Value.Y < 300);
    }

    [Fact]
    public void AnotherBlasterThatIsChosenDuringAReloadComesWhenItIsOver()
    {
        using var stage = Open(GameName.GunSound, s => s.Set("Gun1", 1));
        var (toy, gun) = (stage.Find<GamePlayManagerScript>(), stage.Find<GunPlayManager>());
        while (!toy.isreload) { stage.Press(540, 900); stage.Steps(2); }
        // Chosen in the middle of the reload: the old blaster stays until it is over, but the
        // choice isn't forgotten.
        stage.Press("item 1");
        Assert.Equal(0, gun.Kind);
        stage.Run(.5f);
        Assert.Equal(1, gun.Kind);
    }

    /// <summary>
    /// Vol holds the off switch: at 0 the toy is heard, at 1 it is silent.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void AToyWhoseVolumeIsOffIsSilent(int off, bool silent)
    {
        using var stage = Open(GameName.GunSound, s => s.Set("Vol", off));
        // More pulls than the nine of a magazine, so that the reload's sounds are covered as well.
        for (int i = 0; i < 12; i++) { stage.Press(540, 900); stage.Run(.2f); }
        Assert.Equal(silent, !Heard(stage).Any());
    }

    /// <summary>
    /// Caps changes letters but leaves digits alone, Shift turns 1 into an exclamation mark, and
    /// both together cancel out on a letter. Back on an empty text does nothing.
    /// </summary>
    [Theory]
    [InlineData("a,b", "ab")]
    [InlineData("Caps,a,1,Caps,a", "A1a")]
    [InlineData("Shift+a,Shift+1,a", "A!a")]
    [InlineData("Caps,Shift+a", "a")]
    [InlineData("a,Back,Back,b,Enter,Space", "b\n ")]
    public void KeysTypeAsOnARealBoard(string keys, string text)
    {
        using var stage = Open(GameName.Keyboard);
        // Aims 30 units above the key's position.
        Vector2 At(string name) => stage.All<KeyPress>().First(k => k.Name == name).Object.Position - new Vector2(0, 30);
        foreach (string key in keys.Split(','))
        {
            // Shift is held on the real keyboard while the other key is tapped on the screen, so
            // the two ways of typing must work together. The six characters cut off below are the
            // prefix.
            bool shift = key.StartsWith("Shift+");
            if (shift) { stage.Session.Input.KeyDown(Key.Shift); stage.Steps(3); }
            var at = At(shift ? key[6..] : key);
            stage.Press(at.X, at.Y);
            if (shift) { stage.Session.Input.KeyUp(Key.Shift); stage.Steps(3); }
        }
        // The bar at the end is the cursor, which the text carries with it.
        Assert.Equal(text + "|", stage.Find<TypedText>().Text);
    }

    [Fact]
    public void OnlyAWordLongerThanALineIsTorn()
    {
        // Seventeen characters with the space, one more than a line takes, so the break falls at
        // the space.
        Assert.Equal(["rocket", "strawberry"], TypedText.Lines("rocket strawberry"));
        // Sixteen characters fit. The long word gets a line of its own first and is torn only
        // after its sixteenth letter.
        Assert.Equal(["a", "supercalifragili", "stic"], TypedText.Lines("a supercalifragilistic"));
    }

    [Theory]
    [InlineData("at Cat", "cat", "milk")] // the offered word needs no space
    [InlineData("at Cat ", "cat", "milk")]
    [InlineData("dog", "", "cat")] // it could still become another one
    [InlineData("dog ", "dog", "bone")]
    public void WhoIsCalledByNameComesAndAnotherOneIsOffered(string typed, string comes, string next)
    {
        using var stage = Open(GameName.Keyboard);
        foreach (char c in typed)
        {
            // The key's name needs the capital letter, while the character typed with it is the
            // small one, so Cat goes in as cat.
            var key = c == ' ' ? Key.Space : Enum.Parse<Key>($"{char.ToUpper(c)}");
            stage.Session.Input.KeyDown(key, char.ToLower(c));
            stage.Steps(2);
            stage.Session.Input.KeyUp(key);
            stage.Steps(2);
        }
        // The cat is offered at first and comes at its last letter. The dog isn't, so its name
        // waits for the space that ends the word.
        Assert.Equal((comes, next), (stage.Find<KeyGuest>().Name, stage.Find<KeyGuest>().Next));
        stage.Run(1);
        // Whoever comes is heard with two sounds, and no one is heard while the name is still
        // open.
        Assert.Equal(comes == "" ? 0 : 2, Heard(stage).Count(n => n.StartsWith("KeyGuest")));
    }

    [Theory]
    [InlineData(.2f, 1)]
    [InlineData(1.6f, 0)]
    public void WhoTypesWithoutAPausePlaysASongToItsEnd(float pause, int ends)
    {
        using var stage = Open(GameName.Keyboard);
        // Twenty-two keys are enough for the song's sixteen notes. With pauses of 1.6 seconds no
        // note of it is heard at all.
        for (int i = 0; i < 22; i++) { stage.Press(i % 2 == 0 ? 350 : 540, 924); stage.Run(pause); }
        Assert.Equal((16 * ends, ends), (Heard(stage).Count(n => n == "KeySong"), Heard(stage).Count(n => n == "KeyJoy")));
    }

    [Fact]
    public void ShiftStaysOnlyUntilItsOwnFingerLifts()
    {
        // Taps on a screen key lift before the next one, so this needs the real keyboard, where
        // keys overlap.
        using var stage = Open(GameName.Keyboard);
        var input = stage.Session.Input;
        // the T is still down when Shift comes up
        foreach (var (key, down) in new[] { (Key.Shift, true), (Key.T, true), (Key.Shift, false), (Key.H, true), (Key.T, false), (Key.E, true), (Key.H, false), (Key.E, false) })
        {
            if (down) input.KeyDown(key); else input.KeyUp(key);
            stage.Steps(2);
        }
        // Only the T was pressed under Shift. Its own lifting later must not bring the Shift back
        // for the letters after it.
        Assert.Equal("The|", stage.Find<TypedText>().Text);
    }

    [Fact]
    public void QuickHandsLoseNoLetter()
    {
        using var stage = Open(GameName.Keyboard);
        var input = stage.Session.Input;
        Key? last = null;
        // the next key goes down in the step in which the last comes up
        foreach (var key in (Key[])[Key.H, Key.E, Key.L, Key.L, Key.O])
        {
            // Up and down fall into one step. For the second L it is even the same key, and it
            // must still count as pressed anew.
            if (last is { } up) input.KeyUp(up);
            input.KeyDown(key);
            stage.Steps(1);
            last = key;
        }
        Assert.Equal("hello|", stage.Find<TypedText>().Text);
        // a long word is done: Tess jumps
        input.KeyDown(Key.Space);
        stage.Steps(1);
        Assert.Contains("KeyJoy", Heard(stage));
    }

    [Fact]
    public void QuickStrokesRoundEachOutlineFreeEveryPiece()
    {
        // Each shape has its own outline, so each is tried: a quick stroke could skip pieces at
        // the corners of one and not of another.
        for (int kind = 0; kind < Candy.Kinds; kind++)
        {
            using var stage = Open(GameName.MurrowelCandyCutting, s => { for (int i = 0; i < Candy.Kinds; i++) s.Set($"Candy{i}", 1); });
            stage.Find<MurrowelGameController>().SelectTheCandy(kind);
            stage.Run(.3f);
            var candy = stage.Find<Candy>();
            // The outline is relative to the candy, the stroke in stage units.
            Vector2[] way = [.. candy.Shape.Outline.Select(p => candy.Object.Position + p)];
            // Returns to its first point, as the outline would otherwise stay open between its
            // last and first.
            stage.Stroke([.. way, way[0]], .25f);
            Assert.Equal((candy.totalBreakCount, false, true), (candy.currentBreakcount, candy.innerBreak, stage.Find<MurrowelGameController>().IsClean));
            // whoever goes on at once keeps what he has carved
            stage.Find<MurrowelGameController>().SelectTheCandy(0);
            // Another candy is chosen before the carved one has had time to leave, and its figure
            // must already be among the onlookers.
            Assert.Equal(1, stage.Find<Onlookers>().Count);
        }
    }

    [Fact]
    public void EveryThirdCandyHidesSomebodyElseWhoCanBeFreedToo()
    {
        using var stage = Open(GameName.MurrowelCandyCutting);
        HashSet<int> kinds = [];
        // Long enough for each secret to have its turn, one in every three candies.
        for (int i = 1; i <= 3 * NeedleArt.Secrets.Length; i++)
        {
            var candy = stage.Find<Candy>();
            kinds.Add(candy.Kind);
            // Secrets are numbered after the ordinary kinds, so a kind from Candy.Kinds on is one
            // of them.
            Assert.Equal(i % 3 == 0, candy.Kind >= Candy.Kinds);
            Vector2[] way = [.. candy.Shape.Outline.Select(p => candy.Object.Position + p)];
            stage.Stroke([.. way, way[0]], .25f);
            Assert.Equal((candy.totalBreakCount, false), (candy.currentBreakcount, candy.innerBreak));
            stage.Run(2.5f);
        }
        // Only one ordinary candy is open here, so it makes one kind, and all the secrets must
        // have come, none of them twice.
        Assert.Equal(1 + NeedleArt.Secrets.Length, kinds.Count);
    }

    [Fact]
    public void TheFifthPatchInsideAShapeCracksTheCandyAndItComesBack()
    {
        using var stage = Open(GameName.MurrowelCandyCutting);
        var candy = stage.Find<Candy>();
        var middle = candy.Object.Position;
        // One straight scratch across the middle is forgiven.
        stage.Stroke([middle + new Vector2(-200, 0), middle + new Vector2(200, 0)], .3f);
        Assert.False(candy.innerBreak);
        // A zigzag of nine points from 200 above the middle to 200 below it, which covers enough
        // of the inside to crack the candy.
        stage.Stroke([.. Enumerable.Range(0, 9).Select(i => middle + new Vector2(i % 2 == 0 ? -230 : 230, 50 * i - 200))], 1);
        Assert.True(candy.innerBreak);
        stage.Run(1.5f);
        Assert.NotSame(candy, stage.Find<Candy>());
        // A cracked candy is replaced without counting as finished.
        Assert.False(stage.Find<MurrowelGameController>().isDone);
    }

    [Fact]
    public void ThreePassesFinishASoapAndQuickOnesSkipNoSlice()
    {
        using var stage = Open(GameName.SoapCutting);
        var (toy, soap) = (stage.Find<SoapCuttingController>(), stage.Find<SoapCuttingController>()._soap!);
        for (int pass = 0; pass < Tessarine.Games.Antistress.Soap.Soap.Passes; pass++)
        {
            // Up the screen is away from the player, and this alone completes a pass. The way back
            // below must add none, even at this speed.
            stage.Drag((700, 1450), (660, 300), .1f);
            Assert.Equal(pass + 1, soap.Pass);
            stage.Drag((660, 300), (700, 1500), .1f);
            stage.Run(.4f);
        }
        stage.Run(2);
        // The toy has gone on to the next soap and its view has come to rest there.
        Assert.Equal((1, false), (toy.currentIndex, toy.isCamMove));
        // The finished soap must no longer be active beside the new one.
        Assert.Single(stage.All<Tessarine.Games.Antistress.Soap.Soap>(), s => s.Object.Active);
    }

    [Fact]
    public void StrokesAwayAloneFinishASoap()
    {
        using var stage = Open(GameName.SoapCutting);
        var soap = stage.Find<SoapCuttingController>()._soap!;
        for (int pass = 0; pass < Tessarine.Games.Antistress.Soap.Soap.Passes; pass++)
        {
            // Each stroke begins with the finger set down anew near the player, so the knife has
            // to get back without being drawn there.
            stage.Drag((700, 1450), (660, 300), .3f);
            stage.Run(.2f);
            Assert.Equal(pass + 1, soap.Pass);
        }
    }

    [Fact]
    public void AFingerThatWaitsForTheNextSoapTakesUpTheKnife()
    {
        using var stage = Open(GameName.SoapCutting);
        var toy = stage.Find<SoapCuttingController>();
        toy.Selection(1);
        stage.Steps(5);
        // high up, where the knife has no way left before the finger
        stage.Stroke([new(660, 400), new(660, 401)], 1.2f, release: false);
        Assert.True(toy._knife.ismove);
        // Comes down towards the player first, which gives the knife a way to cut, then goes up
        // and makes the pass.
        stage.Stroke([new(660, 401), new(700, 1450), new(660, 300)], .5f);
        Assert.Equal(1, toy._soap!.Pass);
    }

    [Fact]
    public void BrushingTurnsSequinsOnceAStrokeAndBackAgainstTheirLie()
    {
        using var stage = Open(GameName.Sequin);
        var field = stage.Find<SequinGroup>();
        Assert.InRange(field.Count, 700, 900);
        // the brush has drawn a greeting
        Assert.Equal(0, field.Golden);
        Assert.InRange(field.Greeting, 60, 250);
        // Goes over the same strip twice in one stroke. If the way back turned sequins again, few
        // would be golden at its end.
        stage.Stroke([new(200, 1650), new(900, 1650), new(200, 1650)], .4f);
        int golden = field.Golden;
        Assert.InRange(golden, 30, 90);
        stage.Stroke([new(200, 1650), new(900, 1650)], .2f);
        Assert.Equal(golden, field.Golden); // who rubs to and fro wipes nothing
        // After this pause a stroke is a new one to the sequins. Only then does its direction
        // matter: along their lie it changes nothing, against it they turn back.
        stage.Run(2);
        stage.Stroke([new(200, 1650), new(900, 1650)], .2f);
        Assert.Equal(golden, field.Golden); // with their lie
        stage.Run(2);
        stage.Stroke([new(900, 1650), new(200, 1650)], .2f);
        // Some at the edge of the strip may stay golden, at most a quarter.
        Assert.InRange(field.Golden, 0, golden / 4);
    }

    [Fact]
    public void AfterASecondFingerTheNextMoveGoesOnBrushing()
    {
        using var stage = Open(GameName.Sequin);
        var (field, input) = (stage.Find<SequinGroup>(), stage.Session.Input);
        stage.Stroke([new(200, 1650), new(500, 1650)], .2f, release: false);
        int golden = field.Golden;
        input.Press(1, new(800, 500));
        stage.Steps(2);
        // With two fingers down a move brushes nothing, so the count below must be the same.
        input.Move(0, new(500, 1300));
        stage.Steps(2);
        input.Release(1, new(800, 500));
        stage.Steps(2);
        Assert.Equal(golden, field.Golden);
        // The first finger goes on from where it is now and brushes without being set down again.
        input.Move(0, new(900, 1300));
        stage.Steps(2);
        Assert.True(field.Golden > golden + 10);
        // also with the other one
        golden = field.Golden;
        input.Press(1, new(200, 1000));
        stage.Steps(2);
        input.Release(0, new(900, 1300));
        stage.Steps(2);
        // Now the second finger is the one left, and it must take over the brushing in the same
        // way.
        input.Move(1, new(900, 1000));
        stage.Steps(2);
        Assert.True(field.Golden > golden + 10);
    }

    [Fact]
    public void APictureThatIsNearlyUncoveredCompletesItselfAndMakesWayForTheNext()
    {
        using var stage = Open(GameName.Sequin);
        // Fifteen strokes from top to bottom follow, 100 apart. The remainder of y by 200 is 80
        // for the first and 180 for the next, so they start at the left and the right in turn.
        var field = stage.Find<SequinGroup>();
        // to and fro, in strokes that begin on the picture as well
        for (float y = 280; y < 1780; y += 100) stage.Stroke([new(y % 200 == 80 ? 100 : 980, y), new(y % 200 == 80 ? 980 : 100, y)], .1f);
        // The strokes leave gaps between them; the field fills the rest by itself within two
        // seconds.
        Assert.True(stage.RunUntil(() => field.Golden == field.Count, 2));
        // A finished picture can't be brushed away, not even against its lie.
        stage.Stroke([new(900, 900), new(200, 900), new(900, 900)], .3f);
        Assert.Equal(field.Count, field.Golden);
        Assert.True(stage.RunUntil(() => !field.IsShown, 8));
        // The next picture starts with nothing golden.
        Assert.Equal(0, field.Golden);
        // whoever brushes on waits less, and his finger goes on with the next one
        for (float y = 280; y < 1780; y += 100) stage.Stroke([new(100, y), new(980, y)], .1f);
        Assert.True(stage.RunUntil(() => field.IsShown, 1));
        var input = stage.Session.Input;
        input.Press(0, new(200, 900));
        // The finger stays down and rubs for 180 steps, past the change of pictures.
        for (int i = 0; i < 60; i++) { stage.Steps(3); input.Move(0, new(i % 2 == 0 ? 900 : 200, 900)); }
        Assert.False(field.IsShown);
        // Only the strip under the finger is golden in the new picture, so the held finger brushes
        // there without being lifted.
        Assert.InRange(field.Golden, 20, 90);
    }
}

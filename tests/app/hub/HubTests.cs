/*
 * Drives the hub as a player would, through presses, drags, the wheel and resizes, and reads the
 * result from MainMenuTessarine, its list and the store. Most tests open the thirty empty games of
 * ManyGames; those that depend on real keys, badges or saved files open the full collection with
 * Stage.Open. Input and scene changes take effect as the stage runs, so tests let time pass before
 * they look.
 */
using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.App;

public class HubTests
{
    /// <summary>
    /// A stored place can be no number, endless or negative, and at least one card must still be
    /// within reach a second later.
    /// </summary>
    [Theory, InlineData(float.NaN), InlineData(float.PositiveInfinity), InlineData(-7f)]
    public void WhateverPlaceIsStoredTheListShowsCards(float place)
    {
        using var stage = ManyGames.Open(HubScene.Name, fill: s => s.Common.Set("SavedScrollPosition", place));
        stage.Run(1);
        Assert.Contains(stage.All<SelectGame>(), card => stage.CanPress(card.Object.Name));
    }

    [Fact]
    public void AGameOpensOnceAndTheListIsFoundWhereItWasLeft()
    {
        using var stage = ManyGames.Open(HubScene.Name);
        stage.Press("tab Puzzle");
        stage.Run(2);
        var menu = stage.Find<MainMenuTessarine>();
        // Kept for the end of the test: the hub is built anew after the game, so the place has to
        // survive outside the menu.
        float offset = menu.List.Offset;
        Assert.True(offset > 100);
        Assert.Equal(1, menu.currentSelectionIndex);
        // After the jump to the second shelf the first cards are out of view, so the first one
        // that can be pressed is taken.
        string card = menu.Object.All<SelectGame>().First(s => stage.CanPress(s.Object.Name)).Object.Name;
        stage.Press(card);
        // A second choice while the first game is still opening must change neither the game nor
        // the count of selection events.
        menu.SelectPuzzleGame(0);
        Assert.True(stage.RunUntil(() => stage.SceneName == "Play", 3));
        Assert.Equal(card, stage.Scene.Game);
        Assert.Equal(1, stage.Events.Count(e => e.Body.Contains("GameSelection") || e.Name == "GameSelection"));
        stage.Press("home");
        // Home is asked for twice as well, by the button and by a direct call, and must still lead
        // to the hub just once.
        HomeBtnScript.Home();
        Assert.True(stage.RunUntil(() => stage.SceneName == HubScene.Name, 4));
        stage.Steps(2);
        Assert.Equal(offset, stage.Find<MainMenuTessarine>().List.Offset, 2f);
        Assert.Equal(1, stage.Find<MainMenuTessarine>().currentSelectionIndex);
    }

    /// <summary>The mouse still lies there after a press on home.</summary>
    [Fact]
    public void TheWheelTurnsTheListAlsoAboveTheHeader()
    {
        using var stage = ManyGames.Open(HubScene.Name);
        stage.Session.Input.Move(0, new(96, 92));
        // One notch down at a point within the header must move the list by 100 to 300 units.
        stage.Session.Input.Turn(new(0, -1));
        stage.Run(1);
        Assert.InRange(stage.Find<MainMenuTessarine>().List.Offset, 100, 300);
    }

    [Fact]
    public void AHandThatTapsHomeAgainAndAgainOpensNoGameUntilItHasSeenTheMenu()
    {
        using var stage = ManyGames.Open(HubScene.Name);
        var card = stage.Find<MainMenuTessarine>().Cards.First();
        // The place is noted before the game opens, since the later taps go to this spot whatever
        // lies there by then.
        var (game, place) = (card.Name, card.WorldPosition);
        stage.Press(game);
        Assert.True(stage.RunUntil(() => stage.Scene.Game == game, 3));
        stage.Run(1);
        stage.Press("home");
        void Tap(int times) { for (int i = 0; i < times; i++) { stage.Run(.2f); stage.Press(place.X, place.Y); } }
        bool Opens() => stage.Find<LoadingTessarine>().IsOnTheWay;
        // Each tap comes .2 seconds after the one before, so these four cover roughly the first .8
        // seconds after home; the two that follow must open a game.
        Tap(4);
        Assert.False(Opens());
        // the menu isn't dead for whoever goes on
        Tap(2);
        Assert.True(Opens());
    }

    [Fact]
    public void OnceOpenedAGameIsNoLongerNewAndTheNextOneIs()
    {
        string folder = Directory.CreateTempSubdirectory("evening").FullName;
        try
        {
            // The order matters: the first call opens the new game and closes its stage, and the
            // second starts from the same folder and must find the badge moved on by one place.
            string old = NewOnFirstShelf(open: true), next = NewOnFirstShelf(open: false);
            var shelf = Collection.All.Where(g => g.Type == GameType.Casual).Select(g => g.Key).ToList();
            Assert.Equal(shelf.IndexOf(old) + 1, shelf.IndexOf(next));
        }
        finally { Directory.Delete(folder, recursive: true); }

        string NewOnFirstShelf(bool open)
        {
            using var stage = Stage.Open("", HubScene.Name, folder: folder);
            // Single also proves that the first shelf has exactly one new game at a time.
            var card = stage.All<SelectGame>().Single(c => c.Game is { Type: GameType.Casual, Badge: BadgeType.New });
            if (open) stage.Find<MainMenuTessarine>().SelectPuzzleGame(card.num);
            return card.Game.Key;
        }
    }

    [Fact]
    public void AShelfLeadsToTheGameThatWasPlayedLast()
    {
        // The last card of the shelf is chosen because it is still out of sight when the shelf's
        // head comes into view.
        string last = Collection.All.Last(g => g.Type == GameType.Puzzle).Key;
        // The list of opened games is separated by spaces, and a name that belongs to no game must
        // do no harm.
        using var stage = Stage.Open("", HubScene.Name, s => s.Common.Set("OpenedGames", $"nothing {last}"));
        var menu = stage.Find<MainMenuTessarine>();
        // the shelf's head is seen below the cards of another
        menu.List.Jump(menu.Layout.SectionTop((int)GameType.Puzzle) - menu.Layout.List.Height / 2);
        // The head now stands half a list height down, with the cards of the shelf before it
        // above.
        stage.Steps(2);
        Assert.False(stage.CanPress(last));
        stage.Press("last played");
        stage.Run(1);
        // The press must light the shelf's tab and also bring the card within reach.
        Assert.Equal((int)GameType.Puzzle, menu.currentSelectionIndex);
        stage.Press(last);
        Assert.True(stage.RunUntil(() => stage.Scene.Game == last, 3));
    }

    [Fact]
    public void HoweverOftenTheLastGameIsAskedForItsCardLandsInItsPlace()
    {
        string last = Collection.All.First(g => g.Type == GameType.Casual).Key;
        using var stage = Stage.Open("", HubScene.Name, s => s.Common.Set("OpenedGames", last));
        var card = stage.All<SelectGame>().Single(c => c.Game.Key == last).Object;
        float place = card.Y;
        // Each press comes .1 seconds after the last, while the card may still be moving. If a
        // movement took the card's present place for its home, the error would add up over ten
        // presses.
        for (int i = 0; i < 10; i++) { stage.Press("last played"); stage.Run(.1f); }
        stage.Run(1);
        Assert.Equal(place, card.Y, .01f);
    }

    /// <summary>Wants its next level whenever the scene is about to change, once.</summary>
    sealed class Stubborn : Component
    {
        /// <summary>
        /// Kept in the session's state and not in a field of the component, because a reload builds
        /// the component anew and a field would forget that it has tried.
        /// </summary>
        sealed class Memory { public bool Tried; }
        protected override void OnLateStep()
        {
            var memory = Session.State<Memory>();
            // While no scene change is under way there is nothing to disturb, and after one try
            // the way home is left alone.
            if (!Session.IsLoading || memory.Tried) return;
            memory.Tried = true;
            Session.Reload();
        }
    }

    [Fact]
    public void AGameThatLoadsItsNextLevelOnTheWayHomeKeepsNobody()
    {
        var game = ManyGames.Game(GameName.Ludo, GameType.Casual) with { Scenes = [("Play", s => s.Stage.Add("game").Add<Stubborn>())] };
        using var stage = Stage.Open(game.Key, "Play", program: Collection.Program([game]));
        // Home starts the change, Stubborn answers with a reload in the midst of it, and the hub
        // must still come within four seconds.
        HomeBtnScript.Home();
        Assert.True(stage.RunUntil(() => stage.SceneName == HubScene.Name, 4));
    }

    [Fact]
    public void APressedTabStaysLitUntilThePlayerScrollsThenThePlaceDecides()
    {
        using var stage = ManyGames.Open(HubScene.Name);
        var menu = stage.Find<MainMenuTessarine>();
        stage.Press("tab Antistress");
        // The tab is lit at once, before the list has travelled to its shelf.
        Assert.Equal(2, menu.currentSelectionIndex);
        stage.Run(2);
        Assert.Equal(menu.Layout.SectionTop(2), menu.List.Offset, 1f);
        Assert.Equal(2, menu.currentSelectionIndex);
        stage.Press("tab Casual");
        stage.Run(2);
        // A flick of 800 units in .08 seconds. Right after it the list is still near the first
        // shelf, so index 0 is right; three seconds later it has reached the end and index 2 is.
        stage.Drag((500, 1500), (500, 700), .08f);
        Assert.Equal(0, menu.currentSelectionIndex);
        stage.Run(3);   // the flick runs on to the end of the list
        Assert.Equal(2, menu.currentSelectionIndex);
    }

    [Fact]
    public void APressedTabStaysLitInAWindowOfAnotherShape()
    {
        using var stage = Stage.Open("", HubScene.Name);
        stage.Press("tab Antistress");
        // The resize comes straight after the press, so the list may still be on its way, and the
        // new shape moves every shelf to another offset.
        stage.Session.Resize(1600, 1000);
        stage.Steps(2);
        Assert.Equal(2, stage.Find<MainMenuTessarine>().currentSelectionIndex);
    }

    /// <summary>In a wide window they are higher; a kept picture of the other height would stay on some of them.</summary>
    [Fact]
    public void CardsAreWholeInAWindowOfAnotherShape()
    {
        using var stage = Stage.Open("", HubScene.Name);
        using var strip = new Strip(270, 480);
        strip.Add(stage);
        float height = stage.Find<MainMenuTessarine>().Layout.CardHeight;
        stage.Session.Resize(1600, 1000);
        stage.Steps(2);
        // Without another card height the second picture would prove nothing.
        Assert.NotEqual(height, stage.Find<MainMenuTessarine>().Layout.CardHeight);
        strip.Add(stage); // a picture that is painted in two ways is an error
    }

    [Fact]
    public void ThatProgressCantBeSavedIsSaidUntilThereWasTimeToReadIt()
    {
        string folder = Directory.CreateTempSubdirectory("closed").FullName;
        try
        {
            Directory.CreateDirectory(Path.Combine(folder, Store.FileName + ".new"));     // in the way of every writing, also for root
            using var stage = Stage.Open("", HubScene.Name, folder: folder);
            bool IsSaid() => stage.Scene.Stage.Child("toast") != null;
            stage.Store.Common.Set("coins", 1);
            stage.Store.Flush();
            // One second is too short to read the message, so it must be there again after the hub
            // is loaded anew. Seven seconds are enough, and after the second load it must stay
            // away.
            foreach (float reads in (float[])[1, 7])
            {
                Assert.True(stage.RunUntil(IsSaid, 2));
                stage.Run(reads);
                stage.Session.Load(HubScene.Name, "");
                stage.Steps(2);
            }
            stage.Run(1);
            Assert.False(IsSaid());
        }
        finally { Directory.Delete(folder, true); }
    }

    [Fact]
    public void RandomTapsRaiseNoError()
    {
        using var stage = ManyGames.Open(HubScene.Name);
        // The fixed seed gives the same 400 taps in every run, so a failure can be repeated.
        var random = new Random(5);
        for (int i = 0; i < 400; i++) stage.Press(random.Next(1080), random.Next(1920));
        Assert.Empty(stage.Log.Errors);
    }
}

/*
 * Checks the popups of the sorting game and the controller that stacks them, from the home screen
 * or from a level. Each test opens a stage of its own, gets a box through its static Setup, acts
 * by button names or direct calls, and lets stage time run before it looks. BoxController.Instance
 * and UseProfile are reached statically, so they are read only while a stage is open. The first
 * tests deal with order, closing, the back key and loading; the later ones take single boxes such
 * as settings, rating, win and waiting.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws.Shell;

public class BoxTests
{
    /// <summary>
    /// The fill action goes to Stage.Open, so a test can put values into the store that the home
    /// scene then starts with. The short run lets the scene start before anything is pressed. The
    /// caller owns the stage and disposes it.
    /// </summary>
    static Stage Home(Action<Store>? fill = null)
    {
        var stage = Stage.Open("NutGame", HomeScreen.Name, fill, platform: new() { MemoryMegabytes = 4096, Online = () => true, Vibrate = _ => { } });
        stage.Run(.2f);
        return stage;
    }

    [Fact]
    public void BoxesLieAboveEachOtherInTheOrderTheyWereOpened()
    {
        using var stage = Home();
        var (a, b, c) = (SettingBox.Setup(), ConfirmBox.Setup(), CongratulationBox.Setup());
        a.Show();
        c.Show();
        // Only a and c were shown by hand, yet b lies lowest: ConfirmBox takes its place on the
        // stack in Setup. Each further box lies 40 higher, which gives 20, 60 and 100.
        Assert.Equal([20, 60, 100], new BaseBox[] { b, a, c }.Select(x => x.sortingOrder));
        a.Close(); // not the top one
        Assert.Equal([b, c], BoxController.Instance.Stack);
        // Closing the middle box leaves no gap: c drops from 100 to 60.
        Assert.Equal((20, 60), (b.sortingOrder, c.sortingOrder));
        // A box with isNotStack set can be shown without entering the stack, so b and c stay as
        // they were.
        a.isNotStack = true;
        a.Show();
        Assert.Equal([b, c], BoxController.Instance.Stack);
    }

    [Fact]
    public void ABoxIsKeptAndClosesOnce()
    {
        using var stage = Home();
        var box = SettingBox.Setup();
        int closed = 0;
        for (int i = 1; i <= 3; i++)
        {
            Assert.Same(box, SettingBox.Setup());
            box.Show();
            box.OnCloseBox = () => closed++;
            stage.Run(.4f);
            stage.Press("btnClose");
            // The button has closed the box already, so this second close must not be told again.
            // OnCloseBox is assigned anew in each round, and the count therefore has to equal the
            // round number.
            box.Close();
            Assert.Equal(i, closed);
            Assert.True(BoxController.Instance.IsEmptyStackBox());
            if (i != 2) stage.Run(.3f); // the third one opens while the second still fades
        }
        Assert.Empty(Panel.OpenIn(stage.Scene));
    }

    [Fact]
    public void BackClosesTheTopBoxWhenNothingForbidsIt()
    {
        using var stage = Home();
        var boxes = BoxController.Instance;
        SettingBox.Setup().Show();
        // Right after Show the back key leaves the box open. The test then clears isLoadingShow by
        // hand, so that the next press is held back by isLockEscape alone; only with both flags
        // false does the box close.
        boxes.ProcessBackBtn();
        Assert.True(boxes.IsShowingPopup());
        (boxes.isLoadingShow, boxes.isLockEscape) = (false, true);
        boxes.ProcessBackBtn();
        Assert.True(boxes.IsShowingPopup());
        boxes.isLockEscape = false;
        boxes.ProcessBackBtn();
        Assert.False(boxes.IsShowingPopup());
    }

    [Fact]
    public void ASavedBoxComesAgainWithTheNextSceneByItsFirstAction()
    {
        using var stage = Home();
        // Both actions are saved under the same key. After the reload the title is "first", so the
        // second saving did not replace the first.
        foreach (string text in new[] { "first", "second" })
            BoxController.Instance.AddBoxSave("ConfirmBox", () => ConfirmBox.Setup().AddMessageYes(text, "", null));
        stage.Session.Reload();
        stage.Run(.2f);
        Assert.Equal("first", stage.Find<ConfirmBox>().Title);
        BoxController.Instance.RemoveBoxSave("ConfirmBox");
        Assert.False(BoxController.Instance.OpenBoxSave());
    }

    [Fact]
    public void ABoxIsLoadedFromItsPathOrTakenAsItIs()
    {
        using var stage = Home();
        List<string> told = [];
        // The second argument reports a fresh load and the third the result. A known box skips
        // "new", and a path that leads nowhere still calls back, with null, which is written as an
        // empty string.
        void Get(BaseBox? known, string path) => BoxController.Instance.GetBoxAsync(known, _ => told.Add("new"), b => told.Add($"{b?.GetType().Name}"), path);
        Get(null, PathPrefabs.SETTING_BOX);
        stage.Steps(2);
        Get(SettingBox.Setup(), "");
        Get(null, "UI/Popups/Nothing");
        stage.Steps(2);
        Assert.Equal(["new", "SettingBox", "SettingBox", ""], told);
    }

    // ------------------------------------------------------------------ the single boxes

    [Fact]
    public void ALevelStartsWithItsMusicUnlessSomeoneSaysThereIsNoConnection()
    {
        using var stage = Stage.Open("NutGame", ScrewScene.Name);
        stage.Run(.5f);
        var music = stage.Find<MusicManagerGameBase>();
        Assert.True(music.IsMusicPlaying);

        // The answer is changed before the reload so that the level already starts without a
        // connection. A retry while it is still false keeps the music off and shows the text; the
        // retry after it turns true starts the music and empties the stack.
        stage.Session.State<Reachability>().Answer = () => false;
        stage.Session.Reload();
        stage.Run(1);
        music = stage.Find<MusicManagerGameBase>();
        stage.Press("btnRetry");
        Assert.False(music.IsMusicPlaying);
        Assert.Equal("Please connect to the internet to continue!", stage.Find<MoneyEffect>().textContent.Text);
        stage.Session.State<Reachability>().Answer = () => true;
        stage.Run(1);
        stage.Press("btnRetry");
        Assert.True(music.IsMusicPlaying);
        Assert.True(BoxController.Instance.IsEmptyStackBox());
    }

    [Fact]
    public void TheSettingsHoldFromTheMomentTheyAreSwitchedAndInTheNextScene()
    {
        using var stage = Home();
        stage.Press("btnSetting");
        stage.Run(.4f);
        foreach (string s in new[] { "Music", "Sound", "Vibration" }) stage.Press(s);
        Assert.Equal((false, false, false), (UseProfile.OnMusic, UseProfile.OnSound, UseProfile.OnVibration));
        // The first round looks at the home scene and the second at the level loaded at the end of
        // the first, so muting is checked on both sides of a scene change.
        for (int i = 0; i < 2; i++)
        {
            var music = stage.Find<MusicManagerGameBase>();
            Assert.Equal((true, true), (music.musicSource.Mute, music.effectSource.Mute));
            stage.Session.Load(ScrewScene.Name);
            stage.Run(.5f);
        }
        // Setting the profile value is enough: volume and playback follow at once, with no step of
        // the stage in between.
        UseProfile.OnMusic = true;
        Assert.Equal((.7f, true), (stage.Find<MusicManagerGameBase>().musicSource.Volume, stage.Find<MusicManagerGameBase>().IsMusicPlaying));
    }

    [Fact]
    public void TheSettingsShowWhatIsHeard()
    {
        // A stored 1 under MUSIC means off, while sound, for which nothing is stored here, shows
        // as on.
        using var stage = Home(s => s.Common.Set("MUSIC", 1));
        stage.Press("btnSetting");
        stage.Run(.4f);
        Assert.Equal((false, true), (stage.Find<SettingBox>().btnMusic.Value, stage.Find<SettingBox>().btnSound.Value));
        stage.Press("Music");
        Assert.True(stage.Find<SettingBox>().btnMusic.Value && stage.Find<MusicManagerGameBase>().IsMusicPlaying);
    }

    [Fact]
    public void TheConfirmBoxHasTheAnswersItIsGiven()
    {
        using var stage = Home();
        var box = ConfirmBox.Setup();
        List<string> heard = [];
        // The empty text for yes falls back to "Yes", while "Never" is taken as given.
        box.AddMessageYesNo("Title", "Message", () => heard.Add("yes"), () => heard.Add("no"), "", "Never");
        Assert.Equal(("Yes", "Never", false), (box.yesBtn.Text, box.noBtn.Text, box.closeBtn.Object.ActiveSelf));
        stage.Run(.4f);
        stage.Session.Input.KeyDown(Key.Escape); // means no
        stage.Steps(1);
        Assert.False(box.On);
        stage.Run(1);
        // Setup hands out the same box again, so the buttons have to be switched over: the no
        // button left from the first question disappears and the close button comes back.
        ConfirmBox.Setup().AddMessageYesHasCloseBtn("Title", "Message", () => heard.Add("again"));
        Assert.Equal((false, true), (box.noBtn.Object.ActiveSelf, box.closeBtn.Object.ActiveSelf));
        // Runs after the answer's own action, hence "again" before "hidden" in the list.
        box.actionHide = () => heard.Add("hidden");
        stage.PressWhenReady("yesBtn");
        stage.Run(.6f);
        Assert.Equal(["no", "again", "hidden"], heard);
    }

    [Theory]
    [InlineData(0, 4, true)]
    [InlineData(4, 5, true)]
    [InlineData(5, 5, false)]
    public void RatingLeadsToTheNextLevelOnceAStarIsChosen(int stars, int level, bool asksAgain)
    {
        // From level 4, confirming without a star changes nothing and stays at home. Four stars
        // lead to level 5 but keep the question open for later; five stars lead there too and end
        // the asking.
        using var stage = Home(s => s.Section("NutGame").Set("CURRENT_LEVEL", 4));
        var box = DialogueRate.Setup();
        stage.Run(.4f);
        if (stars > 0) stage.Press($"star {stars}");
        Assert.Equal((stars, stars), (box.countStar, box.FullStars));
        stage.Press("btnConfirm");
        Assert.Equal((level, asksAgain), (UseProfile.CurrentLevel, UseProfile.CanShowRate));
        Assert.Equal(stars > 0 ? ScrewScene.Name : HomeScreen.Name, stage.SceneName);
    }

    [Fact]
    public void TheLastLevelIsPlayedAgain()
    {
        using var t = ScrewTable.Shipped(100);
        t.Solve();
        Assert.True(t.Stage.RunUntil(() => t.Stage.Scene.Child("next") != null, 5));
        t.Stage.Run(2);
        t.Stage.Press("next");
        // The button disappears once the press is taken. The level must still be 100 then, as
        // there is none after it to go to.
        Assert.True(t.Stage.RunUntil(() => t.Stage.Scene.Child("next") == null, 1));
        Assert.Equal(100, UseProfile.CurrentLevel);
    }

    [Theory]
    [InlineData(7, 8)]
    [InlineData(100, 100)]
    public void TheWinBoxCountsTheLevelOnceAndStopsAtTheLast(int level, int next)
    {
        using var stage = Home(s => s.Section("NutGame").Set("CURRENT_LEVEL", level));
        var box = Winbox.Setup();
        box.Show();
        Assert.False(box.btnNext.Object.ActiveSelf);
        stage.Run(.6f);
        // Called twice as by a double press: level 7 becomes 8 and not 9, and level 100 stays 100.
        box.HandleNext();
        box.HandleNext();
        stage.Run(.1f);
        Assert.Equal((next, ScrewScene.Name), (UseProfile.CurrentLevel, stage.SceneName));
        var lost = LoseBox.Setup();
        lost.Show();
        // The replay button comes about two seconds after the box: it is still hidden at 1.9 and
        // can be pressed at 2.1.
        stage.Run(1.9f);
        Assert.False(lost.btnReplay.Object.ActiveSelf);
        stage.Run(.2f);
        stage.Press("btnReplay");
        stage.Run(.1f);
        Assert.Equal((next, true), (UseProfile.CurrentLevel, stage.Find<GamePlayController>().On));
    }

    [Fact]
    public void WaitingEndsByItselfAlsoDuringAPauseUnlessItWasEndedBefore()
    {
        using var stage = Home();
        // With the time scale at zero, the five seconds can only run out if the box counts
        // unscaled time.
        stage.Session.Time.Scale = 0;
        int late = 0;
        var box = WaitingBox.Setup();
        box.ShowWaiting(5, () => late++);
        stage.Run(2);
        Assert.True(BoxController.Instance.isLockEscape);
        box.HideWaiting(false);
        // Seven seconds have passed since ShowWaiting, so a countdown that HideWaiting had left
        // running would have called back by now.
        stage.Run(5);
        Assert.Equal(0, late);
        box.ShowWaiting(5, () => late++);
        stage.Run(5.1f);
        Assert.Equal((1, false), (late, BoxController.Instance.isLockEscape));
        // The escape lock is released as soon as the wait ends, but the object is switched off
        // only after this further moment.
        stage.Run(.3f);
        Assert.False(box.Object.ActiveSelf);
    }
}

/*
 * Builds the start menu, level plaque, challenge progress and drag hint once, then switches them
 * on and off with the game state. Refresh reads that state from Main and decides what is seen; it
 * ends with Count, which renews the running numbers alone. OnStep calls neither of them, it only
 * ages the flash and hides the hint, so whoever changes state, score or progress has to call them.
 * The ruby count follows the currency event instead.
 */
namespace Tessarine.Games.Arcade.Balloon;

/// <summary>What lies above the sky: title and buttons of the start, the level, the way of a challenge, the first hint.</summary>
public sealed class Screens : Component
{
    static readonly Hue[] hues = [Pal.Fern, Pal.Grape, Pal.Tangerine, Pal.Sky, Pal.Guava, Pal.Honey];
    static readonly SKRect field = new(58, 208, 1022, 1844);
    const float FlashTime = .1f;
    SceneObject startFrame = null!, levelObj = null!, levelProgress = null!, guide = null!;
    Sprite level = null!, from = null!, to = null!;
    ProgressBar bar = null!;
    Label best = null!;
    /// <summary>
    /// Starts beyond FlashTime, so nothing flashes until Flash sets it to 0.
    /// </summary>
    float flashed = 9;
    int rubies, shownScore;

    public required ZephyrineMainController Main { get; set; }
    public TopBar Bar { get; set; } = null!;
    public int Rubies => rubies;

    protected override void OnCreated()
    {
        CountRubies();
        // The call above fetches the balance as it stands; from here on each change fetches it
        // again.
        Template.CurrencyController.onBalanceChanged += CountRubies;
        startFrame = Object.Add("startFrame", o =>
        {
            o.Title("Balloon", 540, 424, 156);
            o.Title("Guard", 540, 582, 156);
            o.Pill("Play", 540, 812, 600, 190, Pal.Fern, Main.LoadAndStartClassic, Kit.Play, 98, "play").Shortcuts(Key.Enter);
            best = o.Title("", 540, 964, 44, name: "best");
            o.Pill("Challenge", 540, 1080, 600, 160, Pal.Tangerine, Main.LoadChallenge, size: 76, name: "challenge");
            o.Pill("Skins", 390, 1262, 290, 124, Pal.Sky, Main.ShowShop, size: 54, name: "skins");
            o.Pill("Guide", 695, 1262, 290, 124, Pal.Sky, Main.ShowGuide, size: 54, name: "guide");
        });
        levelObj = Object.Add("levelObj", 540, 214, o => level = o.Add<Sprite>());
        levelProgress = Object.Add("levelProgress", o =>
        {
            // on the edge of the sky, as the level's plaque of the other mode, and clear of the buttons above
            o.Add("way").Add<ProgressBar>(b => { bar = b; b.Area = new(350, 188, 730, 248); });
            from = o.Add("from", 336, 214).Add<Sprite>();
            to = o.Add("to", 744, 214).Add<Sprite>();
        });
        guide = Object.Add("challengeGuide", o =>
        {
            o.Title("Drag the shield", 540, 690, 92);
            o.PointAlong([new(400, 1180), new(680, 1080), new(400, 1180)]);
        });
        Object.Paint(c =>
        {
            if (flashed >= FlashTime) return;
            // The white fades evenly from .6: at .05 seconds it is .3, and from .1 on nothing is
            // drawn.
            using var light = new SKPaint { Color = SKColors.White.A(.6f * (1 - flashed / FlashTime)) };
            c.DrawRect(field, light);
        }, 5);
    }

    /// <summary>
    /// Without this the event would hold on to a destroyed screen and go on calling it.
    /// </summary>
    protected override void OnDestroyed() => Template.CurrencyController.onBalanceChanged -= CountRubies;
    void CountRubies() => rubies = Template.CurrencyController.GetBalance();

    protected override void OnStep()
    {
        flashed += Time.Delta;
        // The first drag in flight takes the hint away, and it stays away until a Refresh wants it
        // again.
        if (Main.IsPlaying && Input.Pointer.Held) guide.SetActive(false);
    }

    public void Flash() => flashed = 0;

    /// <summary>The next level has come into sight.</summary>
    public void NewLevel()
    {
        Session.Play(BalloonSounds.Level);
        levelObj.Punch(.3f, .4f);
        Main.player.Laugh();
    }

    /// <summary>The old record is passed in mid-flight.</summary>
    public void NewBest()
    {
        // ClassicController calls this at the first point above a record that isn't 0: with 30 to
        // beat, at 31 and not again at 32.
        Session.Play(Sounds.Record);
        Object.Praise("New best!", 540, 340, Pal.Honey, 110);
        Main.player.Laugh();
    }

    /// <summary>Each state shows its own things.</summary>
    public void Refresh()
    {
        var state = Main.gameState;
        bool classic = Main.IsClassicMode, runs = state is ZephyrineMainController.GameState.PLAYING or ZephyrineMainController.GameState.GAME_OVER;
        startFrame.SetActive(state == ZephyrineMainController.GameState.START);
        best.Text = Records.BestScored > 0 ? $"Best {Records.BestScored:N0}" : "";
        levelObj.SetActive(classic && runs);
        levelProgress.SetActive(!classic && (runs || Main.IsLoaded));
        // The hint shows whenever a loaded game waits for the first touch. In a running classic
        // game it shows only to a player with no record and no point yet.
        guide.SetActive(Main.IsLoaded || classic && Main.IsPlaying && Main.classicController.score == 0 && Records.BestScored == 0);
        if (!classic)
        {
            int n = Main.challengeController.Level;
            // Colours go round after six levels: level 12 takes hues[0] and what follows it
            // hues[1]. After the last level the second tile is the end tile instead of a number.
            bar.Hue = hues[n % hues.Length];
            var next = hues[(n + 1) % hues.Length];
            (from.Picture, to.Picture) = (LevelTile.Of(n, bar.Hue), n < Records.Levels ? LevelTile.Of(n + 1, next) : LevelTile.End(next));
        }
        Count();
    }

    public void Count()
    {
        bool classic = Main.IsClassicMode;
        Bar.Title = Main.gameState is ZephyrineMainController.GameState.START or ZephyrineMainController.GameState.SHOP or ZephyrineMainController.GameState.GUIDE ? ""
            : classic ? $"{Main.classicController.score}" : "Challenge";
        // A challenge has no points or plaque to renew, only its bar.
        if (!classic) { bar.Value = Main.challengeController.Progress; return; }
        // Only growth is punched; a new game that falls back to 0 just resets shownScore.
        if (Main.classicController.score > shownScore) Bar.PunchTitle();
        shownScore = Main.classicController.score;
        // ClassicController.Begin sets currLevel to 0, and until the first level is reached the
        // plaque already says Level 1.
        int n = Math.Max(1, Main.classicController.currLevel);
        level.Picture = new($"balloon level {n}", Kit.Box(0, 0, 330, 130), c =>
        {
            using var plate = Kit.Block(0, 0, 290, 88, 42);
            Kit.Toy(c, plate, Pal.Grape, 12);
            Kit.Title(c, $"Level {n}", 0, 1, 50, SKColors.White, SKColors.White, Kit.Deep(Pal.Grape), rim: .2f, lip: .05f);
        });
    }

    public void ShowGuide() => Panel.Show(Scene, "guide", panel =>
    {
        var o = panel.Object;
        o.Board(new(110, 460, 970, 1500), "Guide", Pal.Grape);
        o.Add("shield", 540, 810).Show(BalloonArt.Shield);
        o.Paragraph("Push everything away before it touches the balloon.", 540, 1130, 56, 740);
        o.Pill("OK", 540, 1350, 520, 160, Pal.Fern, () => panel.Close(), size: 84, name: "ok").Shortcuts(Key.Enter, Key.Escape);
        // The button only closes the panel; Main hears of it through Closed.
        panel.Closed = () => Main.HomeBtnClick(false);
    });
}

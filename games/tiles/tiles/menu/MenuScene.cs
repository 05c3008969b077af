/*
 * Builds the scene between two plays: the ground, the coin counter, the next level's number, the
 * play button, the row of lives and the buttons for themes and tile packs. Build lays everything
 * out, and from then on LivesRow redraws itself on each step from what Lives says. Play loads the
 * tile scene only while a life is left; without one it stays here and has the row draw attention
 * to its refill button.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Tiles;

/// <summary>Between two levels: play on, lives, and how everything looks.</summary>
static class MenuScene
{
    public const string Menu = "Menu", Home = "Home";

    public static void Build(Scene scene)
    {
        Theme.Apply(scene);
        MenuAudio.Add(scene);
        BigBanner.instance.bannerBigBannerHide();
        TopBar.Add(scene, TileScene.Title, counter: Counter.Coins(() => Preferences.Coins));
        var o = scene.Stage.Add("menu");
        o.Add("tiles", 540, 520, t =>
        {
            t.Show(new("menu tiles", Box(0, 0, 900, 560), c => { c.Scale(2.5f); TileArt.Card(c); }));
            t.MoveYTo(508, 2.2f).Loop();
        });
        // The stored level counts from zero: 0 is shown as LEVEL 1.
        o.Title($"LEVEL {Preferences.Level + 1}", 540, 876, 84);
        o.Pill("Play", 540, 1060, 720, 190, Pal.Fern, () => Play(scene), Kit.Play, 98, "play").Shortcuts(Key.Enter);
        o.Add<LivesRow>();
        // Kept because the tutorial below points at this very button and wraps its click.
        var themes = o.Pill("Themes", 290, 1760, 460, 140, Pal.Sky, () => Theme.ShowThemes(scene), size: 62);
        o.Pill("Tiles", 790, 1760, 460, 140, Pal.Sky, () => Theme.ShowPacks(scene), size: 62);
        // whenever he first comes here
        o.Add<TutorialPanel>(t => t.tutorials = [.. Enumerable.Range(1, 30).Select(level => new MenuTutorial(level, MenuPlace.Shop, themes, "Try another look"))]);
    }

    static void Play(Scene scene)
    {
        if (Lives.IsEmpty) { scene.Find<LivesRow>()!.Remind(); return; }
        // The flag is static and outlives scenes. Left set, the next play would run as a daily
        // challenge, without clock or chest.
        Static.isPlayingDailyChallenge = false;
        scene.Session.Load(TileScene.Name);
    }

    /// <summary>Five hearts, when the next one comes, and a way to have them all at once.</summary>
    sealed class LivesRow : Component
    {
        const float Y = 1310;
        readonly Sprite[] hearts = new Sprite[Lives.Most];
        Label next = null!;
        Button refill = null!;

        protected override void OnCreated()
        {
            Object.Add("well", 540, Y).Show(new("lives well", Box(0, 0, 720, 150), c => { using var p = Block(0, 0, 700, 140, 70); Well(c, p, Pal.Ink.Body.A(.55f), 7); }));
            // Centred for five: x runs from 288 to 792 in steps of 126.
            for (int i = 0; i < hearts.Length; i++) hearts[i] = Object.Add("heart", 540 + (i - 2) * 126, Y).Add<Sprite>(s => s.Order = 1);
            next = Object.Title("", 540, 1430, 50);
            refill = Object.Pill("Refill", 540, 1550, 480, 140, Pal.Guava, () => Rewards.Ask(this, "LivesRefill", () => { Lives.Refill(); MenuAudio.inst?.PlayReward(); }), Kit.Play, 66, "refill");
            // Fills hearts and text at once. It must come last, since it uses all that was created
            // above.
            OnStep();
        }

        protected override void OnStep()
        {
            int lives = Lives.Count;
            for (int i = 0; i < hearts.Length; i++)
            {
                bool there = i < lives;
                hearts[i].Picture = new($"life {there}", Box(0, 0, 110, 110), c =>
                {
                    if (there) { Heart(c, 0, 0, 46); return; }
                    using var p = HeartPath(0, 0, 44);
                    Well(c, p, Pal.Ink.Lip, 6);
                });
            }
            bool full = lives >= Lives.Most;
            refill.Object.SetActive(!full);
            next.Text = full ? "" : $"Next life in {Lives.UntilNext:mm\\:ss}";
        }

        public void Remind()
        {
            // The button is visible here, because Play calls this only when no life is left.
            refill.Object.Punch(.1f, .3f);
            Session.Play(Sounds.Wrong);
        }
    }
}

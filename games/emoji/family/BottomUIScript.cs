/*
 * Builds three buttons side by side when the component is created, each painted by one shared face
 * routine and tied to its own handler. Mix and Draw go through a guarded scene change, while Pairs
 * leaves the choice of game to MiniGames. Stored progress decides only whether the gift is added,
 * and it is read once, at creation.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji;

/// <summary>The bar at the foot: mix, draw, or the game that is due. A surprise that waits sits on the corner of Pairs and breathes.</summary>
public sealed class BottomUIScript : Component
{
    public enum Mode { Mix, Draw, Pairs }

    const float Y = 1796, Wide = 320, High = 130, Lip = 13;
    /// <summary>
    /// Same order as Mode and as the handlers in OnCreated, since one index serves all three; an
    /// empty picture makes Face draw a heart.
    /// </summary>
    static readonly (string Name, string Picture, Hue Hue)[] modes = [("Mix", "laugh", Pal.Tangerine), ("Draw", "pencil", Pal.Grape), ("Pairs", "", Pal.Fern)];

    /// <summary>
    /// Read only while the buttons are built, so a later change repaints nothing.
    /// </summary>
    public Mode Chosen { get; set; }

    internal static BottomUIScript Add(Scene scene, Mode chosen) =>
        scene.Stage.Add("mode bar", o => o.Layer = 100).Add<BottomUIScript>(b => b.Chosen = chosen);

    protected override void OnCreated()
    {
        Action[] ways = [EmojiMixSelectionFunc, EmojiDrawSelectionFunc, EmojiiQuizSelectionFunc];
        for (int i = 0; i < modes.Length; i++)
        {
            var (mode, on) = (modes[i], i == (int)Chosen);
            var button = Object.Button(mode.Name, 200 + i * 340, Y, Box(0, 0, Wide, High), $"mode {mode.Name} {on}", (c, press) => Face(c, mode.Name, mode.Picture, mode.Hue, on, press), ways[i]);
            if (i == (int)Mode.Draw) button.Object.Add(new DrawBtnScript { Mark = button.Object.Badge("New", 110, -62, Pal.Cherry) });
        }
        if (!FamilyProgress.Of(Session).IsAnyDue) return;
        // Pairs is centred at 200 + 2 * 340 = 880 and ends at 1040, so x = 1008 lies just inside
        // its upper right corner.
        var gift = Object.Add("gift", 200 + 2 * 340 + 128, Y - 66, o => { o.Order = 10; o.Show(Catalogue.Picture("gift", 46)); });
        gift.Turn = 8;
        gift.ScaleTo(1.16f, .7f).Eased(Eases.InOutSine).Loop().Unscaled();
    }

    static void Face(SKCanvas c, string name, string picture, Hue h, bool on, float press)
    {
        if (on)
        {
            using var rim = Block(0, 7, Wide + 16, High + 27, 52);
            Shadow(c, rim, 14, 20, Pal.Ink.Shadow.A(.4f));
            Fill(c, rim, SKColors.White);
        }
        else h = h with { Light = Pal.Mix(h.Light, h.Lip, .25f), Body = Pal.Mix(h.Body, h.Lip, .25f) };
        using var p = Block(0, 0, Wide, High, 44);
        Toy(c, p, h, Lip, press, !on);
        // Picture and title sink with the button: fully pressed, by 13.
        c.Translate(0, Lip * press);
        if (picture == "") Heart(c, -84, 2, 40); else Catalogue.Draw(c, picture, -84, 0, on ? 50 : 46);
        Title(c, name, 46, 2, 56, SKColors.White, SKColors.White, Deep(h), rim: .2f, lip: .05f);
    }

    void Open(string scene) { if (Session.Scene.Name != scene && !Session.IsLoading) Session.Load(scene); }

    public void EmojiMixSelectionFunc() => Open(MiniGames.Mixer);
    public void EmojiDrawSelectionFunc() => Open(MiniGames.Draw);
    public void EmojiiQuizSelectionFunc()
    {
        if (Session.IsLoading) return;
        Log.Info($"MiniLevel-Number : {FamilyProgress.Of(Session).Level1SubLevel}");
        MiniGames.LoadMiniGames(Session);
        // Loading was ruled out above, so if none has begun by now, the call led nowhere new and
        // the progress bar, if there is one, answers the tap.
        if (!Session.IsLoading) Scene.Find<Match.ProgressBar>()?.Remind();
    }
}

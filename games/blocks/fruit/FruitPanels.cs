/*
 * Opens the panels that lie over the jar. The gift popup comes from GameManager after a big merge;
 * its button asks for the reward, and then the panel closes and the fruit goes into the hand. The
 * chain chart draws the kinds in FruitType order with arrows between them. The settings add a
 * vibration switch to the shared pause panel.
 */
using static Tessarine.Engine.Kit;
using Panel = Tessarine.Engine.Panel;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>A big fruit has just been made: another one like it may come into the hand, for a rewarded pause.</summary>
public static class CustomFruitPopup
{
    static readonly SKRect Area = new(110, 470, 970, 1420);

    public static void SetFruitStart(GameManager game, FruitType kind) => Panel.Show(game.Scene, "fruit popup", panel =>
    {
        var o = panel.Object;
        var theme = Static.theme;
        o.Board(Area, "One more?", Pal.Guava);
        o.IconButton("close", 926, 486, 60, Pal.Cherry, Close, () => panel.Close());
        o.Add("fruit", 540, 880, f =>
        {
            f.Show(new($"gift {theme} {kind}", Box(0, 0, 560, 600), c =>
            {
                using var light = Circle(0, 0, 230);
                Fill(c, light, Pal.Honey.Light.A(.8f), 90);
                ObjectDataSO.Draw(c, theme, kind, 0, 10, 176, Mood.Joy);
            }));
            // Swings between -5 and 5 degrees, on unscaled time because the panel pauses the game.
            f.Turn = -5;
            f.TurnTo(5, .8f).Loop().Unscaled();
        });
        // The spawn waits in Close's callback: CustomFruitSpawn destroys the fruit in the hand and
        // hangs this kind there instead.
        void GetTheFruit() => panel.Close(() => game.CustomFruitSpawn(kind));
        o.Pill("Yes, please!", 540, 1280, 720, 170, Pal.Fern, () => Rewards.Ask(panel, "BigFruit", GetTheFruit), Play, 76, "take fruit");
    }).Pause();
}

/// <summary>Who becomes what: all kinds in a ring, each pointing at the next.</summary>
public static class FruitInfo
{
    static readonly SKRect Area = new(60, 400, 1020, 1520);

    public static void Show(Scene scene)
    {
        // While time is held already, a tap on the row opens nothing.
        if (scene.Session.Time.IsHeld) return;
        var theme = Static.theme;
        Panel.Show(scene, "fruit chain", panel =>
        {
            var o = panel.Object;
            o.Board(Area, "Two make one", Pal.Tangerine, 720);
            o.IconButton("close", 972, 416, 60, Pal.Cherry, Close, () => panel.Close());
            o.Add("chain").Show(new($"fruit chain {theme}", Area, c => Chain(c, theme)));
        }).Pause();
    }

    static void Chain(SKCanvas c, Theme theme)
    {
        (float X, float Y)[] places = [(154, 620), (290, 620), (444, 620), (620, 620), (824, 620), (840, 846), (622, 850), (376, 852), (236, 1132), (518, 1222), (816, 1300)];
        // The index is the FruitType value, so the places must keep the enum's order.
        for (int i = 0; i < places.Length; i++)
        {
            var (x, y) = places[i];
            if (i > 0) Arrow(c, places[i - 1], (x, y), Size(i - 1), Size(i));
            ObjectDataSO.Draw(c, theme, (FruitType)i, x, y, Size(i), i % 3 == 2 ? Mood.Joy : Mood.Happy);
        }
        static float Size(int kind) => 38 + kind * 10.5f;
    }

    static void Arrow(SKCanvas c, (float X, float Y) a, (float X, float Y) b, float ra, float rb)
    {
        float turn = MathF.Atan2(b.Y - a.Y, b.X - a.X) * 180 / MathF.PI, far = new Vector2(b.X - a.X, b.Y - a.Y).Length();
        // The head sits midway between the two rims, not the two centres. From x 154 to 290 with
        // radii 38 and 48.5 it lies (38 + 136 - 48.5) / 2 = 62.75 along, at 216.75.
        var (x, y) = At(a.X, a.Y, (ra + far - rb) / 2, turn);
        using var head = Turned(Poly(5, (x - 12, y - 18), (x + 15, y), (x - 12, y + 18)), turn, x, y);
        Toy(c, head, Pal.Honey, 4, 0, false);
    }
}

/// <summary>What the gear opens: the game's own switches on top of the hub's.</summary>
public static class SettingsManager
{
    public const string Music = "Music", Sound = "Sound", Vibration = "Vibration";

    public static void Show(GameManager game)
    {
        var store = game.Session.Progress;
        // A key that was never stored reads as 1, so vibration starts switched on.
        PausePanel.Show(game.Scene, game.ReplayLevelBtn,
            switches: [GameSwitch.Vibration(() => store.GetInt(Vibration, 1) != 0, on => store.Set(Vibration, on ? 1 : 0))]);
    }
}

/*
 * Runs the blade shop, where a blade is looked at, bought and taken into the game. Build sets up
 * the scene and adds the component; OnCreated makes the preview, the cards and the main button,
 * still blank. Refresh then fills them from the selected index, the unlocked blades and the coins,
 * and runs again after each choice or purchase. A tap on a card changes only what is shown; the
 * choice reaches KnifeCharacterManager when an open blade is thrown.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.Knives;

/// <summary>The shop: one blade large on the wall, all of them below; what is locked is a shadow with a price.</summary>
public sealed class KnifeCH : Component
{
    static readonly SKRect Wall = new(40, 190, 1040, 860);
    /// <summary>
    /// SrcATop colours only where the blade has paint and keeps its outline; at .88 a trace of its
    /// own colours stays visible.
    /// </summary>
    static readonly SKColorFilter locked = SKColorFilter.CreateBlendMode(Pal.Ink.Lip.A(.88f), SKBlendMode.SrcATop);
    const int Columns = 3;
    const float CardWidth = 320, CardHeight = 300, Top = 930;

    readonly Button[] cards = new Button[BladeArt.Skins.Length];
    SceneObject selectedKnife = null!;
    Button main = null!;
    Label name = null!;
    int selected;

    public static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        KnifeScene.AddSound(scene);
        scene.Behind.Add("wall").Show(new("blade shop wall", Wall, c => Frames.Window(c, Wall, 64, 18, Pal.Grape, () =>
        {
            c.Clear(Pal.Mix(Pal.Grape.Lip, Pal.Grape.Shadow, .3f));
            using var glow = Circle(540, 520, 300);
            Fill(c, glow, Pal.Grape.Light.A(.75f), 260);
        })));
        scene.Stage.Add("shop").Add<KnifeCH>();
        var bar = TopBar.Add(scene, "Blades", counter: Counter.Coins(() => KnifeCoinManager.Coins));
        // Home gives up its shortcut, and Escape goes to the back button, which returns to the
        // game.
        bar.Home.Shortcut = default;
        scene.Stage.IconButton("back", 226, 92, 54, Pal.Sky, Back, () => scene.Session.Load(KnifeScene.Play)).Shortcut = Key.Escape;
    }

    protected override void OnCreated()
    {
        selected = KnifeCharacterManager.SelectedIndex;
        selectedKnife = Object.Add("preview", 540, 500, o => o.Turn = 38);
        // The tip is the blade's origin. At scale 1.55 an offset of .78 lengths is about half the
        // blade, so the preview turns around its middle.
        selectedKnife.Add("blade", 0, -BladeArt.Length * .78f, o => o.Scale = new(1.55f)).Add<Sprite>();
        selectedKnife.TurnTo(46, 1.6f).Loop();
        name = Object.Title("", 540, 776, 68);
        for (int i = 0; i < cards.Length; i++)
        {
            // A for loop has a single i for all its rounds; without this copy every card would
            // select the index after the last.
            int skin = i;
            // Three cards of 320 with gaps of 20 fill 40 to 1040, the width of Wall. Card 4 is in
            // column 1, row 1, centred at 540, 1414.
            cards[i] = Object.Button(BladeArt.Skins[i].Name, 40 + CardWidth / 2 + i % Columns * (CardWidth + 20),
                Top + CardHeight / 2 + i / Columns * (CardHeight + 34), Box(0, 0, CardWidth, CardHeight), "", (_, _) => { }, () => SetSelectedKnife(skin));
        }
        main = Object.Pill(" ", 540, 1730, 640, 180, Pal.Fern, Press, size: 84, name: "main");
        // Comes last, because it writes to the preview, the name, the main button and every card.
        Refresh();
    }

    void SetSelectedKnife(int skin)
    {
        selected = skin;
        selectedKnife.Punch(.08f);
        Refresh();
    }

    /// <summary>Buys a locked one, throws an open one.</summary>
    void Press()
    {
        if (KnifeCharacterManager.IsUnlocked(selected)) SelectBtn(); else UnlockBtn();
    }

    /// <summary>
    /// Expects an open blade; Press checks that before it calls.
    /// </summary>
    public void SelectBtn()
    {
        KnifeCharacterManager.SelectedIndex = selected;
        Session.Load(KnifeScene.Play);
    }

    public void UnlockBtn()
    {
        // Unlock decides whether the purchase goes through; payable in Refresh only picks a
        // colour. After a purchase the player stays here, and the next press throws.
        if (!KnifeCharacterManager.Unlock(selected)) { main.Refuse(); return; }
        Session.Play(KnifeSounds.Unlock);
        Object.Cheer(new(540, 500), Pal.Honey, 18);
        selectedKnife.Punch(.2f, .4f);
        Refresh();
    }

    void Refresh()
    {
        var (title, price, _) = BladeArt.Skins[selected];
        bool open = KnifeCharacterManager.IsUnlocked(selected), payable = KnifeCoinManager.Coins >= price;
        var sprite = selectedKnife.Child("blade")!.Need<Sprite>();
        (sprite.Picture, sprite.Tint) = (BladeArt.Of(selected), open ? null : locked);
        name.Text = title;
        var hue = open ? Pal.Fern : payable ? Pal.Honey : Pal.Steel;
        // Holds what the face depends on: price and hue, where Pal.Fern also stands for open.
        main.Key = $"blade main {hue.Name} {price}";
        main.Face = (c, press) =>
        {
            Pill(c, open ? "Throw it!" : " ", Box(0, 0, 640, 180), hue, press, 84);
            if (open) return;
            float down = 22 * press;
            Coin(c, -96, down, 46);
            Title(c, $"{price}", 52, 2 + down, 92, SKColors.White, SKColors.White, Deep(hue));
        };
        main.Refresh();
        for (int i = 0; i < cards.Length; i++)
        {
            int skin = i;
            bool chosen = i == selected, has = KnifeCharacterManager.IsUnlocked(i);
            cards[i].Key = $"blade card {i} {chosen} {has}";
            cards[i].Face = (c, press) => PaintCard(c, skin, chosen, has, press);
            cards[i].Refresh();
        }
    }

    static void PaintCard(SKCanvas c, int skin, bool chosen, bool open, float press)
    {
        const float lip = 14;
        var (_, price, paint) = BladeArt.Skins[skin];
        using var card = Block(0, 0, CardWidth, CardHeight, 40);
        Toy(c, card, chosen ? Pal.Lagoon : Pal.Cream, lip, press);
        c.Translate(0, lip * press);
        // A locked card has a window 60 lower in height and 30 further up, which frees a strip at
        // the bottom for the price.
        using var window = Block(0, open ? 0 : -30, CardWidth - 36, CardHeight - (open ? 36 : 96), 30);
        Well(c, window, chosen ? Pal.Mix(Pal.Lagoon.Light, SKColors.White, .4f) : Pal.Mix(Pal.Cream.Lip, Pal.Cream.Body, .5f), 6);
        c.Save();
        c.Translate(0, open ? 0 : -30);
        c.RotateDegrees(42);
        c.Scale(open ? .68f : .56f);
        // Applied to the blade first, as canvas transforms work from the last to the first: it is
        // centred, then scaled, turned and moved into the window.
        c.Translate(0, -BladeArt.Length / 2);
        if (open) paint(c);
        else
        {
            using var dark = new SKPaint { ColorFilter = locked };
            // The blade gets a layer of its own, so the filter darkens it as a whole when Restore
            // lays it down, and leaves the window behind it alone.
            c.SaveLayer(dark);
            paint(c);
            c.Restore();
        }
        c.Restore();
        if (open) return;
        float wide = TextWidth($"{price}", 48);
        // Placed by the measured width, so the coin keeps the same gap to the number however many
        // digits it has.
        Coin(c, -wide / 2 - 8, 112, 25);
        Text(c, $"{price}", 28, 112, 48, Pal.Ink.Lip);
    }
}

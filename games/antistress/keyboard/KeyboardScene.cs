/*
 * Lays out the typing toy and joins its parts through one controller. Build makes the case and the
 * controller first, because the screen, Tess, the guest, the keys, the song and the style strip
 * are then stored in the controller or call back into it. The case gets its picture through Body
 * when the controller calls Case with a style index.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Keyboards;

/// <summary>A fat lit keyboard that only wants to be typed on; the player's own keys press the drawn ones.</summary>
public static class KeyboardScene
{
    const string Title = "Clicky Keys";
    /// <summary>
    /// Screen holds the two lines that TypedText shows, at y 240 + 56 = 296 and 296 + 96 = 392.
    /// </summary>
    static readonly SKRect Case = new(40, 190, 1040, 1546), Plate = new(56, 482, 1024, 1518), Screen = new(90, 240, 990, 446);

    public static GameRecord Record => ToyScene.Record(GameName.Keyboard, Title, Pal.Blueberry, KeyArt.Card, Build);

    static void Build(Scene scene) => ToyScene.Lay(scene, Title, new("Keyboard", "KeyboardLevel") { Unlock = "KeyBoard", Placement = null }, (toy, frame) =>
    {
        var body = toy.Add("case").Add<Sprite>();
        var controller = toy.Add(new KeyBoardController { Toy = frame, Case = style => body.Picture = Body(style) });
        toy.Add("screen", o =>
        {
            o.Add<Mask>(m => (m.Area, m.Radius) = (Screen, 38));
            controller.txt = o.Add<TypedText>(t => t.Area = Screen);
        });
        // Text starts at x 124 and wraps by 794, so Tess stands to its right.
        controller.Listener = Services.Tess.Add(toy, 900, 358, 58, Mood.Joy).Object.Add<KeyFan>();
        controller.Guest = toy.Add("guests", 934, 130).Add(new KeyGuest { Toy = frame });
        // Asked again at each paint, so the pale word follows the guest's Next.
        controller.txt.Offered = () => controller.Guest.Next;
        toy.Add("keys", o => { o.Order = 1; controller.Keys = o; });
        controller.Song = toy.Add("notes", o => o.Order = 50).Add<KeySong>();
        toy.Add("strip", o => controller.selectionBtn = o.Add(new ToyStrip
        {
            Toy = frame,
            Items = [.. KeyArt.TypingStyles.Select((k, i) => new Picture($"keyboard small {i}", Box(0, 0, 160, 140), c => { c.Scale(.72f); KeyArt.TypingCard(c, k); }))],
            Pressed = controller.KeyBoardSelection,
        }));
    });

    static Picture Body(int style) => new($"keyboard case {style}", Case, c =>
    {
        var s = KeyArt.TypingStyles[style];
        using (var body = Round(Case, 76)) Toy(c, body, s.Case, 30);
        using (var bezel = Round(new(72, 222, 1008, 462), 52)) Toy(c, bezel, Pal.Cream, 10, 0, false);
        // Area and radius match the mask on the text, so letters are cut off exactly at this edge.
        using (var screen = Round(Screen, 38)) Well(c, screen, Pal.Mix(Pal.Lagoon.Light, SKColors.White, .35f), 10);
        using var plate = Round(Plate, 50);
        Well(c, plate, Pal.Mix(s.Plate.Shadow, s.Plate.Lip, .25f), 12);
    });
}

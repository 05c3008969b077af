using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.Search;

/// <summary>One letter on the board. While the ribbon lies on it, it has the ribbon's light colour and sinks a little.</summary>
public sealed class LetterTile : Component
{
    const float Sink = 6, Shines = 2.5f;

    public int TileIndex { get; private set; }
    public char Letter { get; private set; }
    public bool Selected { get; private set; }
    public bool Found { get; set; }
    float home;
    public float Size { get; private set; }
    Sprite sprite = null!;

    public static LetterTile Add(SceneObject parent, Vector2 at, int index, char letter, float size)
    {
        LetterTile made = null!;
        parent.Add($"letter {letter}", at, o =>
        {
            made = o.Add<LetterTile>(t => (t.TileIndex, t.Letter, t.Size, t.home, t.sprite) = (index, letter, size, at.Y, o.Show(Look(letter, size, Pal.Cream))));
        });
        return made;
    }

    public static Picture Look(char letter, float size, Hue hue, bool held = false) => new($"letter {letter} {size:0.#} {hue.Name} {held}", Box(0, size * .05f, size, size * 1.1f),
        c => WordParts.Tile(c, 0, 0, size, letter.ToString(), held ? Pal.Cream with { Body = hue.Light, Lip = hue.Body } : hue));

    public void SetSelected(bool value, Hue hue = default)
    {
        if (Selected == value) return;
        Selected = value;
        sprite.Picture = Look(Letter, Size, value ? hue : Pal.Cream, value);
        Object.MoveYTo(value ? home + Sink : home, .07f);
    }

    /// <summary>A hint means this one: it shines for a while.</summary>
    public void Shine()
    {
        Object.Punch(.16f, .4f);
        Object.Parent!.Cheer(Object.Position, Pal.Honey, 8);
        sprite.Picture = Look(Letter, Size, Pal.Honey);
        Object.Rest(Shines).Then(() => { if (!Selected && !Found) sprite.Picture = Look(Letter, Size, Pal.Cream); });
    }

    /// <summary>It has its word's colour from now on.</summary>
    public void Colour(Hue hue) => sprite.Picture = Look(Letter, Size, hue);
}

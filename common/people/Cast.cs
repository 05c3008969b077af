namespace Tessarine.Common;

public enum Feel { Happy, Joy, Worried, Sad, Sleepy, Wow, Angry, Sly, Dizzy }
public enum Hair { Tuft, Tails, Beanie, Hood, Horns, Cap }

/// <summary>
/// What a figure wears. Change single hues with <c>with</c> for skins and extras: <c>Cast.Boy with { Top = Pal.Fern }</c>.
/// <paramref name="Sleeve"/> is the covered share of the arms, 1 with long trousers and gloves.
/// </summary>
public sealed record Dress(Hue Top, Hue Legs, Hue Shoes, Hue Head, Hair Style, Hue Skin, float Sleeve = .45f, float Wide = 1,
    Hue? Stripes = null, Hue? Scarf = null, bool Mask = false, bool Skirt = false)
{
    /// <summary>Another head altogether, such as a robot's: one picture a feeling, around the middle of the head (108 x 98).</summary>
    public Func<Feel, Picture>? OwnHead { get; init; }

    internal Hue Gloves => Sleeve < 1 || Style == Hair.Cap ? Skin : Scarf ?? (Stripes != null ? Pal.Honey : Skin);
}

/// <summary>The people of the collection: round heads, rubber limbs, the same moulded plastic as the pieces.</summary>
public static class Cast
{
    public static readonly Hue Peach = Skin("Peach", Pal.Mix(Pal.Cream.Body, Pal.Tangerine.Light, .5f), Pal.Mix(Pal.Wood.Body, Pal.Tangerine.Light, .35f));
    public static readonly Hue Hazel = Skin("Hazel", Pal.Mix(Pal.Wood.Body, Pal.Wood.Lip, .22f), Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .1f));
    static Hue Skin(string name, SKColor body, SKColor lip) => new(name, Pal.Mix(body, SKColors.White, .55f), body, lip, Pal.Wood.Shadow);
    static readonly Hue brown = new("Brown", Pal.Mix(Pal.Wood.Body, Pal.Wood.Lip, .3f), Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .3f), Pal.Wood.Shadow, Pal.Wood.Shadow);

    public static readonly Dress Boy = new(Pal.Sky, Pal.Blueberry, Pal.Cherry, brown, Hair.Tuft, Peach);
    public static readonly Dress Girl = new(Pal.Guava, Pal.Cream, Pal.Grape, Pal.Tangerine, Hair.Tails, Peach, Skirt: true);
    public static readonly Dress Thief = new(Pal.Cream, Pal.Ink, Pal.Ink, Pal.Grape, Hair.Beanie, Peach, 1, Stripes: Pal.Ink, Mask: true);
    public static readonly Dress Hero = new(Pal.Cherry, Pal.Cherry, Pal.Honey, Pal.Cherry, Hair.Hood, Peach, 1, Scarf: Pal.Honey, Mask: true);
    public static readonly Dress Enemy = new(Pal.Ink, Pal.Grape, Pal.Ink, Pal.Grape, Hair.Horns, Pal.Pear, .2f, 1.2f);
    public static readonly Dress Guard = new(Pal.Blueberry, Pal.Ink, Pal.Ink, Pal.Blueberry, Hair.Cap, Hazel, 1, 1.14f);

    /// <summary>A still figure, for pictures that are kept; what moves in a game is a <see cref="Puppet"/>.</summary>
    /// <param name="x">With y the ground between its feet.</param>
    /// <param name="left">Mirrored: it looks to the left.</param>
    public static void Draw(SKCanvas c, float x, float y, float height, Dress dress, Pose pose, Feel feel, bool left = false, bool ground = true)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(height / Figure.Height);
        Figure.Draw(c, static (c, p) => p.Paint(c), Costume.Of(dress), pose, feel, left: left, ground: ground);
        c.Restore();
    }

    /// <summary>The head alone, centre 0,0, 108 wide: for counters, maps and hub pictures.</summary>
    public static void Head(SKCanvas c, Dress dress, Feel feel, float look = 0) => Figure.Head(c, static (c, p) => p.Paint(c), Costume.Of(dress), feel, look);
}

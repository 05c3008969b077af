using static Tessarine.Games.Antistress.Soap.SoapArt;

namespace Tessarine.Games.Antistress.Soap;

/// <summary>Somebody is in the soap: a pale shade on the second layer, clearer on the third, and on the last one ready to jump out.</summary>
public sealed class HiddenFriend : Drawer
{
    static readonly string[] names =
    [
        "frog", "whale", "fish", "octopus", "crab", "seal", "bunny", "penguin", "panda", "elephant", "pig", "hedgehog", "bear", "dragon", "mushroom", "snail",
    ];
    static readonly float[] clear = [.3f, .62f, 1];
    const float Half = 160, Small = 70;
    /// <summary>The bar is seen at a slant; so much longer it looks right again.</summary>
    const float Longer = 1.28f;

    public required Soap Soap { get; set; }
    /// <summary>On the layer that is cut now, whose slices take it along; otherwise on the one below.</summary>
    public bool OnTop { get; set; }

    public static string Name(int soap) => names[soap % names.Length];
    public static Picture Freed(string name) => Catalogue.Picture(name, Small);
    public const float Larger = Half / Small;

    /// <summary>From 0,0 of the tray to a height above it, on the stage.</summary>
    static SKPoint Up(float height) => SoapScene.Place.Point(new(0, height, 0)) - SoapScene.Place.Point(Vector3.Zero);
    public static Vector2 Place(float height)
    {
        var at = SoapScene.Place.Point(new(0, height, 0));
        return new(at.X, at.Y);
    }

    static Picture Look(string name) => new($"soap hides {name}", Kit.Box(Place(0).X, Place(0).Y, 3 * Half, 3 * Half), c =>
    {
        SKPoint o = SoapScene.Place.Point(Vector3.Zero), u = SoapScene.Place.Point(Vector3.UnitX) - o, v = SoapScene.Place.Point(Vector3.UnitZ) - o;
        c.Concat(new SKMatrix(u.X, v.X * Longer, o.X, u.Y, v.Y * Longer, o.Y, 0, 0, 1));
        Catalogue.Draw(c, name, 0, 0, Half);
    });

    protected override void Paint(SKCanvas c)
    {
        int layer = Soap.Pass - (OnTop ? 1 : 0);
        if (layer < 0 || layer >= clear.Length || Soap.Friend == "") return;
        var up = Up(Soap.Height + (OnTop ? SoapLayer : 0));
        c.Save();
        c.Translate(up.X, up.Y);
        if (OnTop)
        {
            float end = Soap.Uncut;
            using var left = SoapScene.Place.Lay(Kit.Build(b => b.AddRect(new(-SoapW / 2, -SoapSlices * SoapSlice, SoapW / 2, end))), Vector3.Zero, Vector3.UnitX, Vector3.UnitZ);
            c.ClipPath(left, SKClipOperation.Intersect, true);
        }
        Session.Pictures.Draw(c, Look(Soap.Friend), 0, 0, clear[layer]);
        c.Restore();
    }
}

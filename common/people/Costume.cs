using System.Collections.Concurrent;
using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>The kept pictures that a dressed figure is put together from. Figures dressed alike share them.</summary>
sealed class Costume
{
    /// <summary>Light and lip are drawn this much finer than puppet units, since figures are shown up to twice their size.</summary>
    const float Fine = 2;
    const float Seam = 2.6f, Margin = 3;
    static readonly ConcurrentDictionary<Dress, Costume> all = [];
    static int made;

    public static Costume Of(Dress d) => all.GetOrAdd(d, static d => new(d));

    readonly string key = $"puppet {Interlocked.Increment(ref made)}";
    readonly Picture?[] faces = new Picture?[2 * Enum.GetValues<Feel>().Length], heads = new Picture?[2 * Enum.GetValues<Feel>().Length];
    public readonly Dress Dress;
    /// <summary>Around the middle of the head: what lies behind the face and what lies over it.</summary>
    public readonly Picture Skull;
    public readonly Picture? Hair;
    /// <summary>As it stands upright on the ground.</summary>
    public readonly Picture Trunk;
    /// <summary>Around their middles.</summary>
    public readonly Picture Hand, Shoe;

    Costume(Dress d)
    {
        Dress = d;
        Skull = Keep("skull", HeadArt.SkullArea(d.Style), c => HeadArt.Skull(c, d));
        Hair = d.Style == Common.Hair.Hood ? null : Keep("hair", HeadArt.HairArea(d.Style), c => HeadArt.Hair(c, d));
        Trunk = Keep("trunk", new(-46 * d.Wide, -118, 46 * d.Wide, -30), c => TrunkArt.Draw(c, d));
        Hand = Keep("hand", Box(0, 0, 25, 28), c => { using var p = Circle(0, 0, 12.5f); Part(c, p, d.Gloves, 3); });
        Shoe = Keep("shoe", Box(0, 0, 36, 24), c => { using var p = Block(0, 0, 36, 20, 10); Part(c, p, d.Shoes); });
    }

    public Picture Face(Feel feel, bool blinks)
    {
        int i = 2 * (int)feel + (blinks ? 1 : 0);
        return faces[i] ??= Dress.OwnHead?.Invoke(feel) ?? Keep($"{feel}{(blinks ? " blinks" : "")}", new(-47, -27, 47, 43), c => FaceArt.Draw(c, Dress, feel, blinks));
    }

    /// <summary>Skull, face and hair in one, as it looks straight ahead: one by one they cost nearly three times as much.</summary>
    public Picture Head(Feel feel, bool blinks)
    {
        int i = 2 * (int)feel + (blinks ? 1 : 0);
        if (heads[i] is { } head) return head;
        var face = Face(feel, blinks);
        return heads[i] = Keep($"head {feel}{(blinks ? " blinks" : "")}", SKRect.Union(Skull.Bounds, Hair?.Bounds ?? Skull.Bounds), c =>
        {
            Skull.Paint(c);
            face.Paint(c);
            Hair?.Paint(c);
        });
    }

    Picture Keep(string name, SKRect bounds, Action<SKCanvas> paint) => new($"{key} {name}", bounds, paint) { Margin = Margin };

    /// <summary>A moulded part; a soft dark seam parts it from what lies behind.</summary>
    public static void Part(SKCanvas c, SKPath p, Hue h, float lip = 4)
    {
        using var big = Scaled(p, Fine);
        c.Save();
        c.Scale(1 / Fine);
        Line(c, big, h.Shadow.A(.5f), Seam * Fine);
        Line(c, big, h.Shadow.A(.5f), Seam * Fine, lip * Fine);
        Toy(c, big, h, lip * Fine, 0, false);
        c.Restore();
    }
    public static void Part(SKCanvas c, string shape, Hue h, float lip = 4)
    {
        using var p = Svg(shape);
        Part(c, p, h, lip);
    }
}

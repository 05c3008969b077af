namespace Tessarine.Games.Antistress.Crocodile;

/// <summary>A member of the family: after each round another one comes up from the pond.</summary>
sealed record CrocKin(Hue Hide, Hue Plates)
{
    static readonly CrocKin[] family = [new(Pal.Fern, Pal.Pear), new(Pal.Sky, Pal.Lagoon), new(Pal.Grape, Pal.Guava),
        new(Pal.Tangerine, Pal.Honey), new(Pal.Lagoon, Pal.Blueberry), new(Pal.Pear, Pal.Tangerine)];

    public static CrocKin First => family[0];
    public static CrocKin Of(int round) => family[round % family.Length];

    public Hue Pale => Hide with { Body = Pal.Mix(Hide.Body, Hide.Light, .4f) };

    public Picture Paw(int side) => Look($"paw {side}", Kit.Box(540 + side * 350, 1760, 340, 400), (c, kin) => CrocArt.CrocPaw(c, kin, 540 + side * 350, 1826, side));
    public Picture Jaw => Look("jaw", new(60, 1000, 1020, 1720), CrocArt.Jaw);
    public Picture Head => Look("head", new(20, 400, 1060, 1200), CrocArt.Head);
    public Picture Mouth => Look("mouth", new(60, 640, 1020, 1560), CrocArt.Mouth);
    public Picture Snout => Look("snout", new(340, 540, 740, 760), CrocArt.Snout);
    public Picture Bulge => Look("bulge", Kit.Box(0, 0, 280, 280), CrocArt.Bulge);
    public Picture Lid => Look("lid", Kit.Box(0, -110, 310, 240), CrocArt.Lid);
    public Picture Grin(IReadOnlyList<bool> gone) => Look($"grin {string.Concat(gone.Select(g => g ? 1 : 0))}", new(60, 880, 1020, 1260), (c, kin) => CrocArt.Grin(c, kin, gone));

    /// <summary>While another one is played with.</summary>
    public void Prepare(PictureCache pictures)
    {
        foreach (var look in new[] { Paw(-1), Paw(1), Jaw, Head, Mouth, Snout, Bulge, Lid }) pictures.Prepare(look);
    }

    Picture Look(string part, SKRect area, Action<SKCanvas, CrocKin> paint) => new($"croc {part} {Hide.Name}", area, c => paint(c, this));
}

/// <summary>A round has ended since the player came in: the next one begins with a mouth that opens.</summary>
sealed class CrocRound { public bool Again; }

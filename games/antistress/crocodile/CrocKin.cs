namespace Tessarine.Games.Antistress.Crocodile;

/// <summary>A member of the family: after each round another one comes up from the pond.</summary>
sealed record CrocKin(Hue Hide, Hue Plates)
{
    static readonly CrocKin[] family = [new(Pal.Fern, Pal.Pear), new(Pal.Sky, Pal.Lagoon), new(Pal.Grape, Pal.Guava), new(Pal.Tangerine, Pal.Honey), new(Pal.Lagoon, Pal.Blueberry), new(Pal.Pear, Pal.Tangerine)];

    public static CrocKin First => family[0];
    public static CrocKin Of(int round) => family[round % family.Length];

    public Hue Pale => Hide with { Body = Pal.Mix(Hide.Body, Hide.Light, .4f) };

    /// <summary>A part of it, painted in its colours.</summary>
    public Picture Look(string part, SKRect area, Action<SKCanvas, CrocKin> paint) => new($"croc {part} {Hide.Name}", area, c => paint(c, this));
}

/// <summary>How many rounds have ended in this visit.</summary>
sealed class CrocRound { public int Played; }

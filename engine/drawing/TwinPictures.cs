namespace Tessarine.Engine;

/// <summary>Finds keys that are painted in two ways: only one of them would ever be seen.</summary>
sealed class TwinPictures
{
    /// <summary>Pictures of one key that are compared; many are made anew each time they are shown.</summary>
    const int Compared = 4;
    /// <summary>Pixels along the longer side: enough to tell a colour, a number or a shape from another.</summary>
    const float Size = 64;

    readonly Dictionary<(string Game, string Key), (List<Picture> Met, byte[]? Look)> all = [];

    public void Meet(string game, Picture p)
    {
        if (!all.TryGetValue((game, p.Key), out var known)) { all[(game, p.Key)] = ([p], null); return; }
        if (known.Met.Count >= Compared || known.Met.Exists(q => ReferenceEquals(p, q))) return;
        known.Met.Add(p);
        known.Look ??= Look(known.Met[0]);
        all[(game, p.Key)] = known;
        if (!known.Look.AsSpan().SequenceEqual(Look(p)))
            throw new InvalidOperationException($"The picture \"{p.Key}\" of {(game == "" ? "the hub" : game)} is painted in two ways: its key must name all that makes its look.");
    }

    static byte[] Look(Picture p)
    {
        using var image = p.Pixelate(Size / MathF.Max(p.Whole.Width, p.Whole.Height), trim: false).Image;
        using var pixels = image.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }
}

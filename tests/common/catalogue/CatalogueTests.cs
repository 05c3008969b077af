/*
 * Checks the picture catalogue for its pairs and, pixel by pixel, for the size of each drawing.
 * Check paints every name on a small bitmap of its own and counts solid pixels within and beyond
 * the permitted square. It gathers the faults of all pictures before it fails, so one run shows
 * everything that needs redrawing.
 */
using SkiaSharp;
using Tessarine.Common;

namespace Tessarine.Tests.Common;

public class CatalogueTests
{
    /// <summary>Half the height at which a picture must still be readable.</summary>
    const int R = 30, Room = 40;
    /// <summary>Lip and seam may reach a little further.</summary>
    const float Over = 1.12f, Least = .5f;

    [Fact]
    public void EveryPictureIsThereOnceAndBelongsToAnother()
    {
        // two of one name would not even load
        Assert.True(Catalogue.All.Count >= 200);
        // Partners point at each other, so with the next check the names fall into pairs.
        Assert.All(Catalogue.All, name => Assert.Equal(name, Catalogue.Partner(Catalogue.Partner(name))));
        Assert.All(Catalogue.All, name => Assert.NotEqual(name, Catalogue.Partner(name)));
        Assert.All(Catalogue.Tiles, name => Assert.Contains(name, Catalogue.All));
    }

    [Fact]
    public void EveryPictureFillsItsSpaceAndStaysInIt() => Check(Catalogue.All, (c, name) => Catalogue.Draw(c, name, Room, Room, R));

    [Fact]
    public void EveryHeadTakesAFace() =>
        Check(Catalogue.Bodies.Keys, (c, name) => Sketch.Paint(c, Catalogue.Bodies[name] + "; face happy", Room, Room, R / 50f));

    static void Check(IEnumerable<string> names, Action<SKCanvas, string> draw)
    {
        List<string> faults = [];
        foreach (string name in names)
        {
            using var picture = new SKBitmap(2 * Room, 2 * Room);
            // The canvas is disposed before the pixels are read.
            using (var canvas = new SKCanvas(picture)) draw(canvas, name);
            int inside = 0, outside = 0;
            for (int x = 0; x < 2 * Room; x++)
                for (int y = 0; y < 2 * Room; y++)
                {
                    // Faint pixels, as at smoothed edges, count neither way.
                    if (picture.GetPixel(x, y).Alpha < 128) continue;
                    // The larger of the two distances is taken, so the space is a square and
                    // corners may be filled.
                    if (Math.Max(Math.Abs(x - Room), Math.Abs(y - Room)) > R * Over) outside++; else inside++;
                }
            if (outside > 0) faults.Add($"{name} reaches beyond its space by {outside} pixels");
            if (inside < R * R * Least) faults.Add($"{name} is too thin: {inside} pixels");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}

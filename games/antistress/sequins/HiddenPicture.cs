namespace Tessarine.Games.Antistress.Sequins;

/// <summary>What lies on the other side of the sequins: a picture that appears bit by bit under the brush.</summary>
static class HiddenPicture
{
    /// <summary>The colours that the back of a sequin can have.</summary>
    public static readonly Hue[] Hues = [Pal.Honey, Pal.Cherry, Pal.Tangerine, Pal.Fern, Pal.Sky, Pal.Blueberry, Pal.Guava, Pal.Lagoon, Pal.Cream, Pal.Ink];
    /// <summary>Drawn things are lit: what is a little lighter or deeper still has its hue. Pear passes for fern.</summary>
    static readonly (SKColor Tone, byte Hue)[] tones =
    [
        .. Hues.SelectMany((h, i) => new[] { h.Body, Pal.Mix(h.Body, h.Light, .4f), Pal.Mix(h.Body, h.Lip, .5f) }.Select(tone => (tone, (byte)i))),
        (Pal.Pear.Body, (byte)Array.IndexOf(Hues, Pal.Fern)),
    ];

    /// <summary>Simple shapes in few colours, each on a ground from which it stands out; whether both halves are alike.</summary>
    static readonly (string Name, Hue Ground, bool Even)[] all =
    [
        ("frog", Pal.Honey, true), ("duck", Pal.Sky, false), ("heart", Pal.Honey, true), ("panda", Pal.Fern, true), ("apple", Pal.Sky, false), ("fox", Pal.Sky, true),
        ("sun", Pal.Sky, true), ("mushroom", Pal.Sky, true), ("penguin", Pal.Sky, true), ("chick", Pal.Sky, true), ("fish", Pal.Sky, false), ("pig", Pal.Fern, true),
        ("rocket", Pal.Honey, false), ("lion", Pal.Sky, true), ("bunny", Pal.Honey, true), ("icecream", Pal.Sky, false), ("hen", Pal.Sky, true), ("butterfly", Pal.Honey, true),
        ("strawberry", Pal.Honey, false), ("octopus", Pal.Honey, true), ("crab", Pal.Honey, true), ("rainbow", Pal.Sky, true), ("snowman", Pal.Sky, true), ("cupcake", Pal.Sky, false),
    ];

    /// <summary>Half the picture's width and height; the field is higher than wide.</summary>
    const float Half = 440, Higher = 1.22f, Shrink = 4;
    const int Width = 1080 / (int)Shrink, Height = 1920 / (int)Shrink;
    /// <summary>A sequin takes the hue that most of these places round its middle have: a mean would be a colour that is nowhere in the picture.</summary>
    const int Reach = 18, Apart = 6;

    /// <summary>So many dark sequins side by side can be an eye.</summary>
    const int LeastEye = 2, MostEye = 7;
    /// <summary>Eyes are no farther above or below the middle.</summary>
    const float EyeLevel = 260;
    /// <summary>Sequins nearer than this touch each other. An eye of an even picture is farther than that from its middle.</summary>
    const float Neighbour = 60;

    /// <summary>The number of the hue behind each place, and which of them are covered with another hue when the eyes close.</summary>
    public static (byte[] Hues, IReadOnlyList<(int Place, byte Lid)> Lids) Behind(int picture, IReadOnlyList<Vector2> places, Vector2 middle)
    {
        var (name, ground, even) = all[(int)((uint)picture % all.Length)];
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888));
        surface.Canvas.Clear(ground.Body);
        surface.Canvas.Scale(1 / Shrink);
        surface.Canvas.Translate(middle.X, middle.Y);
        surface.Canvas.Scale(1, Higher);
        // in the middle, by whole sequins: a beak would end at the cushion's edge
        using var outline = Catalogue.Outline(name);
        float aside = even ? 0 : SequinArt.SequinX * MathF.Round(outline.Bounds.MidX * Half / 50 / SequinArt.SequinX);
        Catalogue.Draw(surface.Canvas, name, -aside, 0, Half);
        using var image = surface.Snapshot();
        using var pixels = SKBitmap.FromImage(image);
        byte[] behind = [.. places.Select(p =>
        {
            // so coarse a face squints unless its halves are alike
            float x = even ? middle.X + MathF.Abs(p.X - middle.X) : p.X;
            Span<int> votes = stackalloc int[Hues.Length];
            for (int dy = -Reach; dy <= Reach; dy += Apart)
                for (int dx = -Reach; dx <= Reach; dx += Apart)
                    votes[Nearest(pixels.GetPixel(Math.Clamp((int)((x + dx) / Shrink), 0, Width - 1), Math.Clamp((int)((p.Y + dy) / Shrink), 0, Height - 1)))]++;
            byte most = 0;
            for (byte i = 1; i < votes.Length; i++) if (votes[i] > votes[most]) most = i;
            return most;
        })];
        behind = Clean(behind, places, (byte)Array.IndexOf(Hues, ground));
        return (behind, RoundEyes(behind, places, middle, even));
    }

    /// <summary>
    /// In rows that are set off against each other every other eye would slant and look angry: each becomes an upright
    /// lozenge of four. Gives the upper and the lower sequin of the eyes: ears and nostrils are farther from the middle.
    /// </summary>
    static IReadOnlyList<(int, byte)> RoundEyes(byte[] behind, IReadOnlyList<Vector2> places, Vector2 middle, bool even)
    {
        byte ink = (byte)Array.IndexOf(Hues, Pal.Ink);
        List<(int Place, byte Lid, float Y)> lids = [];
        HashSet<int> left = [.. Enumerable.Range(0, behind.Length).Where(i => behind[i] == ink)];
        while (left.Count > 0)
        {
            List<int> eye = [left.First()];
            left.Remove(eye[0]);
            for (int k = 0; k < eye.Count; k++) foreach (int i in Near(places[eye[k]])) if (left.Remove(i)) eye.Add(i);
            Vector2 heart = new(eye.Average(i => places[i].X), eye.Average(i => places[i].Y));
            if (eye.Count is < LeastEye or > MostEye || even && MathF.Abs(heart.X - middle.X) < Neighbour) continue;
            byte skin = eye.SelectMany(i => Near(places[i])).Where(i => behind[i] != ink).GroupBy(i => behind[i]).MaxBy(g => g.Count())!.Key;
            // both eyes lean to the middle in the same way
            float aside = even && heart.X > middle.X ? -.1f : .1f;
            int top = Enumerable.Range(0, behind.Length).MinBy(i => Vector2.DistanceSquared(places[i] + new Vector2(aside, SequinArt.SequinY), heart));
            foreach (int i in eye) behind[i] = skin;
            var centre = places[top] + new Vector2(0, SequinArt.SequinY);
            foreach (int i in Near(centre)) if (Vector2.Distance(places[i], centre) < SequinArt.SequinX)
            {
                behind[i] = ink;
                if (places[i].Y != centre.Y) lids.Add((i, skin, centre.Y));
            }
        }
        if (lids.Count == 0) return [];
        float level = lids.MinBy(l => MathF.Abs(l.Y - middle.Y)).Y;
        return MathF.Abs(level - middle.Y) > EyeLevel ? [] : [.. lids.Where(l => MathF.Abs(l.Y - level) < 1).Select(l => (l.Place, l.Lid))];

        IEnumerable<int> Near(Vector2 at) => Enumerable.Range(0, places.Count).Where(i => Vector2.DistanceSquared(places[i], at) < Neighbour * Neighbour);
    }

    /// <summary>Outlines and the light along an edge are too fine for sequins: what is left of them takes the hue beside it.</summary>
    static byte[] Clean(byte[] behind, IReadOnlyList<Vector2> places, byte ground)
    {
        const int fine = 2;
        byte ink = (byte)Array.IndexOf(Hues, Pal.Ink), cream = (byte)Array.IndexOf(Hues, Pal.Cream);
        return [.. behind.Select((hue, i) =>
        {
            if (hue == ground || hue != ink && hue != cream) return hue;
            byte[] beside = [.. behind.Where((_, k) => k != i && Vector2.DistanceSquared(places[k], places[i]) < Neighbour * Neighbour)];
            int alike = beside.Count(h => h == hue);
            bool isSpeck = beside.Contains(ground) ? alike <= fine : alike == 0 && hue == ink;
            return isSpeck ? beside.Where(h => h != ground).GroupBy(h => h).OrderByDescending(g => g.Count()).FirstOrDefault()?.Key ?? ground : hue;
        })];
    }

    static byte Nearest(SKColor c)
    {
        var best = tones[0];
        foreach (var t in tones) if (Far(t.Tone, c) < Far(best.Tone, c)) best = t;
        return best.Hue;
        static int Far(SKColor a, SKColor b) => (a.Red - b.Red) * (a.Red - b.Red) + (a.Green - b.Green) * (a.Green - b.Green) + (a.Blue - b.Blue) * (a.Blue - b.Blue);
    }
}

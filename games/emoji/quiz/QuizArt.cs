/*
 * Paints the still pictures of the quiz and gives the places that MiniGame1 and QuizFigure lay
 * their objects on. Question paints from back to front: the paper, then the scene and the figure's
 * shade clipped to a rounded window, then the window's edge and the thought bubble. Ground paints
 * a scene as it is in trouble, and Solved picks a friendlier ground and adds light. FigureOf and
 * Seats are pictures of their own, laid over the sheet. Curve and Ink give a pen line its points
 * and its coats of colour. One set of stage coordinates serves all but the seats and figures,
 * which are drawn round their own centre.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Quiz;

/// <summary>The sheet of paper with its question: ground, figure, thought bubble, and the pen's lines.</summary>
static class QuizArt
{
    public static readonly SKRect Paper = new(30, 190, 1050, 1690), View = new(62, 222, 1018, 1060);
    /// <summary>
    /// Both are centres. The shade under the figure and the two drops of the bubble are written as
    /// plain numbers, so they have to be moved by hand along with these.
    /// </summary>
    public static readonly Vector2 Figure = new(300, 726), Box = new(752, 492);
    /// <summary>
    /// QuizFigure multiplies a thing's place by the same FigureScale, which keeps worn things where
    /// they belong on the body.
    /// </summary>
    public const float FigureScale = 4.4f, BoxSize = 284;
    /// <summary>The whole bubble takes a line.</summary>
    public static readonly SKRect Bubble = new(510, 236, 1010, 760);

    /// <param name="solved">The sun has come out, and light falls on the figure.</param>
    public static Picture Question(string scene, bool solved = false) => new($"quiz paper {scene} {solved}", Paper, c =>
    {
        using (var paper = Round(Paper, 76)) Toy(c, paper, Pal.Cream, 20);
        // QuizFigure masks itself with this area and the same radius of 52; change both together,
        // or the figure's corners no longer match the window's.
        using var view = Round(View, 52);
        c.Save();
        // Hills and stripes run past the window on purpose, and this clip trims them. It is lifted
        // before the edge and the bubble are painted.
        c.ClipPath(view, SKClipOperation.Intersect, true);
        if (solved) Solved(c, view, scene); else Ground(c, view, scene);
        // Just under the feet: Figure.Y 726 + Feet 210 = 936, and the shade lies at 950.
        using (var shade = Oval(300, 950, 190, 26)) Fill(c, shade, Pal.Ink.Body.A(.3f), 26);
        c.Restore();
        Bevel(c, view, 10, Pal.Blueberry.Lip.A(.5f), SKColors.White.A(.4f));
        Thought(c);
    });

    /// <summary>Where the chosen things lie in the box.</summary>
    public static Vector2 Seat(int i) => new(i == 0 ? -66 : 66, 74);
    /// <summary>
    /// Measured from the middle of the box, as MiniGame1 hangs it there. Centres 132 apart with a
    /// radius of 58 leave a gap of 16.
    /// </summary>
    public static Picture Seats { get; } = new("quiz seats", Kit.Box(0, 74, 290, 150), c =>
    {
        for (int i = 0; i < 2; i++)
        {
            using var seat = Circle(Seat(i).X, Seat(i).Y, 58);
            Well(c, seat, Pal.Mix(Pal.Honey.Light, Pal.Honey.Body, .55f), 8);
        }
    });

    /// <summary>
    /// The box spans 610 to 894 across and 350 to 634 down, within Bubble, the area that InBubble
    /// tests. A moved cloud needs a moved Bubble.
    /// </summary>
    static void Thought(SKCanvas c)
    {
        foreach (var (x, y, r) in new[] { (474f, 500f, 16f), (508f, 462f, 24f) })
        {
            using var drop = Circle(x, y, r);
            Toy(c, drop, Pal.Cream, 6);
        }
        using (var cloud = Shapes.Outline("o 598 420 90 & o 690 334 96 & o 826 332 98 & o 912 430 88 & o 910 576 90 & o 798 656 94 & o 660 650 94 & o 590 550 84 & b 755 500 300 300 40")) Toy(c,
            cloud, Pal.Cream, 16);
        using (var glow = Block(Box.X, Box.Y, BoxSize + 22, BoxSize + 22, 70)) Fill(c, glow, Pal.Honey.Body.A(.8f), 30);
        using var box = Block(Box.X, Box.Y, BoxSize, BoxSize, 60);
        Well(c, box, Pal.Honey.Light, 12);
    }

    /// <summary>
    /// The name holds key and scale but not the text, so different texts need different keys.
    /// MiniGame1 builds them from the place and a word.
    /// </summary>
    public static Picture FigureOf(string key, string text, float scale) =>
        new($"quiz {key} {scale}", Kit.Box(0, 0, 126 * scale, 126 * scale), c => Drawing.Paint(c, text, 0, 0, scale)) { Margin = 10 };

    // ------------------------------------------------------------------ grounds

    static void Solved(SKCanvas c, SKPath view, string scene)
    {
        // Scenes not named here keep their own ground, night included, which only gets fainter
        // rays below.
        Ground(c, view, scene switch { "rain" or "dusk" => "meadow", "snow" => "sunny snow", _ => scene });
        if (scene == "rain")
        {
            SKColor[] bow = [Pal.Cherry.Body, Pal.Tangerine.Body, Pal.Honey.Body, Pal.Fern.Body, Pal.Blueberry.Light];
            // Radii go 776, 750, 724, 698, 672. A width of 27 on steps of 26 lets neighbours
            // overlap by 1, so no sky shows between the bands.
            for (int i = 0; i < bow.Length; i++) { using var arc = Circle(570, 1030, 776 - 26 * i); Line(c, arc, bow[i].A(.8f), 27); }
        }
        else if (scene is not ("desert" or "night" or "room" or "table")) Catalogue.Draw(c, "sun", 166, 336, 84);
        BoardParts.Rays(c, Figure.X, Figure.Y, 120, 1000, Pal.Honey.Light.A(scene == "night" ? .1f : .34f));
    }

    /// <summary>
    /// Any name without a case becomes the room, with no error. A new scene that is indoors or has
    /// its own sun or moon must also be listed in Solved, or a sun is added.
    /// </summary>
    static void Ground(SKCanvas c, SKPath view, string scene)
    {
        void Sky(params SKColor[] colours) => Grade(c, view, colours);
        void Hill(string way, SKColor top, SKColor bottom) { using var hill = Svg(way); Grade(c, hill, top, bottom); }
        // Shared outlines keep the hills in place when rain, dusk or snow gives way to its solved
        // ground inside Brighten's growing circle.
        const string far = "M0 900 Q240 760 520 860 T1080 800 L1080 1100 L0 1100 Z", near = "M0 960 Q300 880 620 950 T1080 930 L1080 1100 L0 1100 Z";
        // A fixed seed puts flakes and drops in the same places at each painting. One more call to
        // Next shifts all that come after it.
        var rnd = new Random(3);
        switch (scene)
        {
            case "snow" or "sunny snow":
                bool snows = scene == "snow";
                Sky(snows ? Pal.Mix(Pal.Blueberry.Body, Pal.Sky.Body, .3f) : Pal.Sky.Body, snows ? Pal.Sky.Body : Pal.Sky.Light, snows ? Pal.Sky.Light : Pal.Honey.Light);
                Hill(far, Pal.Mix(Pal.Sky.Light, SKColors.White, .35f), Pal.Sky.Light);
                // Painted between the hills, so that the near one hides the foot of the right
                // tree.
                foreach (var (x, y, s) in new[] { (130f, 740f, 1.9f), (962f, 876f, 2.5f) })
                    Sketch.Paint(c, "cocoa b 0 44 12 16 3; fern p 7 0 -2 36 40 -36 40; fern p 7 0 -26 29 16 -29 16; fern p 7 0 -50 22 -6 -22 -6; snow M0 -50 L11 -28 Q5 -24 0 -29 Q-5 -24 -11 -28 Z", x, y, s);
                Hill(near, SKColors.White, Pal.Mix(Pal.Sky.Light, SKColors.White, .4f));
                // A loose grid of seven columns, each flake shifted by less than a step: i = 9 is
                // column 2, row 1, so x is 370 to 479 and y 370 to 469.
                for (int i = 0; snows && i < 34; i++) Dot(80 + i % 7 * 145 + rnd.Next(110), 240 + i / 7 * 130 + rnd.Next(100), 5 + rnd.Next(7), SKColors.White.A(.85f));
                break;
            case "rain":
                Sky(Pal.Mix(Pal.Steel.Lip, Pal.Steel.Shadow, .45f), Pal.Steel.Lip, Pal.Steel.Body);
                Hill(far, Pal.Mix(Pal.Fern.Lip, Pal.Steel.Lip, .6f), Pal.Mix(Pal.Fern.Lip, Pal.Steel.Lip, .4f));
                Hill(near, Pal.Mix(Pal.Fern.Body, Pal.Steel.Lip, .45f), Pal.Fern.Lip);
                for (int i = 0; i < 40; i++)
                {
                    float x = 70 + i % 8 * 124 + rnd.Next(90), y = 240 + i / 8 * 150 + rnd.Next(110);
                    using var drop = Svg(FormattableString.Invariant($"M{x} {y} l-12 42"));
                    Line(c, drop, Pal.Sky.Light.A(.7f), 7);
                }
                break;
            case "desert" or "beach":
                Sky(Pal.Sky.Body, Pal.Sky.Light, scene == "desert" ? Pal.Honey.Light : SKColors.White);
                if (scene == "desert") Dot(170, 350, 84, Pal.Honey.Body, Pal.Honey.Light.A(.5f));
                else Hill("M0 780 L1080 780 L1080 1100 L0 1100 Z", Pal.Lagoon.Body, Pal.Lagoon.Light);
                if (scene == "desert") { Hill(far, Pal.Mix(Pal.Honey.Light, Pal.Tangerine.Light, .5f), Pal.Honey.Body); Catalogue.Draw(c, "cactus", 940, 900, 110); }
                Hill(near, Pal.Honey.Light, Pal.Mix(Pal.Honey.Light, Pal.Wood.Light, .6f));
                break;
            case "meadow":
                Sky(Pal.Sky.Body, Pal.Sky.Light);
                Hill(far, Pal.Mix(Pal.Fern.Light, Pal.Sky.Light, .4f), Pal.Fern.Light);
                Hill(near, Pal.Pear.Body, Pal.Fern.Body);
                for (int i = 0; i < 9; i++) Dot(90 + i * 112, 985 + i * 37 % 50, 9, i % 2 == 0 ? SKColors.White : Pal.Honey.Body);
                break;
            case "dusk":
                Sky(Pal.Mix(Pal.Grape.Lip, Pal.Steel.Lip, .5f), Pal.Mix(Pal.Grape.Light, Pal.Steel.Body, .5f), Pal.Mix(Pal.Steel.Body, Pal.Tangerine.Light, .3f));
                Hill(far, Pal.Mix(Pal.Steel.Lip, Pal.Fern.Lip, .35f), Pal.Steel.Lip);
                Hill(near, Pal.Mix(Pal.Wood.Body, Pal.Steel.Lip, .35f), Pal.Wood.Lip);
                break;
            case "night":
                Sky(Pal.Ink.Lip, Pal.Ink.Body, Pal.Mix(Pal.Ink.Light, Pal.Grape.Body, .4f));
                Catalogue.Draw(c, "moon", 170, 350, 84);
                // Scattered by remainders instead of chance: i = 6 gives 1002 % 900 = 102, so x =
                // 192, and 426 % 420 = 6, so y = 256.
                for (int i = 0; i < 16; i++) Dot(90 + i * 167 % 900, 250 + i * 71 % 420, 4 + i % 3 * 2, Pal.Honey.Light);
                Hill(near, Pal.Mix(Pal.Ink.Light, Pal.Fern.Lip, .5f), Pal.Ink.Body);
                break;
            case "table":
                Sky(Pal.Mix(Pal.Cherry.Light, SKColors.White, .35f), Pal.Cherry.Light);
                for (int i = 0; i < 14; i++)
                {
                    using var stripe = Block(60 + i * 76, 640, 38, 900, 0);
                    Fill(c, stripe, SKColors.White.A(.45f));
                }
                break;
            default:
                Sky(Pal.Mix(Pal.Lagoon.Light, SKColors.White, .35f), Pal.Lagoon.Light);
                for (int i = 0; i < 8; i++)
                {
                    using var stripe = Block(110 + i * 126, 560, 52, 760, 0);
                    Fill(c, stripe, SKColors.White.A(.3f));
                }
                using (var floor = Block(540, 990, 1100, 170, 0)) Grade(c, floor, Pal.Wood.Light, Pal.Wood.Body);
                // Comes last to cover the seam where the floor begins, at 905, over the stripes
                // that run on to 940.
                using (var skirting = Block(540, 900, 1100, 22, 0)) Fill(c, skirting, SKColors.White);
                break;
        }

        void Dot(float x, float y, float r, SKColor colour, SKColor halo = default)
        {
            // The default halo has alpha 0 and is skipped; a real one goes beneath the dot.
            if (halo.Alpha > 0) { using var wide = Circle(x, y, r * 1.5f); Fill(c, wide, halo, r * .4f); }
            using var dot = Circle(x, y, r);
            Fill(c, dot, colour);
        }
    }

    // ------------------------------------------------------------------ lines

    /// <summary>A gentle S, never quite straight.</summary>
    public static Vector2[] Curve(Vector2 a, Vector2 b, float bow)
    {
        var way = b - a;
        // Square to the way and bow long. Ends closer than 1 get no bend, which also avoids
        // dividing by zero.
        var aside = way.Length() < 1 ? default : new Vector2(-way.Y, way.X) / way.Length() * bow;
        // Pulling to opposite sides makes the S: from (0, 0) to (100, 0) with bow 10, p is (30,
        // 10) and q is (70, -6).
        Vector2 p = a + way * .3f + aside, q = a + way * .7f - aside * .6f;
        // A cubic Bézier curve in 25 points; t is exactly 0 and 1 at the ends, so the line starts
        // on a and stops on b.
        return [.. Enumerable.Range(0, 25).Select(i => { float t = i / 24f, u = 1 - t; return u * u * u * a + 3 * u * u * t * p + 3 * u * t * t * q + t * t * t * b; })];
    }

    public static Coat[] Ink(Hue h) =>
        [new(Pal.Ink.Shadow.A(.22f)) { Down = .45f }, new(Deep(h), 1.2f) { Down = .1f }, new(h.Lip) { Down = .2f }, new(h.Body), new(SKColors.White.A(.5f), .17f) { Down = -.2f }];
}

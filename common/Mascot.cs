using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>Tess and the name of the program, painted as everything else: `Kit.Tess`, `Kit.Logo`.</summary>
public static class Mascot
{
    extension(Kit)
    {
        /// <summary>Tess, the mascot: a tangerine-coloured tile with a leaf. <paramref name="r"/> is half her width.</summary>
        public static void Tess(SKCanvas c, float x, float y, float r, Mood mood, float turn = 0, bool blink = false)
        {
            c.Save();
            c.RotateDegrees(turn, x, y);
            using var body = Block(x, y, r * 2, r * 1.9f, r * .66f);
            Toy(c, body, Pal.Tangerine, r * .17f);
            using var gloss = Block(x - r * .34f, y - r * .7f, r * .66f, r * .16f, r * .08f);
            Fill(c, gloss, SKColors.White.A(.6f));
            using var stalk = Svg("M0 -.92 Q-.02 -1.1 .08 -1.2", x, y, r);
            Line(c, stalk, Pal.Fern.Lip, r * .13f);
            Leaf(c, x + r * .06f, y - r * 1.12f, r * .56f, -4, r * .06f);
            Face(c, x, y + r * .1f, r * .86f, mood, blink: blink);
            c.Restore();
        }

        /// <summary>The name as a logo, its left edge at x. The dot of the i is Tess's leafed tile.</summary>
        public static void Logo(SKCanvas c, float x, float y, float size)
        {
            string[] name = ["T", "e", "s", "s", "a", "r", "\u0131", "n", "e"];
            float[] hop = [0, -.03f, .03f, -.025f, .025f, -.03f, .02f, -.02f, .02f], lean = [-5, 4, -3, 4, -4, 3, 0, -3, 5];
            float dotX = 0, foot = y + size * HalfCapital, dotY = foot - size * .755f, r = size * .14f;
            using var letters = Build(b =>
            {
                for (int i = 0; i < name.Length; i++)
                {
                    using var glyph = TextPath(name[i], size, 0);
                    float width = TextWidth(name[i], size), middle = x + width / 2, at = foot + hop[i] * size;
                    using var letter = Turned(Moved(glyph, x, at), lean[i], middle, at - size * .3f);
                    b.AddPath(letter);
                    if (name[i] == "\u0131") dotX = middle;
                    // the e stands under the arm of the T
                    x += width + size * (i == 0 ? -.035f : .05f);
                }
            });
            Title(c, letters, size, SKColors.White, Pal.Mix(Pal.Honey.Light, Pal.Honey.Body, .45f), Pal.Ink.Lip, .24f, .1f);
            using var rim = Turned(Block(dotX, dotY, r * 2.9f, r * 2.9f, r), 12, dotX, dotY);
            Fill(c, rim, Pal.Ink.Lip);
            using var tile = Turned(Block(dotX, dotY, r * 2, r * 2, r * .66f), 12, dotX, dotY);
            Toy(c, tile, Pal.Tangerine, r * .22f, 0, false);
            float leafX = dotX + r * .1f, leafY = dotY - r * 1.1f;
            using var outline = Svg(LeafShape, leafX, leafY, r * 1.25f);
            Line(c, outline, Pal.Ink.Lip, r * .8f);
            Leaf(c, leafX, leafY, r * 1.25f, 0, r * .1f);
        }
    }
}

using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words;

/// <summary>What the two word games share: letter tiles, the plate with the word under way, the ruby.</summary>
static class WordParts
{
    /// <summary>Who has found nothing for so many seconds is reminded of the help that there is.</summary>
    public const float Patience = 30;

    /// <summary>A letter on a moulded tile. Cream tiles carry Ink letters, coloured ones white letters with outline.</summary>
    public static void Tile(SKCanvas c, float x, float y, float s, string letter, Hue h, float lift = 0, float turn = 0)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        using var p = Block(0, 0, s, s * .97f, s * .27f);
        if (lift > 0) Shadow(c, p, lift, lift * .8f, Pal.Ink.Shadow.A(.4f));
        Toy(c, p, h, s * .1f, 0, lift == 0);
        if (h.Name == "Cream") Text(c, letter, 0, 0, s * .62f, Pal.Ink.Lip, plump: .07f);
        else Title(c, letter, 0, 0, s * .64f, SKColors.White, Pal.Mix(SKColors.White, h.Light, .25f), Deep(h), rim: .18f, lip: .05f);
        c.Restore();
    }

    /// <summary>The word under way, on a plate as wide as the word. Returns half its width.</summary>
    public static float Plate(SKCanvas c, string word, float x, float y, float size, Hue h)
    {
        float w = TextWidth(word, size, .045f) + size * 1.1f;
        using var p = Block(x, y, w, size * 1.42f, size * .52f);
        Toy(c, p, h, size * .16f);
        using var gloss = Block(x, y - size * .54f, w - size * .9f, size * .1f, size * .05f);
        Fill(c, gloss, SKColors.White.A(.35f));
        Title(c, word, x, y + 2, size, SKColors.White, Pal.Mix(SKColors.White, h.Light, .3f), Deep(h), rim: .2f, lip: .05f);
        return w / 2;
    }

    public static void Ruby(SKCanvas c, float x, float y, float r)
    {
        (float X, float Y)[] o = [(x - r * .56f, y - r * .78f), (x + r * .56f, y - r * .78f), (x + r, y - r * .22f), (x, y + r * .92f), (x - r, y - r * .22f)];
        using var p = Poly(r * .16f, o);
        Line(c, p, Deep(Pal.Cherry), r * .24f);
        Toy(c, p, Pal.Cherry, r * .1f, 0, false);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        using var crown = Poly(2, (x - r, y - r * .2f), (x - r * .42f, y - r * .2f), (x - r * .26f, y - r * .9f), (x - r * .7f, y - r * .9f));
        Fill(c, crown, Pal.Cherry.Light);
        using var table = Poly(2, (x - r * .42f, y - r * .2f), (x + r * .42f, y - r * .2f), (x + r * .24f, y - r * .9f), (x - r * .24f, y - r * .9f));
        Fill(c, table, Pal.Mix(Pal.Cherry.Light, SKColors.White, .55f));
        using var heart = Poly(2, (x - r * .42f, y - r * .2f), (x + r * .42f, y - r * .2f), (x, y + r));
        Fill(c, heart, Pal.Mix(Pal.Cherry.Body, Pal.Cherry.Light, .5f));
        using var side = Poly(2, (x + r * .42f, y - r * .2f), (x + r * 1.1f, y - r * .2f), (x, y + r));
        Fill(c, side, Pal.Mix(Pal.Cherry.Body, Pal.Cherry.Lip, .55f));
        c.Restore();
    }
}

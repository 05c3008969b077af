using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>One piece of a broken picture, and where its middle lay in the whole.</summary>
public readonly record struct Shard(Picture Picture, Vector2 At);

/// <summary>Breaks whatever can be shown into pieces that fit together.</summary>
public static class Breaking
{
    /// <summary>Pieces fly this fast from the middle, and a little up (stage units a second).</summary>
    const float Speed = 520, Up = 260, Spin = 320, Life = .8f;
    /// <summary>Room for the lip of a piece, as a share of its size.</summary>
    const float Rim = .12f;

    /// <summary>Drops what is half clear: the shadow of the whole doesn't fly along.</summary>
    static readonly SKColorFilter noShadow = SKColorFilter.CreateColorMatrix([1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 2, -1]);

    /// <summary>The same picture always breaks in the same way.</summary>
    public static IReadOnlyList<Shard> Shatter(this Picture picture, int pieces)
    {
        var area = SKRect.Inflate(picture.Bounds, picture.Bounds.Width * Rim / 2, picture.Bounds.Height * Rim / 2);
        var middles = Middles(area, pieces);
        return [.. middles.Select((_, i) =>
        {
            var corners = Cell(area, middles, i);
            var at = corners.Aggregate((a, b) => a + b) / corners.Count;
            using var whole = Build(b => b.AddPoly([.. corners.Select(v => new SKPoint(v.X, v.Y))], true));
            var bounds = whole.Bounds;
            bounds.Offset(-at.X, -at.Y);
            return new Shard(new($"{picture.Key} shard {i} of {pieces}", bounds, c => Paint(c, picture, corners, at)) { Margin = 3 }, at);
        })];
    }

    /// <summary>The picture that the object shows bursts; the object itself is left to whoever called.</summary>
    public static Particles Shatter(this SceneObject o, int pieces = 7)
    {
        var shards = o.Need<Sprite>().Picture!.Shatter(pieces);
        return o.Parent!.Fling("shards", o.Position, p =>
        {
            (p.Object.Turn, p.Object.Order, p.Swells) = (o.Turn, o.Order, false);
            foreach (var s in shards) p.Looks.Add(s.Picture);
        }, p =>
        {
            for (int i = 0; i < shards.Count; i++)
            {
                var (at, away) = (shards[i].At * o.Scale, Vector2.Normalize(shards[i].At + new Vector2(.01f, 0)));
                p.Emit(at, away * Speed * (.6f + .2f * (i * 2 % 5)) - new Vector2(0, Up), Life, o.Scale.X, i % 2 == 0 ? Spin : -Spin, i, turn: 0);
            }
        });
    }

    /// <summary>Spread like the seeds of a sunflower: never two together, never in rows.</summary>
    static Vector2[] Middles(SKRect area, int count) =>
    [.. Enumerable.Range(0, count).Select(i =>
    {
        var (x, y) = At(0, 0, MathF.Sqrt((i + .5f) / count), i * 137.5f + 20);
        return new Vector2(area.MidX + x * area.Width / 2, area.MidY + y * area.Height / 2);
    })];

    /// <summary>All that lies nearer to this middle than to any other: the area, cut along the line half way to each.</summary>
    static List<Vector2> Cell(SKRect area, Vector2[] middles, int own)
    {
        List<Vector2> cell = [new(area.Left, area.Top), new(area.Right, area.Top), new(area.Right, area.Bottom), new(area.Left, area.Bottom)];
        for (int other = 0; other < middles.Length; other++)
        {
            if (other == own) continue;
            Vector2 way = middles[other] - middles[own], half = (middles[other] + middles[own]) / 2;
            float Beyond(Vector2 v) => Vector2.Dot(v - half, way);
            List<Vector2> kept = [];
            for (int i = 0; i < cell.Count; i++)
            {
                Vector2 a = cell[i], b = cell[(i + 1) % cell.Count];
                float da = Beyond(a), db = Beyond(b);
                if (da <= 0) kept.Add(a);
                if (da * db < 0) kept.Add(Vector2.Lerp(a, b, da / (da - db)));
            }
            cell = kept;
        }
        return cell;
    }

    static void Paint(SKCanvas c, Picture picture, List<Vector2> corners, Vector2 at)
    {
        var outline = corners.Select(v => new SKPoint(v.X - at.X, v.Y - at.Y)).ToArray();
        using SKPath shape = Build(b => b.AddPoly(outline, true)), around = Build(b => { b.AddPoly(outline, true); b.FillType = SKPathFillType.InverseWinding; });
        using var solid = new SKPaint { ColorFilter = noShadow };
        using var light = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 6, Color = SKColors.White.A(.55f), BlendMode = SKBlendMode.SrcATop };
        using var none = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Clear };
        c.SaveLayer();
        c.SaveLayer(solid);
        c.Translate(-at.X, -at.Y);
        picture.Paint(c);
        c.Restore();
        // the broken edge catches the light, where there is anything to catch it
        c.DrawPath(shape, light);
        c.DrawPath(around, none);
        c.Restore();
    }
}

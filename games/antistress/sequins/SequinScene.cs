/*
 * Stacks the scene by draw order, with the sequin field over the cushion, the cloth's shaded edge
 * over the sequins and the brush above both, then hands field and brush to the controller that
 * moves them.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Sequins;

/// <summary>A cushion full of sequins that turn over under a soft brush.</summary>
public static class SequinScene
{
    const string Title = "Sequin Brush";
    /// <summary>
    /// Cloth is Cushion drawn in by 44 on each side (40 + 44 = 84, 1850 - 44 = 1806).
    /// </summary>
    static readonly SKRect Cushion = new(40, 190, 1040, 1850), Cloth = new(84, 234, 996, 1806);

    public static GameRecord Record => ToyScene.Record(GameName.Sequin, Title, Pal.Grape, SequinArt.Card, Build);

    static void Build(Scene scene) => ToyScene.Lay(scene, Title, new("Sequin", "SequinLevel"), (toy, frame) =>
    {
        toy.Add("cushion").Show(new("sequin cushion", Cushion, Body));
        // Sequins may be centred up to 10 outside Area, 14 below it, so the mask cuts them to the
        // cloth's rounded shape; its radius must match the 92 in Body and Edge.
        var group = toy.Add("field", o => { o.Order = 1; o.Add<Mask>(m => (m.Area, m.Radius) = (Cloth, 92)); }).Add<SequinGroup>(g => g.Area = Cloth);
        toy.Add("edge", o => { o.Order = 2; o.Show(new("sequin edge", Cloth, Edge)); });
        toy.Add("brush", o =>
        {
            o.Order = 10;
            // SequinTool rotates by way + 90, so -90 draws the brush unrotated and the
            // controller's Turn alone gives its direction.
            o.Show(new("sequin brush", new(-100, -110, 100, 270), c => SequinArt.SequinTool(c, 0, 0, -90)));
            toy.Add(new SequinGameController { Toy = frame, Field = group, circle = o });
        });
    });

    static void Body(SKCanvas c)
    {
        using var cushion = Round(Cushion, 130);
        Toy(c, cushion, Pal.Guava, 30);
        using var cloth = Round(Cloth, 92);
        Fill(c, cloth, Pal.Grape.Shadow);
        using var seam = Round(SKRect.Inflate(Cushion, -22, -22), 112);
        // Round caps add 4 at both ends: dashes look 34 long, gaps 12.
        using var dash = SKPathEffect.CreateDash([26, 20], 0);
        using var thread = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 8, StrokeCap = SKStrokeCap.Round, Color = Pal.Guava.Light, PathEffect = dash };
        c.Save();
        c.Translate(0, 4);
        Line(c, seam, Pal.Guava.Lip.A(.35f), 14);
        c.Restore();
        c.DrawPath(seam, thread);
    }

    /// <summary>The cushion's edge casts its shade on the sequins.</summary>
    static void Edge(SKCanvas c)
    {
        using var cloth = Round(Cloth, 92);
        Bevel(c, cloth, 26, Pal.Grape.Light.A(.3f), Pal.Grape.Shadow.A(.5f));
        Bevel(c, cloth, 8, Pal.Grape.Shadow.A(.7f), Pal.Guava.Light.A(.4f));
    }
}

/*
 * Paints two short-lived effects from world positions, with y negated because the canvas counts
 * downwards. The trail of a wake belongs to its obstacle and is read afresh at each Paint; stars
 * are kept here, come in through Star, and are aged and dropped in OnStep. Wakes go first, so the
 * stars lie over them.
 */
namespace Tessarine.Games.Arcade.Balloon;

/// <summary>Lies under the pieces: a light wake behind each that tumbles off, and a star where the shield has hit one.</summary>
public sealed class Wakes : Drawer
{
    const float StarTime = .12f, Slow = 2.2f, Fast = 6, Strength = .75f, Width = .42f;
    readonly List<(Vector2 At, float Age)> stars = [];

    public required ZephyrineMainController Main { get; set; }

    public void Star(Vector2 at) => stars.Add((at, 0));

    protected override void OnStep()
    {
        // Backwards, so that RemoveAt shifts only entries already aged. With steps of .016 a star
        // outlasts seven and goes at the eighth, at .128.
        for (int i = stars.Count - 1; i >= 0; i--) if ((stars[i] = stars[i] with { Age = stars[i].Age + Time.Delta }).Age > StarTime) stars.RemoveAt(i);
    }

    protected override void Paint(SKCanvas c)
    {
        foreach (var o in Main.Obstacles) if (o.Way.Count > 2) Wake(c, o);
        foreach (var (at, age) in stars)
        {
            c.Save();
            c.Translate(Units(at.X), -Units(at.Y));
            c.Scale(.7f + .5f * age / StarTime);
            Session.Pictures.Draw(c, BalloonArt.Star, 0, 0, 1 - .6f * age / StarTime);
            c.Restore();
        }
    }

    /// <summary>As wide as its piece at the new end, nothing at the old one; a slow piece has none.</summary>
    void Wake(SKCanvas c, Obstacle o)
    {
        // A speed of 2.2 gives 0, 4.1 gives .375, and 6 or more gives the full .75.
        float strength = Strength * Math.Clamp((o.Velocity.Length() - Slow) / (Fast - Slow), 0, 1);
        if (strength < .05f) return;
        Vector2[] way = [.. o.Way.Select(p => new Vector2(Units(p.X), -Units(p.Y)))];
        // One edge is filled from the front and the other from the back, so the points form a
        // ring.
        var outline = new SKPoint[way.Length * 2];
        for (int i = 0; i < way.Length; i++)
        {
            var along = way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)];
            float length = along.Length();
            // Points that nearly coincide give no direction to divide by, so the side shrinks to
            // zero there.
            var side = length < .01f ? default : new Vector2(-along.Y, along.X) / length * Units(Width) * i / (way.Length - 1);
            (outline[i], outline[^(i + 1)]) = (new(way[i].X + side.X, way[i].Y + side.Y), new(way[i].X - side.X, way[i].Y - side.Y));
        }
        var light = Pal.Mix(SKColors.White, o.Piece.Hue.Light, .4f);
        using var shape = Kit.Build(b => b.AddPoly(outline, true));
        using var shader = SKShader.CreateLinearGradient(new(way[0].X, way[0].Y), new(way[^1].X, way[^1].Y), [light.A(0), light.A(strength)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        c.DrawPath(shape, paint);
    }
}

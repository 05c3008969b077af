namespace Tessarine.Engine;

/// <summary>
/// A framed picture in which things of the world move: they are seen and touched only inside, and walls and floor keep them
/// there. The frame stands still when the camera shakes or follows; set up the camera first, the walls stand where it looks.
/// </summary>
public sealed class PlayField : Component
{
    const float Left = 40, Right = 1040, Rim = 18, Lip = 18, Radius = 60;
    /// <summary>Thicker than anything flies in a step.</summary>
    const float Thick = 4;

    /// <summary>What the frame leaves open, in stage units.</summary>
    public SKRect Inside { get; private set; }
    /// <summary>The same when it was made, as corners of the world.</summary>
    public (Vector2 Low, Vector2 High) World { get; private set; }
    public bool Holds(Vector2 world) => world.X > World.Low.X && world.Y > World.Low.Y && world.X < World.High.X && world.Y < World.High.Y;

    /// <param name="key">Names exactly this paper, as for any picture.</param>
    /// <param name="paper">Paints what lies behind the pieces, in stage units from the stage's corner; the frame cuts it.</param>
    /// <param name="walls">Left, right and floor; the top is open.</param>
    /// <param name="floor">Where things come to rest on the stage; nothing is the frame's lower edge.</param>
    public static PlayField Add(Scene scene, string key, Action<SKCanvas> paper, float top = 190, float bottom = 1676, bool walls = false, float? floor = null, Hue? frame = null)
    {
        var hue = frame ?? Pal.Cream;
        SKRect outer = new(Left, top, Right, bottom), inside = SKRect.Inflate(outer, -Rim, -Rim);
        var field = scene.Behind.Add("field").Add<PlayField>(f => f.Inside = inside);
        field.Object.Show(new($"field {key} {hue.Name} {top:0} {bottom:0}", outer, c =>
        {
            using var whole = Kit.Round(outer, Radius);
            using var hole = Kit.Round(inside, Radius - Rim);
            Kit.Toy(c, whole, hue, Lip);
            c.Save();
            c.ClipPath(hole, SKClipOperation.Intersect, true);
            paper(c);
            c.Restore();
            Kit.Bevel(c, hole, 7, hue.Shadow.A(.35f), SKColors.White.A(.3f));
        }));
        scene.World.Add<Mask>(m => (m.Area, m.Radius, m.Still) = (inside, Radius - Rim, true));
        Vector2 low = scene.Camera.ToWorld(new(inside.Left, floor ?? inside.Bottom)), high = scene.Camera.ToWorld(new(inside.Right, inside.Top));
        field.World = (low, high);
        if (walls) scene.World.Add("walls", (low + high) / 2, o =>
        {
            // as high again above the frame, so that what flies out comes back
            var (half, height) = ((high - low) / 2, (high.Y - low.Y) * 3);
            foreach (int side in new[] { -1, 1 })
                o.Add<BoxCollider>(b => (b.Size, b.Offset) = (new(Thick, height), new(side * (half.X + Thick / 2), height / 2 - half.Y - Thick)));
            o.Add<BoxCollider>(b => (b.Size, b.Offset) = (new(half.X * 2 + Thick, Thick), new(0, -half.Y - Thick / 2)));
        });
        return field;
    }
}

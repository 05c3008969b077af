/*
 * Draws random furniture for a named layout and judges whether the things in a room leave each
 * other enough space. Lay places pieces by their middle, width and height but does not check them;
 * that is for IsTidy, which measures the gaps. For a room with furniture, the Fits methods turn
 * each thing into the rectangle it covers and refuse a newcomer that meets another. No state is
 * kept between calls, and what is random comes from the chance passed in.
 */
using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>
/// Lays out the furniture of a room as people would: shelves in rows, cabinets side by side, a table with chairs. Gaps are wide
/// enough for a hand, or there is none.
/// </summary>
static class HandPlan
{
    /// <summary>
    /// IsTidy asks for .06 less, 1.66, because Rnd rounds to one decimal and may take up to .05
    /// from a gap.
    /// </summary>
    public const float Gap = 1.72f, Side = HandField.Side;
    /// <summary>Rows: the upper one leaves room for the loot's stand, the lower one for the thief.</summary>
    const float Upper = 1.7f, Lower = -1.4f, Depth = 1.4f;

    /// <summary>
    /// The last name has no case in Lay and falls to the default, as an unknown name would; a
    /// further layout needs a case there too.
    /// </summary>
    public static readonly string[] Layouts = ["table", "shelves", "aisle", "cabinets", "corner", "pair", "stairs", "pillar"];

    public static List<Furniture> Lay(string layout, Random chance)
    {
        float Rnd(float low, float high) => MathF.Round(low + (high - low) * chance.NextSingle(), 1);
        // a free piece between the walls; one against a wall; two free ones
        Furniture Free(float top, float wide, float high = Depth)
        {
            float room = Side - Gap - wide / 2;
            return new(Rnd(-room, room), top - high / 2, wide, high);
        }
        // Side is 1 for right and -1 for left. The piece goes .08 into the wall, so IsTidy sees a
        // gap of -.08 and takes it for none.
        Furniture AtWall(int side, float top, float wide, float high = Depth) => new(side * (Side - wide / 2 + .08f), top - high / 2, wide, high);
        Furniture[] Two(float top, float high = Depth)
        {
            // What three gaps, at both walls and in the middle, leave for the two pieces; the
            // first takes 42 to 58 percent, the second the rest.
            float all = 2 * Side - 3 * Gap, first = Rnd(all * .42f, all * .58f), second = all - first;
            return [new(-Side + Gap + first / 2, top - high / 2, first, high), new(Side - Gap - second / 2, top - high / 2, second, high)];
        }
        int wall = chance.Next(2) * 2 - 1;
        switch (layout)
        {
            case "table": return [Free(Rnd(.9f, 1.6f), Rnd(3.6f, 5.2f), Rnd(1.6f, 2.4f))];
            case "shelves":
                Furniture up = Free(Upper, Rnd(3, 4.6f)), low = Free(Lower, Rnd(3, 4.4f));
                // The upper piece ends at 1.7 - 1.4 = .3 and the lower begins at -1.4. These 1.7
                // units are more than 1.66, so neither limits where the other stands.
                return [up, low];
            case "aisle":
            {
                // against one wall, and free beside it
                float first = Rnd(2, 2.6f), second = 2 * Side - first - 2 * Gap - Rnd(0, .5f);
                var piece = AtWall(wall, Upper, first);
                // Beside the piece at the wall 1.72 + .08 = 1.8 stay free, and at the far wall Gap
                // plus the 0 to .5 taken off second.
                return [piece, new(wall * (Side - first - Gap - second / 2), Upper - Depth / 2, second, Depth), Free(Lower, Rnd(3.2f, 4.6f))];
            }
            case "cabinets": return [.. Two(Rnd(1.3f, 1.7f), Rnd(3.2f, 4.2f))];
            // Places and widths are drawn independently here, so only IsTidy tells whether a hand
            // passes between the two pieces of a row.
            case "corner": return [AtWall(wall, Upper, Rnd(2.4f, 3)), new(-wall * Rnd(.2f, .9f), Upper - Depth / 2, Rnd(2, 2.5f), Depth), AtWall(-wall, Lower, Rnd(2.2f, 2.8f)), new(wall * Rnd(.2f, .8f), Lower - Depth / 2, Rnd(2, 2.6f), Depth)];
            case "pair": return [.. chance.Next(2) == 0 ? [.. Two(Upper), Free(Lower, Rnd(3.4f, 4.8f))] : new[] { Free(Upper, Rnd(3.4f, 4.8f)) }.Concat(Two(Lower))];
            case "stairs":
                return [new(-wall * Rnd(2.1f, 2.5f), -2.1f, 1.9f, 1.3f), new(wall * Rnd(-.2f, .5f), .2f, 2, 1.3f), new(wall * Rnd(2.6f, 2.9f), -2.1f, 1.9f, 1.3f)];
            default:
                return [new(Rnd(-.6f, .6f), -.55f, 1.7f, Rnd(3.8f, 4.3f)), AtWall(wall, Rnd(.4f, 1.6f), 1.8f, Rnd(1.4f, 2.2f))];
        }
    }

    /// <summary>Between any two pieces, and between a piece and a wall, passes a hand or nothing.</summary>
    public static bool IsTidy(IReadOnlyList<Furniture> all)
    {
        for (int i = 0; i < all.Count; i++)
        {
            var f = all[i];
            float left = f.X - f.W / 2 + Side, right = Side - f.X - f.W / 2;
            // Zero or less means that the piece stands at the wall, which is allowed; a gap from
            // .01 up to 1.66 is not.
            if (f.W < 1.2f || left is > .01f and < Gap - .06f || right is > .01f and < Gap - .06f) return false;
            for (int j = 0; j < i; j++)
            {
                var g = all[j];
                float x = MathF.Abs(f.X - g.X) - (f.W + g.W) / 2, y = MathF.Abs(f.Y - g.Y) - (f.H + g.H) / 2;
                // Pieces that touch or overlap have length 0 and are refused. Corner to corner,
                // 1.2 in one direction is enough: x = 1.3 and y = .5 pass, x = y = 1.1 does not,
                // as its length is 1.56.
                if (MathF.Max(x, y) < (x > 0 && y > 0 ? 1.2f : Gap - .06f) && new Vector2(MathF.Max(0, x), MathF.Max(0, y)).Length() < Gap - .06f) return false;
            }
        }
        return true;
    }

    // ------------------------------------------------------------------ what is drawn

    readonly record struct Rect(float L, float B, float R, float T)
    {
        public bool Meets(Rect o) => L < o.R && o.L < R && B < o.T && o.B < T;
    }
    static Rect Around(float x, float y, float side, float down, float up) => new(x - side, y - down, x + side, y + up);

    static Rect Drawn(Furniture f) => Around(f.X, f.Y, f.W / 2, f.H / 2, f.H / 2 + .7f);
    static Rect Drawn(Loot l, bool small) => small ? Around(l.X, l.Y, .45f, .45f, .45f) : Around(l.X, l.Y, .8f, 1.65f, .8f);
    static Rect Thief(HandRoom r) => new(MathF.Min(r.Foot.X - .8f, r.Start.X - .6f), -7, MathF.Max(r.Foot.X + .8f, r.Start.X + .6f), HandField.Floor + 3.35f);
    /// <summary>With the letters that rise from sleepers.</summary>
    static Rect Drawn(Trap t) => t.Kind switch
    {
        TrapKind.Guard => Around(t.X, t.Y, .95f, 1.15f, 1.85f),
        TrapKind.Dog => Around(t.X, t.Y, .95f, .55f, t.Covered ? .85f : 1.2f),
        TrapKind.Bomb => Around(t.X, t.Y, t.Covered ? 1 : .62f, .7f, .85f),
        TrapKind.Water => Around(t.X, t.Y, t.W / 2 + .15f, t.H / 2 + .2f, t.H / 2 + .15f),
        TrapKind.Walker => new(MathF.Min(t.X, t.ToX) - .6f, MathF.Min(t.Y, t.ToY) - .6f, MathF.Max(t.X, t.ToX) + .6f, MathF.Max(t.Y, t.ToY) + .6f),
        _ => new(MathF.Min(t.X, t.ToX) - .3f, MathF.Min(t.Y, t.ToY) - .45f, MathF.Max(t.X, t.ToX) + .3f, MathF.Max(t.Y, t.ToY) + .45f),
    };

    /// <summary>It covers nothing else, letters and vases included, and stays inside the room.</summary>
    public static bool Fits(HandRoom room, Trap t)
    {
        var mine = Drawn(t);
        if (mine.L < -Side || mine.R > Side || mine.B < HandField.Bottom || mine.T > HandField.Wall + (t.Kind == TrapKind.Water ? -.1f : .5f)) return false;
        // things on furniture may rise behind light, never behind somebody
        bool light = t.Kind is TrapKind.Barrier or TrapKind.Beam;
        // The trap must not be in room.Traps yet, or it would meet itself.
        return !mine.Meets(Thief(room))
            && !room.Furniture.Any(f => (light ? Around(f.X, f.Y, f.W / 2, f.H / 2, f.H / 2) : Drawn(f)).Meets(mine))
            && !room.Traps.Any(o => Drawn(o).Meets(mine))
            && !room.Loot.Any(l => Drawn(l, false).Meets(mine)) && !room.WayBack.Any(l => Drawn(l, true).Meets(mine));
    }

    /// <summary>
    /// Neither the walls nor the other things in WayBack are looked at, so a caller has to mind
    /// those itself.
    /// </summary>
    public static bool Fits(HandRoom room, Loot small)
    {
        var mine = Drawn(small, true);
        return !mine.Meets(Thief(room)) && !room.Furniture.Any(f => Drawn(f).Meets(mine)) && !room.Traps.Any(o => Drawn(o).Meets(mine)) && !room.Loot.Any(l => Drawn(l, false).Meets(mine));
    }

    /// <summary>
    /// Way is carried over as it is, so a room is mirrored before its way is sought.
    /// </summary>
    public static HandRoom Mirrored(HandRoom r) => r with
    {
        Thief = -r.Thief,
        Furniture = [.. r.Furniture.Select(f => f with { X = -f.X })],
        Traps = [.. r.Traps.Select(t => t with { X = -t.X, ToX = -t.ToX })],
        Loot = [.. r.Loot.Select(l => l with { X = -l.X })],
        WayBack = [.. r.WayBack.Select(l => l with { X = -l.X })],
    };
}

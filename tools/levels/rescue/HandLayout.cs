using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>Where thief and loot stand in a room.</summary>
enum Stand
{
    /// <summary>The thief below, the loot far above.</summary>
    Up,
    /// <summary>The thief at the back wall, the loot in front.</summary>
    Down,
    /// <summary>Side by side with the whole room between them.</summary>
    Across,
    /// <summary>The loot in the middle, furniture all round it.</summary>
    Vault,
}

/// <summary>
/// Furnishes a room: each setting has furniture of its own sizes, put one after the other where the floor is emptiest, until all
/// is filled. What stands together leaves a hand's width, or nothing.
/// </summary>
static class HandLayout
{
    const float Wall = HandField.Wall, Bottom = HandField.Bottom, Side = HandField.Side, Into = .08f, Widest = 4.6f;

    /// <summary>Widths and depths from which a setting chooses.</summary>
    readonly record struct Size(float W, float W2, float H, float H2);
    static readonly Size plinth = new(1.4f, 1.7f, 1.4f, 1.6f), desk = new(2, 2.7f, 1.4f, 1.6f), counter = new(3.2f, 4.6f, 1.4f, 1.5f),
        cabinet = new(1.4f, 1.8f, 2.8f, 4.2f), island = new(2.6f, 3.4f, 2.2f, 2.8f);
    static readonly Dictionary<Setting, Size[]> sizes = new()
    {
        [Setting.Museum] = [counter, plinth, plinth],
        [Setting.Kitchen] = [island, plinth, counter],
        [Setting.Street] = [counter, counter, plinth],
        [Setting.Prison] = [cabinet, cabinet, desk],
        [Setting.Pond] = [island, desk, plinth],
        [Setting.Office] = [desk, desk, cabinet],
        [Setting.Ship] = [island, desk, plinth],
        [Setting.Bank] = [counter, plinth, cabinet],
        [Setting.Farm] = [counter, island, plinth],
        [Setting.Laboratory] = [desk, cabinet, plinth],
        [Setting.Attic] = [cabinet, desk, plinth],
        [Setting.Garden] = [cabinet, counter, plinth],
    };

    /// <summary>Thief and loot, the trap that needs most floor, and furniture round them; nothing when chance left no room.</summary>
    public static HandRoom? Lay(HandWish wish, Stand stand, int pieces, Random chance)
    {
        float Rnd(float low, float high) => MathF.Round(low + (high - low) * chance.NextSingle(), 1);
        var (floor, loot) = stand switch
        {
            Stand.Up => (HandField.Floor, new Vector2(Rnd(-3, 3), Rnd(3.6f, 4.25f))),
            Stand.Down => (Rnd(.9f, 1.4f), new Vector2(Rnd(-2.6f, 3.4f), -4.6f)),
            Stand.Across => (Rnd(-4.4f, -1), new Vector2(3.4f, Rnd(-4.4f, 4))),
            _ => (HandField.Floor, new Vector2(Rnd(-.5f, 1.2f), Rnd(-.4f, 1))),
        };
        var room = new HandRoom { Setting = wish.Setting, Floor = floor, Loot = [new(wish.Thing, loot.X, loot.Y, wish.Loot)] };
        if (wish.Pair)
        {
            Loot other = new(HandWish.Worth(wish.Setting).First(t => t != wish.Thing), Rnd(-3.4f, 3.4f), Rnd(-4.4f, 4.2f));
            if (Vector2.Distance(other.Place, loot) < 3.4f || !HandPlan.Fits(room, other, small: false)) return null;
            room = room with { Loot = [other, room.Loot[0]] };
        }
        // light hangs between furniture and the small ones fit anywhere: they come later
        if (wish.Main is TrapKind.Guard or TrapKind.Water or TrapKind.Walker)
        {
            if (First(wish.Main, room, chance) is not { } trap) return null;
            room = room with { Traps = [trap] };
        }
        // the largest first
        for (int i = 0; room.Furniture.Length < pieces && i < 16; i++)
        {
            var size = sizes[wish.Setting][i % sizes[wish.Setting].Length];
            if (Place(room, Rnd(size.W, size.W2), Rnd(size.H, size.H2), chance) is { } piece) room = room with { Furniture = [.. room.Furniture, piece] };
        }
        return room.Furniture.Length < 3 ? null : Widen(room, chance);
    }

    /// <summary>In the middle of the straight way, or near it. A guard may also have nodded off beside what he guards.</summary>
    static Trap? First(TrapKind kind, HandRoom room, Random chance)
    {
        const int spots = 80;
        float Rnd(float low, float high) => MathF.Round(low + (high - low) * chance.NextSingle(), 2);
        var loot = room.Loot[^1].Place;
        bool guards = kind == TrapKind.Guard && chance.Next(3) == 0;
        for (int i = 0; i < spots; i++)
        {
            float far = .4f + 2.4f * i / spots;
            var on = guards ? loot + new Vector2(Rnd(2, 2.4f) * (chance.Next(2) * 2 - 1), Rnd(-.7f, .3f)) : Vector2.Lerp(room.Start, loot, Rnd(.3f, .7f)) + new Vector2(Rnd(-far, far), Rnd(-far, far));
            Trap trap = new(kind, MathF.Round(on.X, 2), MathF.Round(on.Y, 2));
            if (kind == TrapKind.Water) trap = trap with { W = Rnd(2.1f, 3.2f), H = Rnd(1.4f, 2.1f) };
            if (kind == TrapKind.Walker)
            {
                // it stands in the way first, and walks off to one side
                float walk = Rnd(2.6f, 4.4f) * (chance.Next(2) * 2 - 1);
                trap = chance.Next(3) > 0 ? trap with { ToX = MathF.Round(trap.X + walk, 2), ToY = trap.Y } : trap with { ToX = trap.X, ToY = MathF.Round(trap.Y + walk, 2) };
            }
            if (HandPlan.Fits(room, trap)) return trap;
        }
        return null;
    }

    /// <summary>Furniture grows into the floor that was left over, until only a hand passes beside it.</summary>
    static HandRoom Widen(HandRoom room, Random chance)
    {
        const float step = .2f;
        for (int i = 0; i < room.Furniture.Length; i++)
        {
            int side = chance.Next(2) * 2 - 1;
            for (int k = chance.Next(9); k > 0; k--)
            {
                var f = room.Furniture[i];
                // one against a wall grows away from it
                int to = f.X - f.W / 2 < -Side ? 1 : f.X + f.W / 2 > Side ? -1 : side;
                var wider = f with { X = MathF.Round(f.X + to * step / 2, 2), W = MathF.Round(f.W + step, 2) };
                HandRoom next = room with { Furniture = [.. room.Furniture[..i], wider, .. room.Furniture[(i + 1)..]] };
                if (wider.W <= Widest && HandPlan.IsTidy(next.Furniture) && HandPlan.Fits(room, wider)) room = next; else side = -side;
            }
        }
        return room;
    }

    /// <summary>As near to the emptiest spot as it fits.</summary>
    static Furniture? Place(HandRoom room, float w, float h, Random chance)
    {
        var (spot, _) = Emptiest(room);
        Furniture? best = null;
        float near = float.MaxValue;
        for (int i = 0; i < 160; i++)
        {
            float x = spot.X + (chance.NextSingle() - .5f) * 6, y = spot.Y + (chance.NextSingle() - .5f) * 6;
            // against a wall rather than just beside it
            if (x - w / 2 + Side < HandPlan.Gap * .8f) x = w / 2 - Side - Into;
            if (Side - x - w / 2 < HandPlan.Gap * .8f) x = Side - w / 2 + Into;
            if (y - h / 2 - Bottom < HandPlan.Gap * .8f) y = Bottom + h / 2 - Into;
            Furniture piece = new(MathF.Round(x, 2), MathF.Round(y, 2), w, h);
            float far = Vector2.Distance(spot, new(x, y));
            if (far < near && HandPlan.IsTidy([.. room.Furniture, piece]) && HandPlan.Fits(room, piece)) (best, near) = (piece, far);
        }
        return best;
    }

    /// <summary>The middle of the largest empty square of the floor, and half its width.</summary>
    public static (Vector2 Spot, float Half) Emptiest(HandRoom room)
    {
        const float step = .3f;
        var (best, half) = (Vector2.Zero, 0f);
        var things = HandPlan.Drawn(room);
        for (float x = -Side + step; x < Side; x += step) for (float y = Bottom + step; y < Wall; y += step)
        {
            float free = MathF.Min(MathF.Min(x + Side, Side - x), MathF.Min(y - Bottom, Wall - y));
            foreach (var t in things)
            {
                free = MathF.Min(free, MathF.Max(MathF.Max(t.L - x, x - t.R), MathF.Max(t.B - y, y - t.T)));
                if (free <= half) break;
            }
            if (free > half) (best, half) = (new(x, y), free);
        }
        return (best, half);
    }
}

using System.Numerics;
using SkiaSharp;
using Tessarine.Games.Arcade.Spear;

namespace Tessarine.Levels;

/// <summary>Builds a room of the wanted pieces, anywhere they fit and look well. Whether it can be played is another question.</summary>
sealed class SpearPlan(Random random)
{
    const float Lap = 6, Thick = 58, Plate = 54, Sunk = 8;
    /// <summary>Half the width of a figure with its arms up, how far its horns and dangling feet reach, and the room between two.</summary>
    const float Half = 122, Horns = 12, Feet = 20, Apart = 40;
    const int Tries = 60;

    readonly List<WallBase> walls = [];
    readonly List<SKRect> solid = [], people = [], ropes = [];
    readonly List<Figure> figures = [];
    readonly List<Gate> gates = [];
    readonly List<Vector2> spears = [];

    int Any(int from, int to, int step = 10) => from + random.Next((to - from) / step + 1) * step;
    int Side => random.Next(2) * 2 - 1;
    static float Edge(int side) => side < 0 ? SpearRoom.Left : SpearRoom.Right;

    /// <param name="pieces">Their names, such as "shelf steel steel fire".</param>
    public SpearRoom? Make(string pieces, int count, int throwers = 1)
    {
        foreach (string piece in pieces.Split(' ', StringSplitOptions.RemoveEmptyEntries).OrderBy(p => p is "fire" or "electric" or "multiply" or "walker" ? 1 : 0))
            if (!Try(() => Add(piece))) return null;
        while (figures.Count < count) if (!Try(AddFigure)) return null;
        while (spears.Count < throwers) if (!Try(AddSpear)) return null;
        // who stands behind another is drawn first
        return new() { Walls = [.. walls], Figures = [.. figures.OrderBy(f => f.Y)], Gates = [.. gates], Spears = [.. spears] };
    }

    static bool Try(Func<bool> add)
    {
        for (int i = 0; i < Tries; i++) if (add()) return true;
        return false;
    }

    bool Add(string piece)
    {
        int side = Side;
        switch (piece)
        {
            case "shelf":
                float w = Any(270, 430);
                return Wall(new(Edge(side) - side * (w / 2 - Lap), Any(660, 1400, 20), w, Thick), 50);
            case "post":
                float h = Any(280, 560, 20);
                bool hangs = random.Next(2) == 0;
                return Wall(new(Any(360, 720, 20), hangs ? SpearRoom.Top + h / 2 - Lap : SpearRoom.Bottom - h / 2 + Lap, Thick, h), 60);
            case "steel":
                float n = Any(260, 480, 20);
                return Wall(random.Next(3) == 0
                    ? new WallReflect(Any(260, 820, 20), SpearRoom.Top - Sunk + Plate / 2, n, Plate)
                    : new WallReflect(Edge(side) + side * (Sunk - Plate / 2), Any(520, 1500, 20), Plate, n), 30);
            case "slant":
                // across a corner under the ceiling
                float cut = Any(150, 220);
                return Wall(new WallReflect(Edge(side) - side * cut / 2, SpearRoom.Top + cut / 2, cut * 1.4142f + 50, Plate) { Turn = side * 45 }, 30);
            case "biscuit":
                int rows = random.Next(3, 7), columns = random.Next(1, 3);
                float high = rows * WallBreak.Row;
                var under = solid.Where(s => s.Width > s.Height && s.Top > 700 && s.Height == Thick && walls.Exists(x => x.Area == s && x is not WallReflect)).ToList();
                float ground = under.Count > 0 && random.Next(3) == 0 ? under[random.Next(under.Count)].Top : SpearRoom.Bottom;
                return Wall(new WallBreak(Any(300, 780, 20), ground - high / 2, columns * WallBreak.Block, high), 20);
            case "rubber":
                return Wall(new WallReflectRandom(Edge(side) + side * (Sunk - Plate / 2), Any(600, 1400, 20), Plate, Any(220, 340, 20)), 30);
            case "socket":
                float place = Any(100, 140, 20);
                return Wall(new(Edge(side) + side * (Sunk - Plate / 2), Any(620, 1400, 20), Plate, 2 * place + 140) { Trigger = new(-place, place) }, 30);
            case "steelsocket":
                return Wall(new WallReflect(Edge(side) + side * (Sunk - Plate / 2), Any(620, 1400, 20), Plate, 380) { Trigger = new(-110, 110) }, 30);
            case "walker":
                float far = Any(120, 200, 20), x0 = Any(230, 840 - (int)far);
                return Stand(new(x0, SpearRoom.Bottom - 4, Perch.Ground, far));
            default:
                var kind = piece switch { "fire" => GateKind.Fire, "electric" => GateKind.Electric, _ => GateKind.Multiply };
                var gate = new Gate(kind, Any(240, 840), Any(460, 1500), random.Next(2, 4));
                var box = new SKRect(gate.X - 95, gate.Y - 95, gate.X + 95, gate.Y + 95);
                if (solid.Exists(s => s.IntersectsWith(box)) || people.Exists(p => p.IntersectsWith(box))) return false;
                gates.Add(gate);
                people.Add(SKRect.Inflate(box, -20, -20));
                return true;
        }
    }

    bool Wall(WallBase wall, float room)
    {
        var area = wall.Area;
        if (wall.Turn != 0) area = new(wall.X - wall.W / 2.8f, wall.Y - wall.W / 2.8f, wall.X + wall.W / 2.8f, wall.Y + wall.W / 2.8f);
        var around = SKRect.Inflate(area, room, room);
        // what stands on a shelf touches it
        if (wall is WallBreak) around.Bottom = area.Bottom - 2;
        if (solid.Exists(s => s.IntersectsWith(around))) return false;
        if (wall is WallBreak && wall.Area.Bottom < SpearRoom.Bottom - 1 && !solid.Exists(s => s.Top == area.Bottom && s.Left <= area.Left && s.Right >= area.Right)) return false;
        walls.Add(wall);
        solid.Add(area);
        return true;
    }

    bool AddFigure()
    {
        var shelves = solid.Where((s, i) => s.Width > s.Height && s.Top > 640 && walls[i] is { Turn: 0 } and not WallBreak and not WallReflect).ToList();
        int way = random.Next(5);
        if (way < 2) return Stand(new(Any(230, 850), SpearRoom.Bottom - 4));
        if (way < 4 && shelves.Count > 0)
        {
            var shelf = shelves[random.Next(shelves.Count)];
            return Stand(new(Math.Clamp(shelf.MidX + Any(-80, 80), SpearRoom.Left + Half + 2, SpearRoom.Right - Half - 2), shelf.Top - 2));
        }
        return Stand(new(Any(270, 810), Any(760, 1340, 20), random.Next(2) == 0 ? Perch.Trapeze : Perch.Swing));
    }

    bool Stand(Figure f)
    {
        bool hangs = f.Perch != Perch.Ground;
        var box = new SKRect(f.X - Half, f.Y - Figure.Height - Horns, f.X + Half + f.Wander, f.Y + (hangs ? Feet : 0));
        if (box.Left < SpearRoom.Left || box.Right > SpearRoom.Right || ropes.Exists(box.IntersectsWith)) return false;
        if (people.Exists(p => p.IntersectsWith(SKRect.Inflate(box, Apart, Apart)))) return false;
        // ropes hang down freely
        var column = hangs ? new SKRect(f.X - 165, SpearRoom.Top, f.X + 165, f.Y + 2 * Feet) : box;
        if (solid.Exists(column.IntersectsWith) || hangs && (people.Exists(column.IntersectsWith) || ropes.Exists(column.IntersectsWith))) return false;
        if (hangs) ropes.Add(column with { Bottom = box.Top });
        figures.Add(f);
        people.Add(box);
        return true;
    }

    bool AddSpear()
    {
        int side = Side;
        var at = random.Next(4) switch
        {
            0 => new Vector2(Any(260, 820, 20), SpearRoom.Bottom - 1),
            1 => new(Any(260, 820, 20), SpearRoom.Top + 1),
            _ => new(Edge(side) - side, Any(420, 1600, 20)),
        };
        var body = at.Y < SpearRoom.Top + 2 || at.Y > SpearRoom.Bottom - 2
            ? new SKRect(at.X - 60, at.Y < 900 ? at.Y : at.Y - 540, at.X + 60, at.Y < 900 ? at.Y + 540 : at.Y)
            : new SKRect(side < 0 ? at.X : at.X - 540, at.Y - 60, side < 0 ? at.X + 540 : at.X, at.Y + 60);
        if (solid.Exists(s => s.IntersectsWith(body)) || people.Exists(body.IntersectsWith) || ropes.Exists(body.IntersectsWith) || spears.Exists(s => Vector2.Distance(s, at) < 300)) return false;
        spears.Add(at);
        return true;
    }
}

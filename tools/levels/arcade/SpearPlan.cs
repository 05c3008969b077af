using System.Numerics;
using SkiaSharp;
using Tessarine.Games.Arcade.Spear;
using static Tessarine.Levels.SpearHand;

namespace Tessarine.Levels;

/// <summary>What one throw has done, whoever stood in its way.</summary>
readonly record struct Flight(int Bounces, int Rings, bool Broke, bool Honey, uint Taken, float Began, List<Vector2>[] Ways);

/// <summary>
/// Builds a room round a throw: first the furniture, then throws at random until they do what the idea wants, and only then
/// the figures, on the spears' ways. Whether it can be played is another question.
/// </summary>
sealed class SpearPlan(SpearIdea idea, Random random)
{
    const float Lap = 6, Thick = 58, Plate = 54, Sunk = 8, Floor = SpearRoom.Bottom - 4;
    /// <summary>Half the width of a figure with its arms up, how far its horns and dangling feet reach, and the room between two.</summary>
    const float Half = 122, Horns = 12, Feet = 20, Apart = 40;
    /// <summary>From the frame's beam down to who hangs there, so that his horns stay in the room.</summary>
    const float Beneath = 50;
    /// <summary>A way hits somebody if it passes so high above the ground.</summary>
    const int Lowest = 40, Highest = 310;
    const int Tries = 60, Throws = 300, Seconds = 10;
    /// <summary>Seconds before each throw, and of its drag.</summary>
    const float Waits = .3f, Drags = .4f;
    /// <summary>Whoever throws at once misses somebody who walks.</summary>
    readonly float waits = idea.Walkers > 0 ? 1.5f + random.Next(20) / 10f : Waits;

    readonly List<WallBase> walls = [];
    readonly List<SKRect> solid = [], people = [], ropes = [];
    readonly List<Figure> figures = [];
    readonly List<Gate> gates = [];
    readonly List<Vector2> spears = [];

    int Any(int from, int to, int step = 10) => from + random.Next((to - from) / step + 1) * step;
    int Side => random.Next(2) * 2 - 1;
    static float Edge(int side) => side < 0 ? SpearRoom.Left : SpearRoom.Right;

    /// <summary>The room with its solution, or nothing.</summary>
    public SpearRoom? Make()
    {
        foreach (string piece in idea.Pieces[random.Next(idea.Pieces.Length)].Split(' ', StringSplitOptions.RemoveEmptyEntries)) if (!Try(() => Add(piece))) return null;
        while (spears.Count < idea.Spears) if (!Try(AddSpear)) return null;
        int[] hits = idea.Hits[random.Next(idea.Hits.Length)];
        var drags = new Vector2[hits.Length];
        var flights = new Flight[hits.Length];
        var games = new SpearLevelManager[hits.Length + 1];
        games[0] = new(Room(), random);
        for (int i = 0; i < Throws; i++)
        {
            // a first throw that is known serves for several second ones
            if (!Fly(games, flights, drags, i % Seconds == 0 ? 0 : hits.Length - 1, true) || !idea.Does(flights)) continue;
            var (before, bodies, strings) = (figures.Count, people.Count, ropes.Count);
            if (hits.Index().All(hit => Fill(flights[hit.Index], hit.Item)) && Room(drags) is var room && Fits(room, drags, hits)) return room;
            figures.RemoveRange(before, figures.Count - before);
            people.RemoveRange(bodies, people.Count - bodies);
            ropes.RemoveRange(strings, ropes.Count - strings);
        }
        return null;
    }

    /// <summary>Who stands behind another is drawn first.</summary>
    SpearRoom Room(Vector2[]? drags = null) => new()
    {
        Walls = [.. walls], Figures = [.. figures.OrderBy(f => f.Y)], Gates = [.. gates], Spears = [.. spears],
        Solution = drags == null ? null : new([.. drags.Select(d => Touch(d) with { Pause = waits })]),
    };

    /// <summary>A drag of so many degrees, round the stage's middle.</summary>
    public static Engine.Gesture Touch(Vector2 degrees)
    {
        Vector2 middle = new(540, 1020), half = degrees / SpearLevelManager.TurnOfWidth * Camera.StageWidth / 2;
        return new(middle - half, middle + half) { Seconds = Drags };
    }

    /// <summary>From one throw on as the drags say, or anyhow, and then it tells how. False where luck had a part in it.</summary>
    bool Fly(SpearLevelManager[] games, Flight[] flights, Vector2[] drags, int first, bool anyhow)
    {
        for (int i = first; i < drags.Length; i++)
        {
            if (games[i] is not { } before) return false;
            var ranges = Ranges(before);
            if (anyhow) drags[i] = new(MathF.Round(Along(before, ranges, Vector2.UnitX).Any(random)), MathF.Round(Along(before, ranges, Vector2.UnitY).Any(random)));
            var game = before.Copy(random);
            game.Now += waits + Drags;
            (float began, int rings, bool broke, bool honey, bool chance) = (game.Now, 0, false, false, false);
            game = Throw(game, ranges, drags[i], tell: news =>
            {
                rings += news.What == SpearEvent.Multiplied ? 1 : 0;
                broke |= news.What == SpearEvent.Broke;
                chance |= news.What == SpearEvent.ThrownBack;
                honey |= news.What == SpearEvent.Stuck && game.Room.All[news.Index].Trigger != null;
            });
            games[i + 1] = chance ? null! : game;
            if (chance) return false;
            flights[i] = new(game.spears.Max(s => s.Bounces), rings, broke, honey, game.Taken, began, [.. game.spears.Select(s => s.Way)]);
        }
        return true;
    }

    /// <summary>Each throw hits whom it is to hit, and the last one leaves nobody.</summary>
    bool Fits(SpearRoom room, Vector2[] drags, int[] hits)
    {
        var games = new SpearLevelManager[hits.Length + 1];
        games[0] = new(room, random);
        return Fly(games, new Flight[hits.Length], drags, 0, false) && games[^1].isLevelEnd
            && hits.Index().All(hit => BitOperations.PopCount(games[hit.Index + 1].Taken & ~games[hit.Index].Taken) >= hit.Item);
    }

    // ------------------------------------------------------------------ furniture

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
                float w = Any(260, 430);
                return Wall(new(Edge(side) - side * (w / 2 - Lap), Any(660, 1400, 20), w, Thick), 50);
            case "post":
                float h = Any(480, 800, 20);
                return Wall(new(Any(380, 700, 20), SpearRoom.Bottom - h / 2 + Lap, Thick, h), 60);
            case "roof":
                return Wall(new WallReflect(Any(400, 680, 20), SpearRoom.Top - Sunk + Plate / 2, Any(360, 720, 20), Plate), 30);
            case "steel":
                return Wall(new WallReflect(Edge(side) + side * (Sunk - Plate / 2), Any(620, 1400, 20), Plate, Any(340, 700, 20)), 30);
            case "slant":
                // across a corner under the ceiling
                float cut = Any(150, 220);
                return Wall(new WallReflect(Edge(side) - side * cut / 2, SpearRoom.Top + cut / 2, cut * 1.4142f + 50, Plate) { Turn = side * 45 }, 30);
            case "rubber":
                return Wall(new WallReflectRandom(Edge(side) + side * (Sunk - Plate / 2), Any(500, 1400, 20), Plate, Any(300, 380, 20)), 30);
            case "honey":
                return Wall(new(Edge(side) + side * (Sunk - Plate / 2), Any(900, 1300, 20), Plate, 620) { Trigger = new(-240, 0, 240) }, 30);
            case "honeysteel":
                return Wall(new WallReflect(Edge(side) + side * (Sunk - Plate / 2), Any(620, 1200, 20), Plate, 520) { Trigger = new(0) }, 30);
            case "tower":
                float rows = random.Next(5, 9) * WallBreak.Row;
                return Wall(new WallBreak(Any(300, 780, 20), SpearRoom.Bottom - rows / 2, WallBreak.Block, rows), 20);
            case "cell":
                // a door of biscuits, a roof above it, and somebody who sits behind it
                float door = 6 * WallBreak.Row, deep = Any(330, 400);
                float inner = Edge(side) - side * (deep - 38);
                return Wall(new(Edge(side) - side * (deep / 2 - Lap), SpearRoom.Bottom - door - Thick / 2, deep, Thick), 50)
                    && Wall(new WallBreak(inner, SpearRoom.Bottom - door / 2, WallBreak.Block, door), 0)
                    && Stand(new(Edge(side) - side * (deep - 76) / 2, Floor));
            default:
                var gate = new Gate(GateKind.Multiply, Any(240, 840, 20), Any(460, 1500, 20), piece[^1] - '0');
                var box = new SKRect(gate.X - 95, gate.Y - 95, gate.X + 95, gate.Y + 95);
                if (solid.Exists(box.IntersectsWith) || people.Exists(box.IntersectsWith)) return false;
                gates.Add(gate);
                people.Add(SKRect.Inflate(box, -20, -20));
                return true;
        }
    }

    bool Wall(WallBase wall, float room)
    {
        var area = wall.Area;
        if (wall.Turn != 0) area = new(wall.X - wall.W / 2.8f, wall.Y - wall.W / 2.8f, wall.X + wall.W / 2.8f, wall.Y + wall.W / 2.8f);
        if (solid.Exists(SKRect.Inflate(area, room, room).IntersectsWith) || people.Exists(area.IntersectsWith)) return false;
        walls.Add(wall);
        solid.Add(area);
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
        var body = Body(at, 60);
        if (solid.Exists(body.IntersectsWith) || people.Exists(body.IntersectsWith) || spears.Exists(s => Body(s, 60).IntersectsWith(body))) return false;
        spears.Add(at);
        return true;
    }

    /// <summary>A spear as it rests at the start, with room to each side.</summary>
    static SKRect Body(Vector2 at, float room)
    {
        float half = room / 2 + 30, far = Spear.Whole + room / 2;
        if (at.Y < SpearRoom.Top + 4 || at.Y > SpearRoom.Bottom - 4) return new(at.X - half, at.Y < 900 ? at.Y : at.Y - far, at.X + half, at.Y < 900 ? at.Y + far : at.Y);
        return new(at.X < 540 ? at.X : at.X - far, at.Y - half, at.X < 540 ? at.X + far : at.X, at.Y + half);
    }

    // ------------------------------------------------------------------ figures

    /// <summary>Puts so many figures on the ways of one throw.</summary>
    bool Fill(Flight flight, int count)
    {
        for (int n = 0; n < count; n++)
            if (!Try(() => AddFigure(flight))) return false;
        return true;
    }

    bool AddFigure(Flight flight)
    {
        var way = flight.Ways[random.Next(flight.Ways.Length)];
        if (way.Count < 2) return false;
        int piece = random.Next(way.Count - 1);
        var at = Vector2.Lerp(way[piece], way[piece + 1], random.NextSingle());
        float x = MathF.Round(at.X / 10) * 10;
        var grounds = solid.Where((s, i) => walls[i] is { Turn: 0 } and not WallBreak and not WallReflect && s.Width > s.Height && at.X > s.Left && at.X < s.Right)
            .Select(s => s.Top - 2).Append(Floor);
        foreach (float ground in grounds.Where(g => g - at.Y is > Lowest and < Highest))
        {
            if (figures.Count(f => f.Wander != 0) == idea.Walkers) return Stand(new(x, ground));
            // he is there when the spear comes
            float wander = Side * Any(240, 420, 20), far = Vector2.Distance(way[0], at) / Spear.moveSpeed;
            var walker = new Figure(x, ground, Wander: wander);
            return Stand(walker with { X = MathF.Round((2 * x - walker.At(flight.Began + far).X) / 10) * 10 });
        }
        return Stand(new(x, MathF.Round((at.Y + random.Next(105, 245)) / 10) * 10, random.Next(2) == 0 ? Perch.Trapeze : Perch.Swing));
    }

    /// <summary>The room that a figure takes, wherever it walks.</summary>
    static SKRect Taken(Figure f) =>
        new(f.X - Half + MathF.Min(0, f.Wander), f.Y - Figure.Height - Horns, f.X + Half + MathF.Max(0, f.Wander), f.Y + (f.Perch == Perch.Ground ? 0 : Feet));

    bool Stand(Figure f)
    {
        bool hangs = f.Perch != Perch.Ground;
        var box = Taken(f);
        if (box.Left < SpearRoom.Left || box.Right > SpearRoom.Right || hangs && box.Top < SpearRoom.Top + Beneath || hangs && box.Bottom > SpearRoom.Bottom - 60) return false;
        if (ropes.Exists(box.IntersectsWith) || solid.Exists(box.IntersectsWith) || spears.Exists(s => Body(s, 20).IntersectsWith(box))) return false;
        // two who walk may pass each other
        var around = SKRect.Inflate(box, Apart, Apart);
        if (people.Exists(p => around.IntersectsWith(p) && !(f.Wander != 0 && figures.Exists(g => g.Wander != 0 && g.Y == f.Y && Taken(g) == p)))) return false;
        if (hangs)
        {
            // ropes hang down freely
            var column = new SKRect(f.X - 110, SpearRoom.Top + 30, f.X + 110, f.Y);
            if (solid.Exists(column.IntersectsWith) || people.Exists(column.IntersectsWith)) return false;
            ropes.Add(column with { Bottom = box.Top });
        }
        figures.Add(f);
        people.Add(box);
        return true;
    }
}

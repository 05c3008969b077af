/*
 * Turns one line of text into a numbered level. Read splits off the number and gives the rest to a
 * fresh SmashRooms, whose lists collect the things and areas of that one room. Level reads the
 * words left of "=" first and only then runs Answer on the right side, since a tap looks up the
 * tied ball among the things. Mirroring comes last and covers things, areas and solution alike.
 */
using System.Globalization;
using System.Numerics;
using Tessarine.Games.Drawing.Smash;
using static Tessarine.Games.Drawing.Smash.SmashField;

namespace Tessarine.Levels;

/// <summary>
/// Reads a room that is written by hand in smash-plans.txt, such as "24: area -4.1,1.3,4.1,6.6 shelf -2.2,4.46,4.9,0.3 fruit 1.5,-0.9 = 1,6.3 1.5,1.7".
/// A word holds for all groups of numbers behind it:
/// post x,top,width,foot; shelf left,right,top,thickness; slope: its upper edge from x,y to x,y, thickness;
/// fruit, good, weight, thorns, bomb: x,ground (the floor when it is missing); fruitrides, goodrides: awake from the start;
/// tied: the middle of a ball on a rope; gear x,y,width,speed; lift x,top,width,across,up,speed; swing x,y,width,rope,speed;
/// area left,low,right,high; reverse; time; mirror: in the end left and right change.
/// Behind "=" the places of the line; "o" x,y,radius,from,to is an arc against the clock; "1.5 tap": so much later a tap on the knot.
/// </summary>
sealed class SmashRooms
{
    const float Thick = .46f, SlopeThick = .4f, LiftThick = .44f, Knot = 1.37f, Arc = 30, Begins = .5f;
    readonly List<SmashThing> things = [];
    readonly List<DrawArea> areas = [];

    /// <summary>
    /// A line needs a colon with a whole number before it; an empty line fails here.
    /// </summary>
    public static (int Number, SmashLevel Level) Read(string line)
    {
        int colon = line.IndexOf(':');
        return (int.Parse(line[..colon]), new SmashRooms().Level(line[(colon + 1)..]));
    }

    SmashLevel Level(string text)
    {
        var parts = text.Split('=');
        bool mirror = false, reverse = false;
        float time = 0;
        string word = "";
        foreach (string w in parts[0].Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // A group that starts with a letter is a word; digits, signs and points start numbers.
            if (char.IsLetter(w[0]))
            {
                // Kept until the next word, so "fruit 1,0 2,0" makes two fruits.
                word = w;
                (mirror, reverse) = (mirror || w == "mirror", reverse || w == "reverse");
                continue;
            }
            // Numbers before the first word, or behind one that takes none, end in the exception
            // of Thing.
            float[] n = Numbers(w);
            if (word == "time") time = n[0]; else if (word == "area") areas.Add(new(n[0], n[1], n[2], n[3])); else things.Add(Thing(word, n));
        }
        // Time stays 0 when the room names none, which tells SmashMaker to work it out.
        SmashLevel level = new()
        {
            Things = [.. things.Select(t => t with { X = Round(t.X), Y = Round(t.Y), W = Round(t.W), H = Round(t.H), Turn = Round(t.Turn) })],
            Areas = [.. areas], Reverse = reverse, Time = time, Solution = new([.. Answer(parts[1])]) { InWorld = true },
        };
        return mirror ? Mirrored(level) : level;
    }

    static SmashThing Thing(string word, float[] n)
    {
        float At(int i, float without) => i < n.Length ? n[i] : without;
        // The number given is the ground, so the middle lies one radius above it.
        SmashThing On(SmashKind kind, float radius, bool rides = false) => new(kind, n[0], At(1, Floor) + radius) { Rides = rides };
        switch (word)
        {
            case "post": return new(SmashKind.Post, n[0], (n[1] + At(3, Floor)) / 2, n[2], n[1] - At(3, Floor));
            // "shelf -2.2,4.46,4.9,0.3" becomes a plank 6.66 wide with its middle at 1.13, 4.75.
            case "shelf": return new(SmashKind.Plank, (n[0] + n[1]) / 2, n[2] - At(3, Thick) / 2, n[1] - n[0], At(3, Thick));
            case "slope":
                // Has to be given from left to right: the thickness is laid to the right of this
                // direction, which is below only then.
                Vector2 from = new(n[0], n[1]), to = new(n[2], n[3]), along = Vector2.Normalize(to - from);
                float thick = At(4, SlopeThick);
                // From 0,0 to 4,3 with thickness .4 the middle moves from 2, 1.5 to 2.12, 1.34.
                var middle = (from + to) / 2 + new Vector2(along.Y, -along.X) * thick / 2;
                return new(SmashKind.Plank, middle.X, middle.Y, Vector2.Distance(from, to), thick, MathF.Atan2(along.Y, along.X) * 180 / MathF.PI);
            case "fruit": return On(SmashKind.Fruit, Fruit);
            case "good": return On(SmashKind.Good, Good);
            case "fruitrides": return On(SmashKind.Fruit, Fruit, true);
            case "goodrides": return On(SmashKind.Good, Good, true);
            case "weight": return On(SmashKind.Weight, Weight);
            case "thorns": return On(SmashKind.Thorns, Thorns);
            case "bomb": return On(SmashKind.Bomb, SmashField.Bomb);
            case "tied": return new(SmashKind.Weight, n[0], n[1]) { Tied = true };
            case "gear": return new(SmashKind.Gear, n[0], n[1], n[2], n[2]) { Speed = n[3] };
            // The room gives the top of the lift, the level its middle.
            case "lift": return new(SmashKind.Lift, n[0], n[1] - LiftThick / 2, n[2], LiftThick) { To = new(n[3], n[4]), Speed = n[5] };
            case "swing": return new(SmashKind.Swing, n[0], n[1], n[2], n[3]) { Speed = n[4] };
            default: throw new ArgumentException(word);
        }
    }

    IEnumerable<Gesture> Answer(string text)
    {
        List<Vector2> way = [];
        float pause = 0;
        foreach (string w in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (w == "tap")
            {
                // The line is complete at this word, so it goes first and the tap follows; what
                // stands behind "tap" is not read.
                yield return new([.. way]) { Pause = Begins };
                // Throws when the room has no tied ball.
                var ball = things.First(t => t.Tied);
                yield return new(new Vector2(ball.X, Round(ball.Y + Knot))) { Pause = pause };
                yield break;
            }
            float[] n = Numbers(w.TrimStart('o'));
            // A lone number is the pause before the tap, a pair is a point of the line.
            if (w[0] != 'o') { if (n.Length == 1) pause = n[0]; else way.Add(new(n[0], n[1])); continue; }
            // Without angles it is a full circle from the top.
            var (from, to) = n.Length > 3 ? (n[3], n[4]) : (90, 450);
            // From 0 to 90 makes 3 steps and 4 points. An arc has to span more than 15 degrees, or
            // it rounds to no steps and there is nothing to divide by.
            int steps = (int)MathF.Round(MathF.Abs(to - from) / Arc);
            for (int i = 0; i <= steps; i++)
            {
                float a = (from + (to - from) * i / steps) * MathF.PI / 180;
                way.Add(new(Round(n[0] + n[2] * MathF.Cos(a)), Round(n[1] + n[2] * MathF.Sin(a))));
            }
        }
        yield return new([.. way]) { Pause = Begins };
    }

    /// <summary>
    /// Gears and swings turn the other way by the sign of their speed, while a lift keeps its speed
    /// and has its path flipped. Left and right of an area also trade places, so that left stays
    /// the smaller: -4.1 to 3 becomes -3 to 4.1.
    /// </summary>
    static SmashLevel Mirrored(SmashLevel l) => l with
    {
        Things = [.. l.Things.Select(t => t with { X = -t.X, Turn = -t.Turn, To = t.To with { X = -t.To.X }, Speed = t.Kind is SmashKind.Gear or SmashKind.Swing ? -t.Speed : t.Speed })],
        Areas = [.. l.Areas.Select(a => a with { Left = -a.Right, Right = -a.Left })],
        Solution = l.Solution with { Touches = [.. l.Solution.Touches.Select(t => new Gesture([.. t.Way.Select(p => p with { X = -p.X })]) { Pause = t.Pause })] },
    };

    /// <summary>
    /// The invariant culture keeps the point as decimal sign on any machine, as the comma already
    /// separates the numbers.
    /// </summary>
    static float[] Numbers(string group) => [.. group.Split(',').Select(n => float.Parse(n, CultureInfo.InvariantCulture))];
    static float Round(float v) => MathF.Round(v, 2);
}

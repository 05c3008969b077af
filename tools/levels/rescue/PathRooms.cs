using System.Globalization;
using System.Numerics;
using Tessarine.Games.Rescue.ToiletPath;

namespace Tessarine.Levels;

/// <summary>A place that an answer leads through; with a radius it goes round that place so many times.</summary>
sealed record PathStop(Vector2 Place, float Radius = 0, int Rings = 0)
{
    public override string ToString() => FormattableString.Invariant($"{Place.X:0},{Place.Y:0}{(Rings > 0 ? FormattableString.Invariant($",{Radius:0},{Rings}") : "")}");
}

/// <summary>A room as it is written down: one idea, and the answer as places for each child, the boy's first.</summary>
sealed record PathRoom(string Name, string Idea, PathLevel Level, PathStop[][] Answer);

/// <summary>
/// Reads rescue/paths-plans.txt. A room is a line with its name and idea, one with the children (feet > foot of the toilet) and the
/// things (middle, width, height), and one with the answer. A word holds until the next one. `shut-girl` is a curtain that the
/// girl's button moves, `open-girl` one that hangs open at first, `button-girl` her button; `slime` x,y > the x to which it creeps;
/// `imp` from > to; `wall 760>1560:0234` are imps that run from y to y in those of six columns; `corridors` are the shelves
/// between which two children stand.
/// </summary>
static class PathRooms
{
    const string File = "rescue/paths-plans.txt", Corridors = "107,795,90,310 387,795,90,310 693,795,90,310 973,795,90,310 540,685,216,90";
    static readonly float[] columns = [124, 290, 457, 623, 790, 956];

    public static PathRoom[] Read(Wanted wanted)
    {
        string[] lines = [.. System.IO.File.ReadAllLines(wanted.Beside(File)).Where(l => l.Length > 0 && l[0] != '#')];
        return [.. lines.Chunk(3).Select(l => Room(l[0].Split(": ", 2), l[1], l[2]))];
    }

    /// <summary>Writes the rooms' answers into the file; all else in it stays.</summary>
    public static void Save(Wanted wanted, PathRoom[] rooms)
    {
        string[] lines = System.IO.File.ReadAllLines(wanted.Beside(File));
        int at = 0;
        for (int i = 0; i < lines.Length; i++)
            if (lines[i].StartsWith("  = "))
            {
                var room = rooms[at++];
                lines[i] = "  = " + string.Join(' ', room.Level.Children.Zip(room.Answer, (c, a) => $"{c.Kind.ToString().ToLowerInvariant()} {string.Join(' ', (object[])a)}"));
            }
        System.IO.File.WriteAllText(wanted.Beside(File), string.Join('\n', lines) + "\n");
    }

    static PathRoom Room(string[] title, string content, string answer)
    {
        PathLevel level = new();
        List<PathThing> things = [];
        List<PathSwitch> switches = [];
        foreach (var (word, value) in Words(content.Replace("corridors", $"shelf {Corridors}")))
        {
            bool hers = word.EndsWith("girl");
            float[] n = word == "wall" ? [] : [.. value.Split(',', '>').Select(Number)];
            switch (word)
            {
                case "boy": level.Boy = new(n[0], n[1], n[2], n[3]); break;
                case "girl": level.Girl = new(n[0], n[1], n[2], n[3]); break;
                case "tub" or "basin" or "shelf": things.Add(new(Enum.Parse<Thing>(word, true), n[0], n[1], n[2], n[3])); break;
                case "rolls": things.Add(new(Thing.Rolls, n[0], n[1], 204, 176)); break;
                case "slime": things.Add(new(Thing.Slime, n[0], n[1], 208, 112, n.Length > 2 ? n[2] : float.NaN)); break;
                case "imp": things.Add(Imp(n[0], n[1], n[2], n[3])); break;
                case "wall":
                    var wall = value.Split('>', ':');
                    things.AddRange(wall[2].Select(c => columns[c - '0']).Select(x => Imp(x, Number(wall[0]), x, Number(wall[1]))));
                    break;
                case "shut-boy" or "shut-girl" or "open-boy" or "open-girl": things.Add(new(Thing.Curtain, n[0], n[1], n[2], n[3], Girl: hers, Open: word[0] == 'o')); break;
                case "button-boy" or "button-girl": switches.Add(new(n[0], n[1], hers)); break;
                default: throw new FormatException($"{title[0]}: nobody knows what \"{word}\" is.");
            }
        }
        var stops = Words(answer.Replace("=", "")).ToLookup(w => w.Word, w => w.Value.Split(',').Select(Number).ToArray());
        return new(title[0], title[1], level with { Things = [.. things], Switches = [.. switches] },
            [.. level.Children.Select(c => stops[c.Kind.ToString().ToLowerInvariant()].Select(n => new PathStop(new(n[0], n[1]), n.Length > 2 ? n[2] : 0, n.Length > 2 ? (int)n[3] : 0)).ToArray())]);
    }

    static PathThing Imp(float x, float y, float toX, float toY) => new(Thing.Imp, x, y, 124, 118, toX, toY);

    static IEnumerable<(string Word, string Value)> Words(string text)
    {
        string word = "";
        foreach (string part in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (char.IsLetter(part[0])) word = part;
            else yield return (word, part);
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}

using System.Numerics;
using Tessarine.Games.Drawing.Parking;

namespace Tessarine.Levels;

/// <summary>Players of car parks: they draw with the game's own pen, and drive as in the game.</summary>
static class ParkingPlayers
{
    /// <summary>A finger's places lie so far apart.</summary>
    const float Pace = .1f;
    /// <summary>A stage unit in the world.</summary>
    const float Unit = 1 / 108f;

    /// <summary>Draws a line for each car with the game's own pen, and drives. Who crashed stands in <paramref name="hit"/>.</summary>
    public static bool Wins(ParkingLevel level, IReadOnlyList<IReadOnlyList<Vector2>> ways, List<int>? hit = null, Vector2 aside = default, float pace = Pace)
    {
        MoveManager road = new(level);
        for (int i = 0; i < ways.Count; i++)
        {
            var v = road.vehicles[i];
            Pen.Begin(v);
            for (int k = 1; k < ways[i].Count; k++)
            {
                int paces = (int)MathF.Ceiling(Vector2.Distance(ways[i][k - 1], ways[i][k]) / pace);
                for (int p = 1; p <= paces; p++) Pen.Draw(level, v, aside + Vector2.Lerp(ways[i][k - 1], ways[i][k], p / (float)paces));
            }
        }
        bool crashed = false;
        if (!road.Start()) return false;
        for (int step = 0; step < 3000 && road.IsDriving && !crashed; step++)
            road.Step(1 / 60f, (news, v, _) =>
            {
                if (news != RoadNews.Crash) return;
                crashed = true;
                hit?.Add(Array.IndexOf(road.vehicles, v));
            });
        return !crashed && road.IsWon;
    }

    // ------------------------------------------------------------------ the answer

    static IReadOnlyList<Vector2>[] Answer(ParkingLevel level) => [.. level.Solution.Touches.Select(t => t.Way)];

    /// <summary>How often the answer wins exactly drawn, and 11 and 25 stage units aside to four sides.</summary>
    public static int Placed(ParkingLevel level)
    {
        Vector2[] sides = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];
        return sides.SelectMany(s => (Vector2[])[s * 11, s * 25]).Append(default).Count(aside => Wins(level, Answer(level), aside: aside * Unit));
    }

    /// <summary>How often it wins for a finger that trembles by 22 stage units and goes at another speed each time.</summary>
    public static int Trembling(ParkingLevel level, Random random, int games) => Enumerable.Range(0, games).Count(_ =>
        Wins(level, [.. Answer(level).Select(way => Tremble(way, random))], pace: .08f + .2f * random.NextSingle()));

    static List<Vector2> Tremble(IReadOnlyList<Vector2> way, Random random)
    {
        const float width = 22 * Unit, every = .6f;
        List<Vector2> shaken = [way[0]];
        for (int i = 1; i < way.Count; i++)
        {
            int pieces = Math.Max(1, (int)(Vector2.Distance(way[i - 1], way[i]) / every));
            for (int k = 1; k <= pieces; k++)
            {
                var (y, x) = MathF.SinCos(random.NextSingle() * 2 * MathF.PI);
                shaken.Add(Vector2.Lerp(way[i - 1], way[i], k / (float)pieces) + new Vector2(x, y) * width * random.NextSingle());
            }
        }
        return shaken;
    }
}

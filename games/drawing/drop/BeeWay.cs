namespace Tessarine.Games.Drawing.Drop;

/// <summary>The ways of thrown back bees to the friends, round all that is solid just now. Friends and bees are in nobody's way.</summary>
public sealed class BeeWay
{
    const float Cell = .2f, Left = -4.7f, Low = -5.3f, Wide = 9.4f, High = 10, Touch = .12f, Near = .5f;
    const int Columns = (int)(Wide / Cell), Rows = (int)(High / Cell), Ahead = 2;
    static readonly int[] around = [1, -1, Columns, -Columns];

    readonly int[] next = new int[Columns * Rows];
    const int Goal = -2, None = -1;

    public BeeWay(Scene scene, IReadOnlyList<SaveBallPlayer> friends)
    {
        var free = new bool[next.Length];
        Queue<int> open = new();
        for (int i = 0; i < next.Length; i++)
        {
            next[i] = None;
            var at = Place(i);
            free[i] = scene.Physics().Circle(at, SaveBeeEne.Radius, ~(1u << DropField.Bees)).All(c => c.IsSensor || c.Object.Get<SaveBallPlayer>() != null);
            if (!free[i] || !friends.Any(f => Vector2.Distance(f.Object.WorldPosition, at) < DropField.Ball + SaveBeeEne.Radius + Touch)) continue;
            next[i] = Goal;
            open.Enqueue(i);
        }
        while (open.TryDequeue(out int i))
            foreach (int by in around)
            {
                int to = i + by;
                if (to < 0 || to >= next.Length || Math.Abs(to % Columns - i % Columns) > 1 || !free[to] || next[to] != None) continue;
                next[to] = i;
                open.Enqueue(to);
            }
    }

    static Vector2 Place(int i) => new(Left + Cell * (i % Columns + .5f), Low + Cell * (i / Columns + .5f));

    /// <summary>Where a bee flies on from here; nothing where it dives, or where there is no way.</summary>
    public Vector2? From(Vector2 at)
    {
        int cell = Math.Clamp((int)((at.Y - Low) / Cell), 0, Rows - 1) * Columns + Math.Clamp((int)((at.X - Left) / Cell), 0, Columns - 1);
        if (next[cell] == None) cell = Enumerable.Range(0, next.Length).Where(i => next[i] != None && Vector2.Distance(Place(i), at) < Near).DefaultIfEmpty(cell).MinBy(i => Vector2.DistanceSquared(Place(i), at));
        if (next[cell] < 0) return null;
        for (int i = 0; i < Ahead && next[cell] >= 0; i++) cell = next[cell];
        return Place(cell);
    }
}

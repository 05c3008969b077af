namespace Tessarine.Games.Drawing.Drop;

/// <summary>The ways of thrown back bees to the friends, round all that is solid just now. Friends and bees are in nobody's way.</summary>
public sealed class BeeWay
{
    const float Cell = .2f, Touch = .12f, Near = .5f;
    const int Ahead = 2;
    static readonly Vector2 low = new(-4.7f, -5.3f), high = new(4.7f, 4.7f);

    readonly Net net;
    readonly HashSet<int> goals;
    readonly int[] next;

    public BeeWay(Scene scene, IReadOnlyList<SaveBallPlayer> friends)
    {
        net = new(low, high, Cell, p => scene.Physics().Circle(p, SaveBeeEne.Radius, ~(1u << DropField.Bees)).All(c => c.IsSensor || c.Object.Get<SaveBallPlayer>() != null));
        goals = [.. net.Free.Where(i => friends.Any(f => Vector2.Distance(f.Object.WorldPosition, net.Place(i)) < DropField.Ball + SaveBeeEne.Radius + Touch))];
        next = net.Towards(goals);
    }

    /// <summary>Where a bee flies on from here; nothing where it dives, or where there is no way.</summary>
    public Vector2? From(Vector2 at)
    {
        int cell = net.Nearest(at, i => next[i] >= 0 || goals.Contains(i));
        if (next[cell] < 0 || cell != net.At(at) && Vector2.Distance(net.Place(cell), at) > Near) return null;
        for (int i = 0; i < Ahead && next[cell] >= 0; i++) cell = next[cell];
        return net.Place(cell);
    }
}

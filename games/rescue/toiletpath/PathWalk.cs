namespace Tessarine.Games.Rescue.ToiletPath;

/// <summary>One child of the rules: where it is and how far it has got.</summary>
public sealed class Walker(ParkingColor kind, PathChild child)
{
    public ParkingColor Kind => kind;
    public PathChild Child => child;
    public MovePath? Path { get; internal set; }
    public Vector2 Place => Path?.Place ?? child.Place;
    public bool isReachToTheDestination { get; internal set; }
    public bool IsHit { get; internal set; }
}

public enum PathNews { Coin, Switch, Seated, Bump }

/// <summary>
/// The rules of a level, without pictures: once every child has its way, all set out in the same step. Whoever bumps loses the
/// level, at once; it is won when all sit.
/// </summary>
public sealed class PathWalk
{
    /// <summary>Only the footprint bumps: half the ribbon against things, feet so far apart against each other.</summary>
    public const float Foot = 28, Apart = 120;
    /// <summary>A toilet takes its child when no point of the way left lies further away than this.</summary>
    public const float NearEnd = 3.5f * 108;
    public const float CoinReach = 62, SwitchReach = 66;
    /// <summary>The cabin around the toilet's foot.</summary>
    public const float HalfCabin = 150, CabinUp = 294, CabinDown = 6;

    readonly PathLevel level;
    readonly bool[] coins, switches;
    /// <summary>Seconds that each thing has run: a shut curtain holds imps up.</summary>
    readonly float[] ran;

    public IReadOnlyList<Walker> Walkers { get; }
    public bool IsWalking { get; private set; }
    public bool IsLost { get; private set; }
    public bool IsWon { get; private set; }

    public PathWalk(PathLevel level)
    {
        this.level = level;
        (coins, switches, ran) = (new bool[level.Coins.Length], new bool[level.Switches.Length], new float[level.Things.Length]);
        Walkers = [.. level.Children.Select(c => new Walker(c.Kind, c.Child))];
    }

    public static bool IsInCabin(Vector2 toilet, Vector2 p, float more = 0) =>
        MathF.Abs(p.X - toilet.X) < HalfCabin + more && p.Y > toilet.Y - CabinUp - more && p.Y < toilet.Y + CabinDown + more;

    /// <summary>The child takes this way; true when it was the last one and all can go.</summary>
    public bool Connect(Walker walker, IReadOnlyList<Vector2> way)
    {
        walker.Path = new(way);
        return Walkers.All(w => w.Path != null);
    }

    public void Begin() => IsWalking = true;

    public bool IsOpen(PathThing curtain) => IsPressed(curtain.Girl) != curtain.Open;

    bool IsPressed(bool girl)
    {
        for (int i = 0; i < switches.Length; i++) if (switches[i] && level.Switches[i].Girl == girl) return true;
        return false;
    }

    /// <summary>Where a thing of the level is now.</summary>
    public Vector2 PlaceOf(int thing, float age) => level.Things[thing].PlaceAt(age, ran[thing]);

    void RunImps(float seconds, Action<PathNews, Walker, int>? tell)
    {
        for (int i = 0; i < ran.Length; i++)
        {
            if (level.Things[i] is not { Kind: Thing.Imp } imp) continue;
            if (!IsHeldUp(imp, imp.PlaceAt(0, ran[i]), imp.PlaceAt(0, ran[i] + seconds))) ran[i] += seconds;
            // what they run over is the player's, too
            TakeCoins(imp.PlaceAt(0, ran[i]), Walkers[0], tell);
        }
    }

    /// <summary>Its next step would lead into a shut curtain. Out of one that has shut above it, it runs on.</summary>
    bool IsHeldUp(PathThing imp, Vector2 now, Vector2 next)
    {
        foreach (var c in level.Things)
            if (c.Kind == Thing.Curtain && !IsOpen(c) && c.Distance(next, c.Place) is var far && far < imp.W / 2 && far < c.Distance(now, c.Place)) return true;
        return false;
    }

    /// <param name="age">Seconds since the level began, for what creeps meanwhile.</param>
    /// <param name="tell">Hears what happened, with the child and the number of the thing in its list (-1: another child, -2: a wrong toilet).</param>
    public void Step(float seconds, float age, Action<PathNews, Walker, int>? tell = null)
    {
        if (!IsWalking || IsLost || IsWon) return;
        RunImps(seconds, tell);
        foreach (var w in Walkers)
        {
            if (w.isReachToTheDestination) continue;
            w.Path!.Step(seconds);
            Collect(w, tell);
            if (Obstacle(w, age) is { } thing) { Bump(w, thing, tell); continue; }
            bool home = IsInCabin(w.Child.Toilet, w.Place) && w.Path.StaysWithin(NearEnd);
            // a way is only taken when it ends at the toilet
            if (home || w.Path.IsAtEnd) { w.isReachToTheDestination = true; tell?.Invoke(PathNews.Seated, w, 0); }
        }
        if (Walkers is [{ isReachToTheDestination: false } a, { isReachToTheDestination: false } b] && Vector2.Distance(a.Place, b.Place) < Apart) { Bump(a, -1, tell); Bump(b, -1, tell); }
        IsWon = !IsLost && Walkers.All(w => w.isReachToTheDestination);
    }

    void Bump(Walker w, int thing, Action<PathNews, Walker, int>? tell)
    {
        (w.IsHit, IsLost) = (true, true);
        tell?.Invoke(PathNews.Bump, w, thing);
    }

    void TakeCoins(Vector2 at, Walker w, Action<PathNews, Walker, int>? tell)
    {
        for (int i = 0; i < coins.Length; i++)
            if (!coins[i] && Vector2.Distance(at, new(level.Coins[i].X, level.Coins[i].Y)) < CoinReach) { coins[i] = true; tell?.Invoke(PathNews.Coin, w, i); }
    }

    void Collect(Walker w, Action<PathNews, Walker, int>? tell)
    {
        TakeCoins(w.Place, w, tell);
        for (int i = 0; i < switches.Length; i++)
            if (!switches[i] && level.Switches[i].Girl == (w.Kind == ParkingColor.Girl) && Vector2.Distance(w.Place, level.Switches[i].Place) < SwitchReach)
            {
                switches[i] = true;
                tell?.Invoke(PathNews.Switch, w, i);
            }
    }

    int? Obstacle(Walker w, float age)
    {
        for (int i = 0; i < level.Things.Length; i++)
        {
            var t = level.Things[i];
            if (t.Kind == Thing.Curtain && IsOpen(t)) continue;
            if (t.Distance(w.Place, PlaceOf(i, age)) < Foot) return i;
        }
        foreach (var other in Walkers) if (other != w && IsInCabin(other.Child.Toilet, w.Place)) return -2;
        return null;
    }
}

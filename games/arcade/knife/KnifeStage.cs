namespace Tessarine.Games.Arcade.Knives;

public enum RimKind { Thrown, Fixed, Guard, Coin }

/// <summary>Something on the rim; its angle turns with the disc, 0 is right and 90 below while the disc has not turned.</summary>
public sealed record RimThing(RimKind Kind, float Angle)
{
    public const float Blade = 13, Guard = 20;
    /// <summary>Degrees of the rim that it takes.</summary>
    public float Width => Kind switch { RimKind.Coin => 0, RimKind.Guard => Guard, _ => Blade };
}

/// <summary>What a stage is made of, once all chances have been drawn.</summary>
public sealed record StagePlan(int Knives, float Speed, IReadOnlyList<LerpType> Curves, int Coins, int Fixed, int Guards, BossStateConfig? Boss = null);

/// <summary>What has come of a throw.</summary>
public enum Throwing { Nothing, Stuck, Bounced }

/// <summary>
/// One stage as plain data: what stands on the rim, how the disc turns, the blade in the hand and the one on its way. The same
/// for the game and for whoever plays it without a picture.
/// </summary>
public sealed class KnifeStage
{
    /// <summary>Places on the rim, evenly apart, the first straight up.</summary>
    public const int Slots = 16;
    /// <summary>World units from the hand to the rim, and how many of them a blade flies in a second.</summary>
    const float Way = 3.85f, knifeUpSpeed = 100;
    public const float Flight = Way / knifeUpSpeed;
    /// <summary>Until the next blade has come into the hand, and between two throws at least.</summary>
    public const float knifeDelayTime = .05f, ThrowsApart = .15f;
    /// <summary>A blade takes the coins that stand so near to it.</summary>
    const float CoinReach = 11;
    const float Below = 90;

    readonly Random chance;
    float flying = -1, handIn = -1, rest;

    public KnifeStage(Random chance, StagePlan plan)
    {
        (this.chance, Plan, knifeCount) = (chance, plan, plan.Knives);
        Turning = new(chance, plan.Speed, plan.Curves);
        List<int> listTargetPos = [.. Enumerable.Range(0, Slots)];
        foreach (var (kind, count) in new[] { (RimKind.Coin, plan.Coins), (RimKind.Fixed, plan.Fixed), (RimKind.Guard, plan.Guards) })
            for (int i = 0; i < count && listTargetPos.Count > 0; i++)
            {
                int at = chance.Next(listTargetPos.Count);
                Rim.Add(new(kind, listTargetPos[at] * 360f / Slots - Below));
                listTargetPos.RemoveAt(at);
            }
    }

    public StagePlan Plan { get; }
    public TargetTurning Turning { get; }
    public List<RimThing> Rim { get; } = [];
    /// <summary>Not thrown yet, with the one in the hand.</summary>
    public int knifeCount { get; private set; }
    public bool IsOutOfKnifeCount => knifeCount == 0;
    public bool HasBlade { get; private set; }
    public bool IsFlying => flying >= 0;
    public bool CanThrow => HasBlade && !IsFlying && rest <= 0;
    /// <summary>What the last blade hit, and the coins that it took.</summary>
    public RimThing? Hit { get; private set; }
    public List<RimThing> Taken { get; } = [];
    /// <summary>Degrees that were left beside the last blade that stuck.</summary>
    public float LastRoom { get; private set; } = 180;

    /// <summary>Where on the turned disc a blade from below would arrive.</summary>
    public float Arrival => Below - Turning.Turn;

    /// <summary>The next blade comes into the hand.</summary>
    public void Bring(float after = 0) { if (knifeCount > 0) handIn = after + knifeDelayTime; }

    public bool Throw()
    {
        if (!CanThrow) return false;
        (HasBlade, flying, rest) = (false, 0, ThrowsApart);
        knifeCount--;
        return true;
    }

    /// <summary>A bounced blade is given back.</summary>
    public void GiveBack() { knifeCount++; Bring(); }

    public Throwing Step(float seconds, bool goesOn = true)
    {
        Turning.Step(seconds, goesOn);
        rest -= seconds;
        if (handIn >= 0 && (handIn -= seconds) < 0) HasBlade = true;
        if (!IsFlying || (flying += seconds) < Flight) return Throwing.Nothing;
        flying = -1;
        return Arrive();
    }

    Throwing Arrive()
    {
        float at = Arrival;
        Taken.Clear();
        Taken.AddRange(Rim.Where(t => t.Kind == RimKind.Coin && Apart(t.Angle, at) < CoinReach));
        foreach (var coin in Taken) Rim.Remove(coin);
        Hit = Rim.Where(t => t.Width > 0 && Gap(t, at) < 0).MinBy(t => Gap(t, at));
        if (Hit != null) return Throwing.Bounced;
        LastRoom = Room(at);
        Rim.Add(new(RimKind.Thrown, at));
        Bring();
        return Throwing.Stuck;
    }

    /// <summary>Degrees between a thing and a blade that would arrive there; below 0 they meet.</summary>
    public static float Gap(RimThing thing, float at) => Apart(thing.Angle, at) - (thing.Width + RimThing.Blade) / 2;
    public static float Apart(float a, float b) => MathF.Abs(MathF.IEEERemainder(a - b, 360));
    public float Room(float at) => Rim.Where(t => t.Width > 0).Select(t => Gap(t, at)).DefaultIfEmpty(180).Min();
}

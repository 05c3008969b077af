namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>A finished figure wakes, hops twice on its feet, and sways from then on.</summary>
public sealed class Joy : Component
{
    const float After = .5f, HopTime = .42f, Highest = 62, Squash = .07f, Sway = 1.6f, SwayTime = 1.5f;
    const int Hops = 2;

    /// <summary>How far below the board's middle it stands.</summary>
    public float Feet { get; set; }
    /// <summary>How far it can jump and stay on the board.</summary>
    public float Headroom { get; set; }
    public Hue Hue { get; set; }
    float age;
    int landed;

    protected override void OnStep()
    {
        age += Time.Delta;
        float t = (age - After) / HopTime;
        if (t < 0) return;
        int hop = (int)t;
        if (hop > landed && landed < Hops) Land(++landed);
        // it stretches in the air and is flat where it leaves and lands; the second hop is lower
        float share = t < Hops ? MathF.Pow(.6f, hop) : 0, arc = MathF.Sin(MathF.PI * (t - hop)), stretch = Squash * share * (1.6f * arc - .6f);
        float calm = MathF.Max(0, age - After - Hops * HopTime), sway = Sway * MathF.Sin(calm * MathF.Tau / SwayTime);
        Object.Scale = new(1 - stretch, 1 + stretch);
        Object.Turn = sway;
        float turn = sway * MathF.PI / 180;
        // feet stay where they are
        Object.Position = new(Feet * MathF.Sin(turn), Feet * (1 - Object.Scale.Y * MathF.Cos(turn)) - MathF.Min(Highest, Headroom) * share * arc);
    }

    void Land(int count)
    {
        int dust = 10 - 3 * count;
        foreach (float side in new[] { -150f, 150 }) Object.Parent!.Burst(new(side, Feet + 20), Hue, dust, 320, 20);
    }
}

using System.Numerics;
using Tessarine.Engine;
using Tessarine.Games.Rescue.Bridge;

namespace Tessarine.Levels;

/// <summary>Lays out one level of the bridge with some chance in it, and proposes strokes for it. Stage units.</summary>
sealed class BridgePlan(Random random)
{
    /// <summary>How high above the ground a stroke is drawn.</summary>
    const int Over = 46;
    const int Child = 165, Door = 905;

    readonly List<BridgeLedge> ledges = [];
    readonly List<BridgePlank> planks = [];
    readonly List<BridgeBall> weights = [], boulders = [];
    BridgeSpot? button;
    BridgeGate? gate;
    int child = Child;

    /// <summary>Strokes that should win, the likeliest first.</summary>
    public List<Vector2[]> Strokes { get; } = [];

    int Any(int a, int b) => random.Next(a, b + 1);
    void Ledge(int left, int right, int top) => ledges.Add(new(left, right, top));
    void Stroke(params (int X, int Y)[] way) => Strokes.Add([.. way.Select(p => new Vector2(p.X, p.Y))]);

    public BridgeLevel Lay(string plan, int n)
    {
        switch (plan)
        {
            case "gap": Gap(0, Any(240, 300)); break;
            case "wide": Gap(0, Any(330, 380)); break;
            case "step": Gap(Any(110, 160), Any(200, 260)); break;
            case "high": Gap(Any(200, 250), Any(220, 280)); break;
            case "down": Gap(-Any(110, 170), Any(260, 320)); break;
            case "two": Two(); break;
            case "hill": Hill(); break;
            case "roof": Roof(1, false); break;
            case "roofs": Roof(2, false); break;
            case "roofswitch": Roof(1, true); break;
            case "switch": Switch(0, n % 4 == 0); break;
            case "switchstep": Switch(Any(60, 110), n % 4 == 0); break;
            case "twoswitch": TwoSwitch(); break;
            case "boulder": Boulder(false); break;
            case "boulderstep": Boulder(true); break;
            default: throw new ArgumentException(plan);
        }
        return new() { Ledges = [.. ledges], Planks = [.. planks], Weights = [.. weights], Boulders = [.. boulders], Switch = button, Gate = gate, ChildX = child, DoorX = Door, Girl = n % 2 == 0 };
    }

    void Gap(int up, int wide)
    {
        int top = Any(1030, 1100), left = Any(370, 400);
        Ledge(10, left, top);
        Ledge(left + wide, 1100, top - up);
        Stroke((left - 95, top - Over), (Math.Min(left + wide + 95, 800), top - up - Over));
        Stroke((left - 110, top - Over - 20), (Math.Min(left + wide + 60, 800), top - up - Over - 30));
    }

    /// <summary>Two gaps with a pillar between them, sometimes a low one.</summary>
    void Two()
    {
        int top = Any(1030, 1080), low = top + Any(0, 60);
        Ledge(10, 330, top);
        Ledge(470, 590, low);
        Ledge(740, 1100, top);
        Stroke((258, top - Over), (800, top - Over));
    }

    /// <summary>The pillar stands higher than both sides: the line has to go over it.</summary>
    void Hill()
    {
        int top = Any(1070, 1130), hill = top - Any(110, 150), right = top - Any(0, 60), a = Any(450, 480), b = a + Any(90, 120);
        Ledge(10, 340, top);
        Ledge(a, b, hill);
        Ledge(740, 1100, right);
        for (int over = 30; over <= 60; over += 15)
            Stroke((262, top - over), (a - 30, hill - over), (b + 30, hill - over), (800, right - over));
    }

    /// <summary>Weights over the way; two boards in the air can carry a roof.</summary>
    void Roof(int count, bool withSwitch)
    {
        int top = Any(1120, 1180), y = top - Any(352, 372), a = Any(350, 390), b = withSwitch ? 650 : Any(650, 690);
        Ledge(10, 1100, top);
        planks.Add(new(a, y, 110));
        planks.Add(new(b, y, 110));
        int middle = (a + b) / 2;
        for (int i = 0; i < count; i++) weights.Add(new(middle + (count == 1 ? 0 : (i * 2 - 1) * 66), Any(350, 430) + i * 120, count == 1 ? 60 : 50));
        int over = y - 62;
        if (!withSwitch)
        {
            Stroke((a - 60, over - 10), (middle, over + 6), (b + 60, over - 10));
            Stroke((a - 60, over), (b + 60, over));
            return;
        }
        // the button hangs below the roof, so that the line has to dip
        button = new(middle, y + 66);
        gate = new(760, top - 8, 240);
        Stroke((a - 60, over), (middle - 34, over), (middle - 10, y + 52), (middle + 10, y + 52), (middle + 34, over), (b + 60, over));
    }

    /// <summary>A gate before the door; its button lies deep in the gap, and a loop of the line has to touch it.</summary>
    void Switch(int up, bool fades)
    {
        int top = Any(1030, 1090), left = Any(360, 390), right = left + Any(210, 240), deep = top + Any(90, 160), x = (left + right) / 2 + Any(-30, 30);
        Ledge(10, left, top);
        Ledge(right, 1100, top - up);
        button = new(x, deep);
        gate = new(758, top - up - 8, 250, fades);
        int Y(int at) => top - Over - up * (at - left + 90) / (right - left + 180);
        Stroke((left - 90, top - Over), (x - 30, Y(x - 30)), (x - 10, deep - 20), (x + 10, deep - 20), (x + 30, Y(x + 30)), (right + 90, top - up - Over));
        Stroke((left - 90, top - Over), (x - 24, Y(x - 24)), (x, deep), (x + 24, Y(x + 24)), (right + 70, top - up - Over));
    }

    void TwoSwitch()
    {
        int top = Any(1030, 1080), deep = top + Any(90, 140), x = Any(0, 1) == 0 ? 385 : 625;
        Ledge(10, 320, top);
        Ledge(455, 555, top);
        Ledge(690, 1100, top);
        button = new(x, deep);
        gate = new(770, top - 8, 250, true);
        Stroke((250, top - Over), (x - 30, top - Over), (x - 10, deep - 20), (x + 10, deep - 20), (x + 30, top - Over), (726, top - Over));
    }

    /// <summary>A stone on a slanting board behind the child, and a wall with a hole at its foot: the line has to close it.</summary>
    void Boulder(bool step)
    {
        const float lean = 35 * MathF.PI / 180;
        int top = Any(1090, 1140), wall = Any(352, 366), length = Any(290, 310), hole = Any(128, 140);
        float footX = wall - 92, footY = top - 40;
        Ledge(10, step ? 690 : 1100, top);
        if (step) Ledge(680, 1100, top - Any(40, 54));
        planks.Add(new(MathF.Round(footX - MathF.Cos(lean) * length / 2), MathF.Round(footY - MathF.Sin(lean) * length / 2), length, 35));
        planks.Add(new(wall, top - hole - 130, 260, 90));
        float up = length * .86f;
        boulders.Add(new(MathF.Round(footX - MathF.Cos(lean) * up + MathF.Sin(lean) * 66), MathF.Round(footY - MathF.Sin(lean) * up - MathF.Cos(lean) * 66), 44));
        child = wall + 105;
        foreach (int aside in new[] { 44, 50, 56 })
            foreach (int high in new[] { 230, 280, 330 })
                Stroke((wall - aside, top - 34), (wall - aside, top - high));
    }
}

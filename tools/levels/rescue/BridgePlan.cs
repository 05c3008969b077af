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
            case "stairs": Stairs(1, false); break;
            case "downstairs": Stairs(-1, false); break;
            case "stairswitch": Stairs(1, true); break;
            case "islands": Islands(); break;
            case "stones": Stones(); break;
            case "cliff": Cliff(); break;
            case "lean": Lean(); break;
            case "longroof": LongRoof(); break;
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

    /// <summary>A pillar between two heights, higher than a straight line would pass; the button may lie deep before it.</summary>
    void Stairs(int way, bool withSwitch)
    {
        int top = way > 0 ? Any(1110, 1150) : Any(930, 960), up = way * Any(140, 170), left = Any(320, 340), a = withSwitch ? left + 170 : left + Any(130, 150), b = a + Any(100, 120), right = Any(735, 750);
        int pillar = way > 0 ? top - up + Any(0, 15) : top - Any(10, 30);
        Ledge(10, left, top);
        Ledge(a, b, pillar);
        Ledge(right, 1100, top - up);
        if (!withSwitch)
        {
            for (int over = 34; over <= 64; over += 15)
                Stroke((left - 78, top - over), (a - 24, pillar - over), (b + 24, pillar - over), (right + 62, top - up - over));
            return;
        }
        int x = (left + a) / 2, deep = top + Any(80, 130);
        button = new(x, deep);
        gate = new(right + 30, top - up - 8, 250, true);
        Stroke((left - 78, top - Over), (x - 26, top - Over - 30), (x - 9, deep - 20), (x + 9, deep - 20), (x + 26, top - Over - 60), (a - 14, pillar - Over), (b + 24, pillar - Over), (right + 8, top - up - Over));
    }

    /// <summary>Three gaps; of the two pillars between them one is high.</summary>
    void Islands()
    {
        int top = Any(1070, 1110), high = top - Any(90, 120), low = top + Any(0, 30), first = Any(0, 1);
        int Pillar(int i) => i == first ? high : low;
        Ledge(10, 290, top);
        Ledge(405, 485, Pillar(0));
        Ledge(590, 670, Pillar(1));
        Ledge(780, 1100, top);
        int peak = first == 0 ? 405 : 590;
        for (int over = 34; over <= 64; over += 15)
            Stroke((212, top - over), (peak - 22, high - over), (peak + 102, high - over), (842, top - over));
    }

    /// <summary>Stepping stones that climb to a peak and fall again.</summary>
    void Stones()
    {
        int top = Any(1090, 1130), peak = top - Any(130, 160), half = top - Any(50, 70);
        Ledge(10, 255, top);
        Ledge(360, 410, half);
        Ledge(512, 568, peak);
        Ledge(670, 720, half);
        Ledge(825, 1100, top);
        for (int over = 34; over <= 64; over += 15)
            Stroke((190, top - over), (345, half - over), (485, peak - over), (595, peak - over), (735, half - over), (865, top - over));
    }

    /// <summary>From a tower down to the door, over a crag that stands in the way of a straight line.</summary>
    void Cliff()
    {
        int top = Any(800, 840), low = top + Any(250, 280), crag = top - Any(50, 80);
        Ledge(10, 300, top);
        Ledge(430, 520, crag);
        Ledge(700, 1100, low);
        for (int over = 30; over <= 60; over += 15)
            Stroke((230, top - over), (420, crag - over), (530, crag - over), (790, low - over));
    }

    /// <summary>The boards hang at two heights: a straight low line lies on neither.</summary>
    void Lean()
    {
        int top = Any(1120, 1170), low = top - Any(352, 372), high = low - Any(70, 110), a = Any(350, 390), b = Any(650, 690);
        bool rises = Any(0, 1) == 0;
        int left = rises ? low : high, right = rises ? high : low, middle = (a + b) / 2;
        Ledge(10, 1100, top);
        planks.Add(new(a, left, 110));
        planks.Add(new(b, right, 110));
        weights.Add(new(middle, Any(340, 400), 58));
        for (int over = 62; over <= 82; over += 10)
        {
            Stroke((a - 60, left - over), (b + 60, right - over));
            Stroke((a - 60, left - over), (middle, (left + right) / 2 - over + 40), (b + 60, right - over));
        }
    }

    /// <summary>Three boards, and a weight over each of the two spaces between them.</summary>
    void LongRoof()
    {
        int top = Any(1130, 1170), y = top - Any(352, 372), sag = Any(-50, 50);
        Ledge(10, 1100, top);
        int[] at = [325, 540, 755];
        for (int i = 0; i < 3; i++) planks.Add(new(at[i], i == 1 ? y + sag : y, 90));
        weights.Add(new(432, Any(340, 400), 48));
        weights.Add(new(648, Any(420, 480), 48));
        for (int over = 60; over <= 80; over += 10)
            Stroke((at[0] - 55, y - over), (at[0] + 40, y - over), (at[1] - 40, y + sag - over), (at[1] + 40, y + sag - over), (at[2] - 40, y - over), (at[2] + 55, y - over));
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

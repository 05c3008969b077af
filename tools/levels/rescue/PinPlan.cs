using Tessarine.Games.Rescue.Pins;
using static System.FormattableString;

namespace Tessarine.Levels;

/// <summary>Lays out one level of the pins: rooms above each other, what lies in them, and the pins between. Stage units.</summary>
sealed class PinPlan(Random random)
{
    const int Left = 122, Right = 958, Top = 254;
    const HeapKind C = HeapKind.Coloured, G = HeapKind.Grey, B = HeapKind.Bomb;

    readonly List<string> rooms = [];
    readonly List<PinHeap> heaps = [];
    readonly List<PinRod> pins = [];
    readonly List<PinSpot> gullies = [];
    readonly List<PinSheet> sheets = [];
    readonly List<int> order = [];

    int Any(int a, int b) => random.Next(a, b + 1);
    void Room(params (int X, int Y)[] corners) => rooms.Add(string.Join(' ', corners.Select(p => Invariant($"{p.X},{p.Y}"))));
    void Heap(HeapKind kind, int left, int top, int right, int bottom, int count) => heaps.Add(new(kind, left, top, right, bottom, kind == B ? 1 : count));
    /// <summary>A pin of the solution; they are laid in the order in which they are pulled.</summary>
    void Pull(float x, float y, float length, float angle) { order.Add(pins.Count); pins.Add(new(x, y, length, angle)); }
    /// <summary>One that had better stay.</summary>
    void Leave(float x, float y, float length, float angle) => pins.Add(new(x, y, length, angle, true));

    public PinLevel Lay(string plan, int n)
    {
        switch (plan)
        {
            case "single": Upper(Left, Right, 264, 176, C, 60, 480, 760); Lower(Left, 440, 742); Neck(264, 664, true, 176); break;
            case "storeys": Storeys(C, G, ' '); break;
            case "reverse": Storeys(G, C, ' '); break;
            case "storeysbomb": Storeys(C, G, 'b'); break;
            case "reversebomb": Storeys(G, C, 'b'); break;
            case "reversegrey": Storeys(G, C, 'g'); break;
            case "storeysgrey": Storeys(C, G, 'g'); break;
            case "twins": Twins(C, G, null); break;
            case "twinsbomb": Twins(C, B, G); break;
            case "bombtwins": Twins(B, C, G); break;
            case "triplets": Triplets(C, G, B); break;
            case "three": Three(false); break;
            case "threebomb": Three(true); break;
            case "paper": Paper(low: false); break;
            case "paperlow": Paper(low: true); break;
            case "sluice": Sluice(second: false); break;
            case "sluicebomb": Sluice(second: true); break;
            case "pit": Pit(); break;
            case "cellar": Cellar(C, G, bomb: false); break;
            case "cellarbomb": Cellar(C, G, bomb: true); break;
            case "wall": Cellar(G, C, bomb: true); break;
            case "ladder": Ladder(bomb: false); break;
            case "ladderbomb": Ladder(bomb: true); break;
            case "guards": Triplets(B, C, B); break;
            case "attic": Attic(); break;
            default: throw new ArgumentException(plan);
        }
        return new() { Rooms = string.Join(';', rooms), Heaps = [.. heaps], Pins = [.. pins], Gullies = [.. gullies], Sheets = [.. sheets], Order = [.. order], Girl = n % 2 == 0 };
    }

    /// <summary>A room whose floor leads to a neck.</summary>
    void Upper(int left, int right, int neck, int wide, HeapKind kind, int count, int floor, int foot, int top = Top)
    {
        int lip = floor + Math.Clamp((Math.Max(neck - left, right - neck - wide)) / 4, 60, 132);
        Room((left, top), (right, top), (right, floor), (neck + wide, lip), (neck + wide, foot), (neck, foot), (neck, lip), (left, floor));
        Heap(kind, left, top, right, lip + 60, count);
    }

    /// <summary>The room over the jar, with its outlet.</summary>
    void Lower(int left, int right, int top)
    {
        int floor = right > 440 ? 1080 - (right - 440) / 4 : 1080;
        Room((left, top), (right, top), (right, floor), (440, 1080), (440, 1250), (264, 1250), (264, 1080), (left, 1080 - (264 - left) * 7 / 10));
    }

    void Outlet() => Pull(244, 1136, 250, 0);
    /// <summary>Closes a neck; its ring lies at that side.</summary>
    void Neck(int neck, int y, bool ringRight, int wide = 156) => Pull(ringRight ? neck - 20 : neck + wide + 20, y, wide + 44, ringRight ? 0 : 180);

    /// <summary>One room above another; beside the lower one there may be a pocket with a bomb, or with more grey balls.</summary>
    void Storeys(HeapKind up, HeapKind low, char pocket)
    {
        int neck = pocket == ' ' ? Any(300, 470) : Any(410, 500);
        int many = Any(52, 60), few = Any(14, 20);
        Upper(Left, Right, neck, 156, up, up == C ? many : few + 10, 480, 760);
        if (pocket == ' ') Lower(Left, Right, 742);
        else Room((Left, 742), (Right, 742), (Right, 912), (700, 966), (440, 1080), (440, 1250), (264, 1250), (264, 1080), (Left, 980));
        Heap(low, Left, 742, pocket == ' ' ? 760 : 700, 1110, low == C ? 30 : few);
        Neck(neck, 664, neck < 640);
        if (pocket == 'g') { Heap(G, 770, 742, Right, 960, 4); Pull(752, 740, 240, 90); }
        Outlet();
        if (pocket == 'b') { Heap(B, 800, 742, Right, 940, 1); Leave(752, 740, 240, 90); }
    }

    /// <summary>Two rooms side by side above the lower one.</summary>
    void Twins(HeapKind left, HeapKind right, HeapKind? low)
    {
        // a bomb needs less room
        int wall = left == B ? 400 : right == B ? 680 : Any(500, 580);
        int a = (Left + wall - 30) / 2 - 75, b = (wall + 30 + Right) / 2 - 75;
        Upper(Left, wall - 30, a, 150, left, left == C ? 34 : 22, 450, 760);
        Upper(wall + 30, Right, b, 150, right, right == C ? 34 : 22, 450, 760);
        Lower(Left, Right, 742);
        if (low is { } k) Heap(k, Left, 742, 700, 1110, Any(14, 20));
        if (left != B) Neck(a, 655, left: true);
        if (right != B) Neck(b, 655, left: false);
        Outlet();
        // what stays leans towards the jar
        if (left == B) Leave(a + 170, 672, 194, 190);
        if (right == B) Leave(b - 20, 672, 194, -10);

        void Neck(int neck, int y, bool left) => this.Neck(neck, y, !left, 150);
    }

    /// <summary>Three small rooms side by side; a bomb or two among them.</summary>
    void Triplets(params HeapKind[] kinds)
    {
        if (kinds[0] != B) random.Shuffle(kinds);
        int[] necks = [152, 440, 728];
        for (int i = 0; i < 3; i++) Upper(necks[i] - 30, necks[i] + 180, necks[i], 150, kinds[i], 14, 500, 760);
        // the wall of the first neck runs on
        Lower(necks[0], Right, 742);
        Heap(G, necks[0], 742, 700, 1110, Any(10, 14));
        for (int i = 0; i < 3; i++) if (kinds[i] != B) Pull(necks[i] - 20, 660, 190, 0);
        Outlet();
        if (kinds[0] == B) Leave(necks[0] + 170, 676, 192, 190);
        for (int i = 1; i < 3; i++) if (kinds[i] == B) Leave(necks[i] - 20, 676, 192, -10);
    }

    /// <summary>Three rooms above each other, the way winding between them.</summary>
    void Three(bool bomb)
    {
        int a = bomb ? Any(400, 560) : Any(560, 760), b = Any(210, 330);
        Upper(Left, Right, a, 150, C, Any(32, 38), 370, 600);
        Room((Left, 580), (Right, 580), (Right, 670), (b + 150, 770), (b + 150, 890), (b, 890), (b, 770), (Left, 720));
        Heap(G, Left, 580, b + 170, 790, Any(9, 13));
        Lower(Left, 700, 872);
        Heap(G, Left, 872, 640, 1110, Any(10, 14));
        Neck(a, 520, a < 640, 150);
        Neck(b, 818, true, 150);
        Outlet();
        if (!bomb) return;
        Heap(B, 820, 580, Right, 700, 1);
        Leave(790, 580, 170, 90);
    }

    /// <summary>A long shaft under a wide room of colours; what it ends in is open.</summary>
    void Shaft()
    {
        Room((Left, Top), (Right, Top), (Right, 380), (620, 478), (620, 1000), (460, 1000), (460, 478), (Left, 380));
        Heap(C, Left, Top, Right, 530, Any(38, 46));
    }

    /// <summary>A sheet of paper closes the shaft; only the bomb that waits beside it can open it.</summary>
    void Paper(bool low)
    {
        Shaft();
        bool mirrored = random.Next(2) == 0;
        int X(int x) => mirrored ? 1080 - x : x;
        Room((X(206), 600), (X(480), 600), (X(480), 770), (X(206), 712));
        Heap(B, Math.Min(X(206), X(368)), 600, Math.Max(X(206), X(368)), 745, 1);
        sheets.Add(new(452, 880, 176));
        Pull(X(385), 768, 188, -90);
        Pull(X(440), 548, 204, mirrored ? 180 : 0);
        if (!low) { Room((460, 940), (620, 940), (620, 1010), (440, 1110), (440, 1250), (264, 1250), (264, 1050)); return; }
        Room((Left, 930), (620, 930), (620, 1000), (440, 1080), (440, 1250), (264, 1250), (264, 1080), (Left, 1000));
        Heap(G, Left, 930, 600, 1110, Any(9, 13));
        Outlet();
    }

    /// <summary>A slanting pin leads whatever falls into a gully: first the bomb, then away with the pin, then the balls.</summary>
    void Sluice(bool second)
    {
        Shaft();
        Heap(B, 470, 570, 610, 674, 1);
        Room((600, 756), (900, 756), (900, 1000), (620, 900));
        gullies.Add(new(800, 905));
        Pull(640, 690, 200, 180);
        Pull(652, 886, 224, 198);
        Pull(440, 548, 204, 0);
        if (!second) { Room((460, 940), (620, 940), (620, 1010), (440, 1110), (440, 1250), (264, 1250), (264, 1050)); return; }
        // another bomb beside the outlet
        Room((Left, 900), (620, 900), (620, 1000), (440, 1100), (440, 1250), (264, 1250), (264, 1080), (Left, 985));
        Heap(B, Left, 900, 236, 1080, 1);
        Leave(250, 1060, 152, -90);
    }

    /// <summary>A pin stands in the lower room as a wall: what falls behind it comes to the outlet last. Behind another one a bomb may lie.</summary>
    void Cellar(HeapKind up, HeapKind behind, bool bomb)
    {
        int neck = Any(534, 560), end = bomb ? 720 : Right;
        Upper(Left, Right, neck, 150, up, up == C ? Any(36, 44) : Any(16, 22), 440, 700);
        Room((Left, 682), (Right, 682), (Right, 912), (700, 966), (440, 1080), (440, 1250), (264, 1250), (264, 1080), (Left, 980));
        Heap(G, Left, 800, 470, 1110, Any(9, 12));
        Heap(behind, 532, 820, end - 20, 1040, behind == C ? 12 : Any(6, 9));
        Neck(neck, 600, false, 150);
        Pull(504, 690, 375, 90);
        // its ring lies away from that of the wall
        Pull(456, 1136, 246, 180);
        if (!bomb) return;
        Heap(B, 800, 682, Right, 940, 1);
        Leave(744, 690, 290, 90);
    }

    /// <summary>Grey balls above coloured ones, and below them a slanting pin that leads over a gully: it has to stay.</summary>
    void Pit()
    {
        int neck = Any(600, 690);
        Upper(Left, Right, neck, 150, G, Any(18, 28), 360, 610);
        Room((neck - 130, 590), (Right, 590), (Right, 635), (neck + 150, 680), (neck + 150, 790), (neck, 790), (neck, 680), (neck - 130, 635));
        Heap(C, neck - 130, 590, Right, 720, Any(9, 12));
        // from the ceiling to the slanting pin it is as wide as a neck, or the balls jam there
        Room((230, 770), (neck + 180, 770), (neck + 180, 1060), (neck - 40, 1060), (neck - 40, 966), (440, 1080), (440, 1250), (264, 1250), (264, 1080), (230, 1040));
        gullies.Add(new(neck + 70, 1000));
        Neck(neck, 530, false, 150);
        Neck(neck, 730, false, 150);
        Leave(neck - 60, 950, 270, -14);
    }

    /// <summary>Slanting pins close a shaft at every storey, and some grey balls lie on each.</summary>
    void Ladder(bool bomb)
    {
        const int left = 250, right = 560;
        Upper(Left, Right, 330, 156, C, Any(34, 42), 360, 600);
        Room((left, 560), (right, 560), (right, 1000), (440, 1090), (440, 1250), (264, 1250), (left, 1060));
        Heap(G, left, 570, right, 760, Any(5, 7));
        Heap(G, left, 800, right, 960, Any(4, 6));
        Heap(G, left, 1000, right, 1110, Any(4, 6));
        Neck(330, 520, true);
        Pull(right + 20, 800, 372, 192);
        Pull(left - 20, 985, 372, -12);
        Outlet();
        if (!bomb) return;
        // a lair beside the shaft
        Room((right - 20, 570), (820, 570), (820, 660), (right - 20, 706));
        Heap(B, 700, 570, 820, 690, 1);
        Leave(650, 560, 130, 90);
    }

    /// <summary>Colours and grey balls share the upper floor, a pin between them; only one neck leads down.</summary>
    void Attic()
    {
        int neck = Any(300, 340);
        Upper(Left, Right, neck, 156, G, Any(9, 12), 430, 740, 300);
        heaps[^1] = heaps[^1] with { Right = 590 };
        Heap(C, 640, 300, Right, 520, Any(14, 18));
        Room((Left, 722), (Right, 722), (Right, 912), (700, 966), (440, 1080), (440, 1250), (264, 1250), (264, 1080), (Left, 980));
        Heap(G, Left, 742, 700, 1110, Any(8, 12));
        Pull(612, 270, 268, 90);
        Neck(neck, 640, false);
        Outlet();
        Heap(B, 800, 722, Right, 940, 1);
        Leave(752, 722, 255, 90);
    }
}

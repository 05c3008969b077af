using System.Numerics;
using Tessarine.Games.Rescue.ToiletPath;

namespace Tessarine.Levels;

/// <summary>
/// The rooms of the toilet paths, each with one idea. They are laid out with the children below and the toilets above, the boy
/// on the left; mirrored and turned upside down they look new again.
/// </summary>
sealed class PathRooms(Random chance, bool mirrored, bool upsideDown)
{
    const float Left = 224, Right = 856, Below = 1590, Above = 612, TopFeet = 540, Middle = 965;
    /// <summary>How far things may lie from where they are planned.</summary>
    const float Loose = 18;

    readonly List<PathThing> things = [];
    readonly List<PathSwitch> switches = [];
    PathChild? boy, girl;

    /// <summary>In the order of the game. The last one only comes by chance.</summary>
    public static readonly Action<PathRooms>[] All =
    [
        r => r.Alone(Right, Right),
        r => { r.Alone(540, 540); r.Tub(480, 980); },
        r => { r.Two(crossed: false); r.Board(540, 965, 260); },
        // two at once: they mustn't meet
        r => r.Two(),
        r => { r.Two(); r.Tub(540, 965); },
        r => { r.Two(); r.Board(540, 965, 520); },
        r => { r.Two(); r.Post(540, 965, 520); },
        r => { r.Two(crossed: false); r.Gate(965, 540); },
        r => { r.Two(); r.Board(540, 850, 380); r.Creeps(500, 1130, 280); },
        // curtains
        r => { r.Alone(540, 540); r.Curtain(540, 860, 900); r.Switch(840, 1180); },
        r => { r.Two(); r.Rolls(330, 830); r.Rolls(750, 830); r.Rolls(330, 1110); r.Rolls(750, 1110); },
        r => { r.Two(crossed: false); r.Curtain(540, 840, 900); r.Switch(540, 1160); },
        r => { r.Two(); r.Board(330, 1120, 500); r.Board(750, 810, 500); },
        r => { r.Across(); r.Basin(540, 965); },
        r => { r.Two(); r.Board(Left, 740, 300); r.Board(Right, 740, 300); r.Basin(540, 1050); },
        r => { r.Two(crossed: false); r.Gate(900, 420); r.Creeps(760, 1130, -260); },
        r => { r.Across(); r.Post(540, 780, 300); r.Post(540, 1240, 300); },
        r => { r.Two(); r.Post(540, 1000, 440); r.Curtain(820, 800, 290); r.Switch(300, 1130); },
        // imps run when the children do
        r => { r.Two(crossed: false); r.Runs(430, 965, 470); r.Rolls(540, 1200); },
        r => { r.Two(); r.Tub(540, 900); r.Runs(160, 1200, 560); },
        r => { r.Two(); r.Creeps(300, 820, 0); r.Creeps(780, 820, 0); r.Creeps(300, 1090, 240); },
        r => { r.Across(); r.Curtain(540, 965, 900); r.Switch(260, 800); r.Post(540, 1220, 300); },
        r => { r.Two(); r.Board(300, 1150, 440); r.Board(780, 840, 440); r.Creeps(250, 840, 0); },
        r => { r.Two(); r.Board(Left, 740, 300); r.Board(Right, 740, 300); r.Runs(200, 1000, 640); },
        r => { r.Two(crossed: false); r.Gate(1010, 540); r.Curtain(540, 760, 900); r.Switch(840, 1180); },
        r => { r.Two(crossed: false); r.Gate(820, 640); r.Runs(860, 1100, -600); },
        r => { r.Across(); r.Basin(330, 965); r.Basin(750, 965); r.Creeps(540, 740, 0); },
        r => { r.Two(); r.Post(540, 965, 460); r.Creeps(260, 800, 0); r.Creeps(820, 1130, 0); },
        r => { r.Two(); r.Curtain(540, 800, 900); r.Switch(300, 1150); r.Basin(560, 1060); },
        r => { r.Two(); r.Rolls(330, 800); r.Rolls(750, 800); r.Runs(150, 1130, 640); },
        r => { r.Across(); r.Post(540, 800, 260); r.Post(540, 1230, 300); r.Creeps(820, 965, 0); },
        r => { r.Two(); r.Board(540, 800, 460); r.Board(540, 1140, 460); r.Runs(200, 970, 640); },
        r => { r.Two(); r.Curtain(540, 760, 900); r.Switch(540, 1200); r.Creeps(760, 990, -240); },
        r => { r.Two(); r.Board(290, 1160, 420); r.Board(790, 960, 420); r.Board(290, 760, 420); },
        r => { r.Across(); r.Tub(540, 1050); r.Runs(170, 740, 500); },
        r => { r.Two(); r.Tub(540, 1040); r.Curtain(540, 780, 900); r.Switch(180, 1160); },
    ];

    public static PathLevel Lay(int number, Random chance)
    {
        // the first three are always seen the same way, later ones in turn
        var room = new PathRooms(chance, number > 3 && number % 2 == 0, number > 3 && number % 5 == 2);
        All[number - 1](room);
        return new() { Boy = room.boy, Girl = room.girl, Things = [.. room.things], Switches = [.. room.switches] };
    }

    float Near(float at, float by = Loose) => MathF.Round(at + (chance.NextSingle() * 2 - 1) * by);
    float Over(float x) => mirrored ? 1080 - x : x;
    float Up(float y) => upsideDown ? 2 * Middle - y : y;

    // ------------------------------------------------------------------ children

    PathChild Child(float x, float toiletX, bool down) => down != upsideDown
        ? new(Over(x), TopFeet, Over(toiletX), Below)
        : new(Over(x), Below, Over(toiletX), Above);

    void Alone(float x, float toiletX) { if (mirrored) girl = Child(x, toiletX, false); else boy = Child(x, toiletX, false); }
    void Two(bool crossed = true) => (boy, girl) = (Child(Left, crossed ? Right : Left, false), Child(Right, crossed ? Left : Right, false));
    /// <summary>One goes up, one comes down; their ways cross.</summary>
    void Across() => (boy, girl) = (Child(Left, Right, false), Child(Left, Right, true));

    // ------------------------------------------------------------------ things

    void Add(Thing kind, float x, float y, float w, float h, float far = 0)
    {
        float at = Over(Near(x));
        things.Add(new(kind, at, Up(Near(y)), w, h, far == 0 ? float.NaN : at + (mirrored ? -far : far)));
    }
    void Tub(float x, float y) => Add(Thing.Tub, x, y, 470, 300);
    void Basin(float x, float y) => Add(Thing.Basin, x, y, 240, 200);
    void Rolls(float x, float y) => Add(Thing.Rolls, x, y, 204, 176);
    void Board(float x, float y, float length) => Add(Thing.Shelf, x, y, length, 90);
    void Post(float x, float y, float length) => Add(Thing.Shelf, x, y, 90, length);
    void Creeps(float x, float y, float far) => Add(Thing.Slime, x, y, 208, 112, far);
    void Runs(float x, float y, float far) => Add(Thing.Imp, x, y, 124, 118, far);

    /// <summary>Two boards from wall to wall with a gap between them.</summary>
    void Gate(float y, float middle)
    {
        const float gap = 210, wall = 62;
        float line = Near(y), at = Near(middle), left = at - gap / 2 - wall, right = 1080 - wall - at - gap / 2;
        things.Add(new(Thing.Shelf, Over(wall + left / 2), Up(line), left, 90));
        things.Add(new(Thing.Shelf, Over(1080 - wall - right / 2), Up(line), right, 90));
    }

    void Curtain(float x, float y, float length) => things.Add(new(Thing.Curtain, Over(x), Up(Near(y)), length, 64, Girl: IsHers));
    void Switch(float x, float y) => switches.Add(new(Over(Near(x)), Up(Near(y)), IsHers));
    /// <summary>The one who opens: who is alone, else they take turns.</summary>
    bool IsHers => boy == null || girl != null && mirrored;
}

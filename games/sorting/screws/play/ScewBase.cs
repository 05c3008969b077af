namespace Tessarine.Games.Sorting.Screws;

/// <summary>One coloured screw: where it rests, what holds it, and its three motions.</summary>
public sealed class ScewBase : Component
{
    public const string ROTATE_LEFT = "ScewRotate_Left", ROTATE_RIGHT = "ScewRotate_Right";
    /// <summary>Degrees a slot's height turns it; never so many a second that the facets seem to run backwards.</summary>
    const float TurnPerSlot = 160, FastestTurn = 1150;
    const float Arc = 70, Lean = 9, SquashTime = .16f;
    static readonly Vector2 Squash = new(.08f, -.08f);
    const int Sparks = 5;

    Tween? motion;
    SceneObject? hook;
    float direction = 1;
    int m_isLockMove;

    /// <summary>Its number on the <see cref="Stacks.StackBoard"/>.</summary>
    public int Piece { get; internal set; }
    /// <summary>Its colour.</summary>
    public int id { get; private set; }
    /// <summary>The slot it rests in; 0 is the top one.</summary>
    public int idIndex { get; set; }
    /// <summary>Lifted, waiting over its pile.</summary>
    public bool inFirstPost { get; set; }
    public bool isMoving { get; set; }
    internal bool InMotion => motion is { Ended: false };
    /// <summary>Counts: two locks need two releases.</summary>
    public bool isLockMove { get => m_isLockMove > 0; set => m_isLockMove = Math.Max(0, m_isLockMove + (value ? 1 : -1)); }
    public List<ExtralPlayBase> extrals { get; } = [];
    public NutView View { get; private set; } = null!;
    /// <summary>What hangs on it moves with it, however little it bobs.</summary>
    internal SceneObject Hook => hook ??= Object.Add("hook");
    internal void Sway(float up) { if (hook != null) hook.Y = up / Scene.Camera.Unit; }
    /// <summary>Its size in the world when nothing squeezes it.</summary>
    public float Size { get; internal set; } = 1;

    public void Init(int paramId)
    {
        id = paramId;
        Object.Scale = new(.001f);
        View = Object.Add<NutView>(v => (v.Scew, v.Colour) = (this, paramId));
    }

    /// <summary>Grows to its size.</summary>
    public void Scale(float time, Action? callBack = null) =>
        Object.ScaleTo(Size, time).Eased(Eases.OutBack).Then(() => { ShowAnim(ROTATE_LEFT); callBack?.Invoke(); });

    /// <summary>Left goes into a slot, right comes out; the next motion along the post turns that way.</summary>
    public void ShowAnim(string param) => direction = param == ROTATE_LEFT ? -1 : 1;

    /// <summary>Up or down the thread of a post.</summary>
    public void LocalMove(PileBase post, Vector2 place, float time, Action? callBack = null)
    {
        View.Hovers = false;
        Object.Turn = 0;
        float turn = MathF.Min(Vector2.Distance(Object.Position, place) / post.SlotHeight * TurnPerSlot, FastestTurn * time) * direction;
        if (time <= 0) { callBack?.Invoke(); return; }
        // measured from the post, which may make room for another at any time
        var to = place - post.Home;
        Begin(time, () =>
        {
            var from = Object.Position - post.Object.Position;
            (View.Post, View.IsTurning) = (post, true);
            float turned = 0;
            return t =>
            {
                Object.Position = post.Object.Position + Vector2.Lerp(from, to, t);
                View.Turn += turn * t - turned;
                post.RunThread(turn * t - turned);
                turned = turn * t;
            };
        }, callBack).Eased(direction > 0 ? Eases.InOutSine : Falling);
    }

    /// <summary>Its weight pulls it down the thread, faster and faster.</summary>
    static float Falling(float t) => t * (.45f + .55f * t);

    /// <summary>Through the air from post to post, on a low arc.</summary>
    public void MoveScew(Vector2 place, float time, Action? callBack = null)
    {
        View.Hovers = false;
        Begin(time, () =>
        {
            var from = Object.Position;
            (View.Post, View.IsTurning) = (null, false);
            float lean = -Lean * MathF.Sign(place.X - from.X), up = Arc / Scene.Camera.Unit;
            return t =>
            {
                float bow = 4 * t * (1 - t);
                Object.Position = Vector2.Lerp(from, place, t) + new Vector2(0, up * bow);
                (Object.Turn, View.Speed) = (lean * bow, bow);
            };
        }, callBack).Eased(Eases.InOutSine);
    }

    Tween Begin(float time, Func<Action<float>> begin, Action? callBack)
    {
        motion?.Stop();
        return motion = Object.Begin(time, begin).Then(() => { View.IsTurning = false; callBack?.Invoke(); });
    }

    /// <summary>It sits: a squeeze, and sparks where the thread ends.</summary>
    public void Land()
    {
        Squeeze(1);
        Object.Parent!.Fling("sparks", Object.Position, p => { p.Looks.Add(SignArt.Spark); p.Order = 400; (p.Gravity, p.Drag) = (1300, .5f); }, p =>
        {
            for (int i = 0; i < Sparks; i++)
            {
                float side = i % 2 == 0 ? 1 : -1, far = .6f + Session.Looks.NextSingle() * .6f;
                p.Emit(new(side * 80 * Size, 40 * Size), new(side * 330 * far, -260 * far), .3f + .15f * Session.Looks.NextSingle(), Size * far, 500 * side);
            }
        });
    }

    /// <summary>Gives way to a blow from above.</summary>
    internal void Squeeze(float force, float after = 0) =>
        Object.Change(SquashTime, t => Object.Scale = Size * (Vector2.One + force * Squash * MathF.Sin(t * MathF.PI))).After(after).Eased(Eases.OutQuad).Then(() => Object.Scale = new(Size));

    /// <summary>What lies higher covers what lies lower; what flies covers everything.</summary>
    internal void SetOrder(bool flies) => Object.Order = (flies ? 300 : 20) + (PileData.Capacity(PileType.Slot_8) - idIndex) * 2;
}

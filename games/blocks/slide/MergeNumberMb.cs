using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Slide;

/// <summary>A tile. Its value is the rule's, at once; what is seen follows when it has arrived.</summary>
public sealed class MergeNumberMb : Component
{
    const float SlideTime = .16f, HopTime = .2f, BornTime = .16f, LaughTime = .6f;

    Sprite sprite = null!;
    MergeNumberMb? eaten;
    int cell;
    bool laughs;
    Vector2 watches;

    public int Value { get; private set; }
    /// <summary>It is on its way to a merge.</summary>
    public bool needToCombine => eaten != null;
    public bool IsTop { get; private set; }
    public Action<MergeNumberMb> Merged { get; set; } = _ => { };

    protected override void OnCreated() => sprite = Object.Add<Sprite>();

    /// <summary>Whoever only taps it feels that it is soft, and that it stays.</summary>
    public void Give()
    {
        Session.Play(Sounds.Click, .5f);
        Object.Squash(.07f, .18f);
    }

    public void Born(int value, int at)
    {
        cell = at;
        Object.Position = SlideScene.Place(at) - new Vector2(0, 6);
        BlockValueUpdate(value);
        Object.Scale = new(.01f);
        Object.ScaleTo(1, BornTime).Eased(Eases.OutBack);
    }

    public void BlockValueUpdate(int value)
    {
        Value = value;
        Look();
    }

    /// <summary>The highest tile wears a rim and a crown.</summary>
    public void Crown(bool on) { if (IsTop != on) { IsTop = on; Object.Order = on ? 8 : 0; Look(); } }

    /// <summary>The highest one is awake and looks where all are going.</summary>
    public void Watch(MoveDirection way)
    {
        watches = way switch { MoveDirection.UP => new(0, -1), MoveDirection.DOWN => new(0, 1), MoveDirection.LEFT => new(-1, 0), _ => new(1, 0) };
        if (IsTop && !needToCombine) Look();
    }

    void Look()
    {
        var (n, top, look) = (Value, IsTop, IsTop ? watches : default);
        var face = laughs ? NumberFace.Joy : top ? NumberFace.Awake : NumberFace.None;
        sprite.Picture = new($"tile {n} {top} {face} {look}", Box(0, 0, 250, 260), c =>
        {
            SlideArt.SlideTile(c, 0, 0, n, top: top, face: face, look: look);
            if (top) Signs.Crown(c, -74, -112, 48, -16);
        });
    }

    /// <summary>Takes the other one in when it arrives there.</summary>
    public void Combine(MergeNumberMb other)
    {
        (eaten, Value) = (other, Value * 2);
        Object.Order = 5;
    }

    public void Go(int to)
    {
        int from = cell;
        cell = to;
        var goal = SlideScene.Place(to) - new Vector2(0, 6);
        Object.MoveTo(goal, SlideTime).Eased(Eases.OutQuad).Then(Arrive);
        if (Math.Abs(from - to) is not (1 or 4)) Smear(goal);
    }

    /// <summary>What runs far leaves a smear of its colour.</summary>
    void Smear(Vector2 goal)
    {
        var hue = BoardParts.Power(Math.Max(2, needToCombine ? Value / 2 : Value));
        var by = goal - Object.Position;
        Object.Parent!.Add("smear", Object.X, Object.Y, o =>
        {
            o.Order = -5;
            o.Turn = MathF.Atan2(by.Y, by.X) * 180 / MathF.PI;
            o.Show(new($"smear {hue.Name}", new(-120, -100, 400, 100), c => SlideArt.SlideSmear(c, (300, 0), (0, 0), hue)));
            o.MoveTo(Object.Position + by * .6f, SlideTime);
            o.FadeTo(0, SlideTime).Eased(Eases.InQuad).Then(o.Destroy);
        });
    }

    void Calm()
    {
        laughs = false;
        if (!needToCombine) Look();
    }

    void Arrive()
    {
        if (eaten == null) { Object.Squash(.04f, .12f); return; }
        eaten.Object.Destroy();
        eaten = null;
        Object.Order = IsTop ? 8 : 0;
        laughs = true;
        Look();
        CancelCalls(Calm);
        Call(Calm, LaughTime);
        Object.Punch(.16f, HopTime);
        Object.Parent!.Burst(Object.Position, BoardParts.Power(Value), 7, 520, 26);
        Merged(this);
    }
}

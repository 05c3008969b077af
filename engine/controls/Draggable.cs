namespace Tessarine.Engine;

/// <summary>
/// A piece that is picked up and put down: it swells and lies over the others while it is held, its shadow falls further, and
/// it goes home when nobody wants it. On the stage and in the world alike; where physics moves things, use a body.
/// </summary>
public sealed class Draggable : Component
{
    const float Swell = 1.08f, LiftTime = .08f, HomeTime = .22f, LandTime = .16f, Landing = .1f;
    /// <summary>Stage units within which a press is still a tap.</summary>
    const float TapReach = 24;
    /// <summary>Share of the way up to <see cref="Raise"/> that it makes in each step.</summary>
    const float RaiseHaste = .3f;
    const int HeldOrder = 1000;

    Touch touch = null!;
    LiftedShadow shadow = null!;
    float raised;
    bool above, dragged, awaited;
    Tween? homeward;

    /// <summary>Where it can be taken, around its place, in stage units.</summary>
    public SKRect Area { get; set; }
    /// <summary>The held piece lies so much higher than the pointer, so that the hand doesn't cover it; in its parent's units.</summary>
    public Vector2 Raise { get; set; }
    /// <summary>Its size while it is held.</summary>
    public float HeldScale { get; set; } = Swell;
    public float RestScale { get; set; } = 1;
    /// <summary>A finger that comes too early takes the piece as soon as this is so, if it still holds on.</summary>
    public Func<bool> CanLift { get; set; } = () => true;
    public Action Lifted { get; set; } = () => { };
    /// <summary>With each step that it moves.</summary>
    public Action Moved { get; set; } = () => { };
    /// <summary>Let go: true when it has found a place and been moved there; else it goes home.</summary>
    public Func<bool> Dropped { get; set; } = () => false;
    /// <summary>A panel has taken it out of the hand: it goes home by itself.</summary>
    public Action Cancelled { get; set; } = () => { };
    /// <summary>Pressed and let go where it lies.</summary>
    public Action? Tapped { get; set; }
    public Clip? LiftSound { get; set; } = Sounds.WoodTap;
    public Clip? DropSound { get; set; } = Sounds.Drop;

    /// <summary>Where it goes when nobody wants it.</summary>
    public Vector2 Home { get; set; }
    public bool IsHeld { get; private set; }
    /// <summary>From the finger to the piece, as it was taken; in its parent's units.</summary>
    public Vector2 Grip { get; private set; }

    protected override void OnCreated()
    {
        Home = Object.Position;
        shadow = Object.Add<LiftedShadow>(s => s.Order = -1);
        touch = Object.Add<Touch>(t => (t.Area, t.IsHandle) = (Area, true));
        touch.Pressed += Lift;
        touch.Moved += _ => Follow();
        touch.Released += _ => Drop(cancelled: false);
        touch.Cancelled += _ => Drop(cancelled: true);
    }

    Vector2 At(Vector2 stage) => Object.Parent!.ToLocal(Object.InWorld ? Scene.Camera.ToWorld(stage) : stage);

    void Lift(Finger f)
    {
        if (!CanLift())
        {
            if (!awaited) { Object.Shake(6, .2f, 2); Session.Play(Sounds.Tap, .6f); }
            awaited = true;
            return;
        }
        homeward?.Stop();
        (IsHeld, awaited, dragged, raised, Grip) = (true, false, false, 0, Object.Position - At(f.PressedAt));
        LieAbove(true);
        Object.ScaleTo(HeldScale, LiftTime).Eased(Eases.OutQuad).Unscaled();
        Session.Play(LiftSound);
        Lifted();
    }

    protected override void OnStep()
    {
        shadow.Height = Math.Clamp(shadow.Height + (IsHeld ? 1 : -1) * Clock.StepSeconds / LiftTime, 0, 1);
        if (awaited && touch.Finger is { } early) Lift(early);
        if (!IsHeld) return;
        if (dragged || Tapped == null) raised += (1 - raised) * RaiseHaste;
        Follow();
    }

    void Follow()
    {
        if (!IsHeld || touch.Finger is not { } f) return;
        dragged |= f.Travel > TapReach;
        var to = At(f.Position) + Grip + Raise * raised;
        if (to == Object.Position) return;
        Object.Position = to;
        Moved();
    }

    void Drop(bool cancelled)
    {
        awaited = false;
        if (!IsHeld) return;
        IsHeld = false;
        Object.ScaleTo(RestScale, LandTime).Eased(Eases.OutQuad).Unscaled();
        if (!cancelled && Tapped != null && !dragged)
        {
            LieAbove(false);
            Object.Position = Home;
            Tapped();
        }
        else if (!cancelled && Dropped())
        {
            // who has made a move no longer expects what he pressed before it
            Input.DropKept();
            LieAbove(false);
            Session.Play(DropSound);
            Object.Squash(Landing, LandTime);
        }
        else
        {
            if (cancelled) Cancelled();
            GoHome();
        }
    }

    public void GoHome()
    {
        Session.Play(Sounds.Slide);
        homeward = Object.MoveTo(Home, HomeTime).Eased(Eases.InOutQuad).Unscaled().Then(() => LieAbove(false));
    }

    void LieAbove(bool yes)
    {
        if (above == yes) return;
        above = yes;
        Object.Order += yes ? HeldOrder : -HeldOrder;
    }

    /// <summary>What a held piece throws on the board, from the pictures it and its children show.</summary>
    sealed class LiftedShadow : Drawer
    {
        const float Far = .34f, Farthest = 60, Blur = 9, Strength = .34f;
        readonly Dictionary<string, Picture> shapes = [];

        /// <summary>0 lies, 1 is held.</summary>
        public float Height { get; set; }
        protected internal override bool FadesItself => true;

        protected internal override void Paint(SKCanvas canvas)
        {
            if (Height <= 0 || !Matrix3x2.Invert(Drawing(Object), out var back)) return;
            // straight down on the stage, however the piece is turned
            var (x, y) = MathF.SinCos((Object.InWorldUnits ? -1 : 1) * Object.WorldTurn * MathF.PI / 180);
            foreach (var sprite in Object.All<Sprite>())
            {
                if (!sprite.On || sprite.Picture is not { } p) continue;
                float far = Height * MathF.Min(Farthest, Far * MathF.Min(p.Bounds.Width, p.Bounds.Height));
                var m = Drawing(sprite.Object) * back * Matrix3x2.CreateTranslation(x * far, y * far);
                canvas.Save();
                canvas.Concat(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
                Session.Pictures.Draw(canvas, Shape(p), 0, 0, Alpha * Height);
                canvas.Restore();
            }
        }

        /// <summary>From what is painted at an object to the world, or the stage.</summary>
        static Matrix3x2 Drawing(SceneObject o) => o.InWorldUnits ? Matrix3x2.CreateScale(1 / o.Scene.Camera.Unit, -1 / o.Scene.Camera.Unit) * o.Matrix : o.Matrix;

        Picture Shape(Picture p)
        {
            if (shapes.TryGetValue(p.Key, out var known)) return known;
            return shapes[p.Key] = new($"{p.Key} lifted", p.Bounds, c =>
            {
                using var dark = SKColorFilter.CreateBlendMode(Pal.Ink.Shadow.A(Strength), SKBlendMode.SrcIn);
                using var tinted = SKImageFilter.CreateColorFilter(dark);
                using var soft = SKImageFilter.CreateBlur(Blur, Blur, tinted);
                using var paint = new SKPaint { ImageFilter = soft };
                c.SaveLayer(paint);
                p.Paint(c);
                c.Restore();
            }) { Margin = p.Margin, Shrink = 4 };
        }
    }
}

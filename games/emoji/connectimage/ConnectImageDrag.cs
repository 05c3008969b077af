using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Connect;

/// <summary>A loose layer: it lies small in the tray, trails the finger at full size, and slides home when it is let go over its hole.</summary>
public sealed class ConnectImageDrag : Component
{
    const float lerpSpeed = 10, GrowTime = .4f, HomeTime = .4f, LiftUp = 43, Lean = 12;
    const int HeldOrder = 500;

    /// <summary>Share of an eye's height within which its pupil moves.</summary>
    const float Glance = .09f;

    Touch touch = null!;
    SceneObject? pupils;
    Vector2 offset;
    bool isHome;
    Finger? finger;
    /// <summary>The layer above whose hole it is held: its own, or the other one of a pair.</summary>
    Layer? over;

    internal LayerShape Shape { get; private set; } = null!;
    internal SKRect Slot { get; set; }
    public ConnectImage _connectImage { get; set; } = null!;
    /// <summary>The hole that waits for it.</summary>
    public SceneObject targetImg { get; private set; } = null!;
    public int Depth => targetImg.Order + 1;
    public Layer Layer { get; private set; } = null!;
    /// <summary>Its size while it lies aside, at most 0.8.</summary>
    public float initialScale { get; set; } = .8f;
    public Vector2 initialPos { get; set; }
    public float Aside { get; set; }
    public bool isInCollision => over != null;
    public bool isDragable { get; private set; } = true;
    public bool isDragging => finger != null;

    /// <summary>What closes when it blinks.</summary>
    internal SceneObject Lids => Layer.HasMoreThanEyes ? pupils! : Object;

    /// <summary>What it is from now on; of a pair each piece can become the other one.</summary>
    internal void Become(Layer layer, LayerShape shape, SceneObject hole)
    {
        (Layer, Shape, targetImg) = (layer, shape, hole);
        if (Object.Get<Sprite>() is { } look) look.Picture = shape.Look;
    }

    protected override void OnCreated()
    {
        Object.Show(Shape.Look);
        if (Shape.Pupils != null) pupils = Object.Add("pupils", o => o.Show(Shape.Pupils));
        // the whole slot takes the press: small pieces are for small hands
        touch = Object.Add<Touch>(t => t.Area = Box(0, 0, Slot.Width / initialScale, Slot.Height / initialScale));
        touch.Pressed += Press;
        touch.Released += _ => Release(given: true);
        touch.Cancelled += _ => Release(given: false);
        (Object.Position, Object.Turn, Object.Scale) = (initialPos, Aside, new(.01f));
        Object.ScaleTo(initialScale, GrowTime).Eased(Eases.OutBack);
    }

    void Press(Finger f)
    {
        if (isHome) { _connectImage.Tickle(this); return; }
        // on its way back to the tray it comes as soon as it lies there, if the finger still wants it
        if (!isDragable) { AsSoonAs(() => isDragable, () => { if (touch.Finger is { } held) Press(held); }); return; }
        if (!_connectImage.Takes(this)) return;
        Object.KillTweens();
        (finger, offset) = (f, Object.Position - f.Position);
        Object.Order = HeldOrder;
        Object.ScaleTo(1, GrowTime).Eased(Eases.OutBack);
        Session.Play(ConnectSounds.PickSound);
    }

    protected override void OnStep()
    {
        if (pupils != null && finger == null) Look();
        if (finger == null) return;
        var to = Goal;
        var by = (to - Object.Position) * Math.Clamp(lerpSpeed * Time.Delta, 0, 1);
        Object.Position += by;
        Object.Turn += (Math.Clamp(by.X * .9f, -Lean, Lean) - Object.Turn) * .2f;
        Touching(_connectImage.Under(this, Object.Position));
    }

    /// <summary>Eyes follow the pointer, in the tray already.</summary>
    void Look()
    {
        var way = Input.Pointer.Seen ? Input.Pointer.Position - Object.WorldPosition : default;
        float far = Shape.Bounds.Height * Glance;
        var to = way.Length() < 1 ? default : way / way.Length() * MathF.Min(far, way.Length() * .06f);
        pupils!.Position += (to - pupils.Position) * .16f;
    }

    /// <summary>Where it trails to.</summary>
    Vector2 Goal => finger!.Position + offset - new Vector2(0, LiftUp);

    void Touching(Layer? hole)
    {
        if (hole == over) return;
        over = hole;
        _connectImage.Glow(hole);
        if (hole != null) Session.Play(ConnectSounds.Over);
    }

    void Release(bool given)
    {
        if (finger == null) return;
        // after a quick stroke the finger is there before the piece
        var home = given ? over ?? _connectImage.Under(this, Goal) : null;
        (finger, isDragable) = (null, false);
        Touching(null);
        _connectImage.LetGo(this);
        if (home != null)
        {
            _connectImage.Exchange(this, home);
            (isHome, touch.Area) = (true, Shape.Bounds);
            Object.Order = Depth;
            Object.ScaleTo(1, .25f);
            Object.TurnTo(0, .25f);
            var place = Shape.Place;
            // decided now; the slide and the click only show it
            int placed = _connectImage.Placed(this);
            Object.MoveTo(place, HomeTime).Eased(Eases.OutCubic).Then(() => _connectImage.Landed(this, placed));
            return;
        }
        Session.Play(ConnectSounds.Aside);
        Object.ScaleTo(initialScale, HomeTime);
        Object.TurnTo(Aside, HomeTime);
        Object.MoveTo(initialPos, HomeTime).Eased(Eases.Linear).Then(() => (isDragable, Object.Order) = (true, 100));
    }
}

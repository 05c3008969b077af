using System.Numerics;
using Tessarine.Common;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Goes from its place to one offset, then the other, and so on for ever.</summary>
public sealed class AnimationActions : Component
{
    public Vector2 offset1, offset2;
    public float time1 = 1, time2 = 1;
    public Vector2 startPos { get; private set; }

    protected override void OnStart() { startPos = Object.Position; SetMove1Tween(); }
    void SetMove1Tween() => Object.MoveTo(startPos + offset1, time1).Then(SetMove2Tween);
    void SetMove2Tween() => Object.MoveTo(startPos + offset2, time2).Then(SetMove1Tween);
    protected override void OnDisabled() { Object.KillTweens(); Object.Position = startPos; }
}

/// <summary>Points at the finger.</summary>
public sealed class PlayerRotation : Component
{
    protected override void OnStep()
    {
        var way = Input.Pointer.World - Object.WorldPosition;
        Object.Turn = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }
}

/// <summary>Looks away from where a stick is pushed.</summary>
public sealed class PlayerMovement : Component
{
    public Func<Vector2> _joystick = () => default;
    protected override void OnStep()
    {
        var push = _joystick();
        if (push != default) Object.Turn = MathF.Atan2(push.X, -push.Y) * 180 / MathF.PI;
    }
}

/// <summary>Flies towards each press, the faster the farther it is, until the finger is lifted.</summary>
public sealed class PlayerMovementController : Component
{
    public float movementSpeed = 1;
    protected override void OnStep()
    {
        if (Input.Pointer.Pressed) Object.Need<Body>().Velocity = movementSpeed * (Input.Pointer.World - Object.WorldPosition);
        else if (Input.Pointer.Released) Object.Need<Body>().Velocity = default;
    }
}

/// <summary>Wears the same hand as the thief.</summary>
public sealed class HandSkin2 : Component
{
    Sprite? look;
    public int index { get; private set; }
    protected override void OnEnabled() => SetSelectedHand(withExplosion: false);

    public void SetSelectedHand(bool withExplosion)
    {
        index = ShopManager.GetHandInt;
        var skin = HandSkin.All[index];
        look ??= Object.Add<Sprite>();
        look.Picture = new($"hand of {skin.Name}", Kit.Box(0, 0, 230, 230), skin.Paint);
        if (!withExplosion) return;
        Object.Parent!.Cheer(Object.Position, skin.Hue);
        Session.Play(ThiefGameAudio.Confetti);
    }
}

/// <summary>Loses its last point after two seconds and then every three, until two are left.</summary>
public sealed class LinePositions : Component
{
    public required Stroke lineRenderer;
    protected override void OnStart() => Repeat(Do, 2, 3);
    void Do() { if (lineRenderer.Points.Count > 2) lineRenderer.Points = [.. lineRenderer.Points.SkipLast(1)]; }
}

/// <summary>Switches its object on again some time after it came.</summary>
public sealed class DestroyObject : Component
{
    public float timeToClose;
    protected override void OnEnabled() => Call(DestroyObj, timeToClose);
    public void DestroyObj() => Object.SetActive(true);
}

/// <summary>Calls somebody when it is pressed.</summary>
public sealed class SpriteEvents : Component
{
    public SkiaSharp.SKRect Area;
    public Action spriteEvent = () => { };
    protected override void OnCreated() => Object.Add<Touch>(t => t.Area = Area).Pressed += _ => spriteEvent();
}

/// <summary>The first press puts a line there, and no other follows.</summary>
public sealed class CustomLineCreator : Component
{
    public readonly List<Vector2> points = [];
    public Stroke? lastLine { get; private set; }
    protected override void OnStep()
    {
        if (!Input.Pointer.Pressed || lastLine != null) return;
        points.Add(Input.Pointer.World);
        lastLine = Scene.World.Add("line", points[0]).Line([default], .2f, new Coat(SkiaSharp.SKColors.White));
    }
}

/// <summary>A laser that takes away what lies under the middle of the view.</summary>
public sealed class RaycastGun : Component
{
    public float fireRate = .2f, laserDuration = .05f;
    float fireTimer;

    protected override void OnStep()
    {
        fireTimer += Time.Delta;
        if (!Input.Pointer.Pressed || fireTimer <= fireRate) return;
        fireTimer = 0;
        var middle = Scene.Camera.Place;
        Scene.Physics().At(middle).FirstOrDefault()?.Object.Destroy();
        var laser = Scene.World.Add("laser");
        laser.Line([Object.WorldPosition, middle], .1f, new Coat(Pal.Cherry.Body));
        laser.Rest(laserDuration).Then(laser.Destroy);
    }
}

/// <summary>Notices the hand once it comes so near.</summary>
public abstract class HandTrigger : Component
{
    public float Radius = .6f;
    bool touched;
    protected abstract void Touched();
    protected override void OnStep()
    {
        bool now = Scene.Find<GameManager>() is { } game && Vector2.Distance(game.Play.Hand.Place, Object.WorldPosition) < Radius + BasicDrag.Radius;
        if (now && !touched) Touched();
        touched = now;
    }
}

/// <summary>A window behind which somebody changes his mind: at an ice window or a dog's.</summary>
public sealed class OnICeTrigger : HandTrigger
{
    public bool IsDogWindow;
    public SceneObject? Dog, DogAngry, boylose1, boylose2;
    protected override void Touched()
    {
        boylose2?.SetActive(IsDogWindow);
        if (!IsDogWindow) { boylose1?.SetActive(true); return; }
        Dog?.SetActive(false);
        DogAngry?.SetActive(true);
    }
}

/// <summary>The hand switches two lamps on.</summary>
public sealed class OpenLightTrigger : HandTrigger
{
    public SceneObject lite1 = null!, lite2 = null!;
    protected override void Touched() { lite1.SetActive(true); lite2.SetActive(true); }
}

/// <summary>A place that a rock fills when it falls in.</summary>
public sealed class RockTriger : Component, ISensing
{
    public required SceneObject _PickRock;
    public required Drawer Filled;
    public void SensorEnter(Collider own, Collider other)
    {
        if (other.Object.Name != "Rock") return;
        own.Enabled = false;
        _PickRock.SetActive(false);
        Filled.Enabled = true;
    }
}

/// <summary>Draws the whole room together, for whatever is to be shown beside it.</summary>
public sealed class RoomScaler : Component
{
    public Vector2 scaleDown = Vector2.One, scaleDownPos;
    /// <summary>A background that becomes wider at once.</summary>
    public SceneObject? scaleBG;

    public void ScaleDownLevel(float delay)
    {
        if (scaleBG != null) scaleBG.Scale += new Vector2(2, 0);
        Call(() => { Object.ScaleTo(scaleDown, .5f); Object.MoveTo(scaleDownPos, .4f); }, delay);
    }
}

/*
 * Parts of a level that move or react: a knot to tap, a lift with its arrows, a swing and a gear.
 * They don't call each other; each works from its own steps or contacts, and where the state of
 * play matters it asks VovaZarudLevelManager.instance. The arrows only watch how their object's
 * position changes, so they need no link to the Platform that drives it.
 */
namespace Tessarine.Games.Drawing.Smash;

/// <summary>Holds something until a tap. The level's time waits for all of them.</summary>
public sealed class ClickTrigger : Component
{
    const float Reach = .75f;
    public bool isClicked { get; private set; }
    public event Action? OnClickEvent;

    protected override void OnStep()
    {
        // Without a level manager the pattern fails as well, so a tap counts only while a level is
        // there and not over.
        if (isClicked || !Input.Pointer.Pressed || VovaZarudLevelManager.instance is not { IsOver: false }) return;
        if (Vector2.Distance(Scene.Camera.ToWorld(Input.Pointer.PressedAt), Object.WorldPosition) > Reach) return;
        // Set before the event, so that a handler that looks at isClicked already finds it true.
        isClicked = true;
        OnClickEvent?.Invoke();
        VovaZarudAudio.instance?.PlayPop(6);
        Object.Children.FirstOrDefault()?.SetActive(false);
        Scene.World.Burst(Object.WorldPosition, Pal.Honey, 8, 420, 18);
    }
}

/// <summary>A board that goes to and fro, rests at each end, and turns back where something presses hard on it.</summary>
public sealed class Platform : Component, IContacts
{
    const float Arrived = .1f;
    Body myRigidbody = null!;
    bool pressed;
    float timer;

    public Vector2 positivePos, negativePos;
    public bool isMoving = true;
    /// <summary>Units a second.</summary>
    public float velocityValue = 1;
    /// <summary>The iron alone presses with about 190.</summary>
    public float normalImpulseValue = 300;
    /// <summary>Seconds at each end.</summary>
    public float delayTime = .5f;
    public bool useTimer { get; private set; }
    public Vector2 targetPos { get; private set; }

    /// <summary>
    /// The first way leads to positivePos, so both ends have to be set before this runs.
    /// </summary>
    protected override void OnCreated() { myRigidbody = Object.Need<Body>(); targetPos = positivePos; }

    public void MoveToPositive() => targetPos = positivePos;
    public void MoveToNegative() => targetPos = negativePos;
    public void ReverseDirection() => targetPos = targetPos == positivePos ? negativePos : positivePos;

    protected override void OnStep()
    {
        if (Time.Delta == 0 || VovaZarudLevelManager.instance is { IsFrozen: true }) return;
        // Contacts only raise the flag and the turn is made here, so several hard presses between
        // two steps turn the board once. While the level is frozen the flag is kept for the next
        // running step.
        if (pressed) ReverseDirection();
        pressed = false;
        if (isMoving)
        {
            var to = targetPos - Object.WorldPosition;
            // The zone around an end is .2 wide, and one step has to be shorter than that or the
            // board can jump across it; 1 unit a second at 60 steps a second moves .017. Normalize
            // is reached only from Arrived outwards, never with a zero vector.
            if (to.Length() < Arrived) { ReverseDirection(); if (delayTime > 0) ApplyDelay(); }
            else myRigidbody.Velocity = Vector2.Normalize(to) * velocityValue;
        }
        if (!useTimer) return;
        timer += Time.Delta;
        // The target was already turned on arrival, so the board leaves for the other end as soon
        // as isMoving is back.
        if (timer > delayTime) (useTimer, timer, isMoving) = (false, 0, true);
    }

    public void ContactEnter(Contact contact) => CheckAverageImpulses(contact);
    public void ContactStay(Contact contact) => CheckAverageImpulses(contact);
    void CheckAverageImpulses(Contact contact) => pressed |= contact.Force > normalImpulseValue;

    void ApplyDelay() { (isMoving, useTimer) = (false, true); myRigidbody.Velocity = default; }
}

/// <summary>Shows which way a moving thing goes.</summary>
public sealed class VovaZarudSwitchingArrows : Component
{
    public bool checkX, checkY;
    public IReadOnlyList<SceneObject> positiveActiveObjects = [], negativeActiveObjects = [];
    public Vector2 moveDirection { get; private set; }
    Vector2 lastPos;

    protected override void OnCreated() => lastPos = Object.Position;

    protected override void OnStep()
    {
        var by = Object.Position - lastPos;
        lastPos = Object.Position;
        // Below a hundred-thousandth of a unit it counts as resting: both lists go dark, while
        // moveDirection keeps its last value.
        if (by.LengthSquared() < 1e-10f) { ObjectsState(positiveActiveObjects, false); ObjectsState(negativeActiveObjects, false); return; }
        // No movement along an axis gives 1, so only the axis being checked tells anything. A lift
        // going left by .02 gives (-1, 1).
        moveDirection = new(by.X >= 0 ? 1 : -1, by.Y >= 0 ? 1 : -1);
        CheckingDirection();
    }

    void CheckingDirection()
    {
        if (!checkX && !checkY) return;
        // With both flags set, checkX wins.
        bool positive = (checkX ? moveDirection.X : moveDirection.Y) > 0;
        ObjectsState(positiveActiveObjects, positive);
        ObjectsState(negativeActiveObjects, !positive);
    }

    public void ObjectsState(IReadOnlyList<SceneObject> objects, bool on) { foreach (var o in objects) o.SetActive(on); }
}

/// <summary>Clanks when the line hits it. It doesn't tire while somebody thinks: until the line is drawn it gets its speed again in the middle.</summary>
public sealed class Pendulum : Component, IContacts
{
    public float Speed, Rope = 1;
    float middle, last;

    protected override void OnCreated() => middle = Object.WorldPosition.X;

    protected override void OnStep()
    {
        float aside = Object.WorldPosition.X - middle;
        // A change of sign between two steps means that the middle was passed: from -.05 to .03
        // the product is negative and the push goes right. On the first step last is 0, so nothing
        // happens.
        if (aside * last < 0 && VovaZarudLevelManager.instance is { IsDrawn: false })
        {
            var body = Object.Need<Body>();
            // Spin has to match the speed on a circle of radius Rope, in degrees: speed 2 on a
            // rope of 2 is 1 radian, about 57.3 degrees a second. Rope must therefore not be 0.
            float speed = MathF.CopySign(Speed, aside - last);
            (body.Velocity, body.Spin) = (new(speed, 0), speed / Rope * 180 / MathF.PI);
        }
        last = aside;
    }

    /// <summary>A level can silence it.</summary>
    public bool isCollided;
    public void ContactEnter(Contact contact) { if (!isCollided && contact.Other.Layer == SmashField.Drawn) VovaZarudAudio.instance?.PlayMetal(); }
}

/// <summary>A gear that takes hold of the line: from then on it turns with the gear.</summary>
public sealed class CollisionTrigger : Component, ISensing
{
    public bool isTriggered { get; private set; }
    public bool isRotationGear = true;

    public void SensorEnter(Collider own, Collider other)
    {
        // Only the gear's sensor takes hold, not its solid wheel, and only once.
        if (isTriggered || !isRotationGear || !own.IsSensor || other.Layer != SmashField.Drawn || other.Body is not { Kind: BodyKind.Dynamic } line) return;
        isTriggered = true;
        line.Object.Add<Weld>(w => w.To = Object.Need<Body>());
        VovaZarudAudio.instance?.PlayMetal();
        Object.Child("look")?.Punch(.1f);
    }
}

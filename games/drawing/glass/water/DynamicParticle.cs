namespace Tessarine.Games.Drawing.Glass;

public enum STATES { WATER = 0, GAS = 1, LAVA = 2, NONE = 3 }

/// <summary>One drop. Its state decides how it falls; something hot turns it to steam that rises and shrinks away.</summary>
public sealed class DynamicParticle : Component
{
    public const float Radius = .12f;
    const float GAS_FLOATABILITY = 7, FastestRise = 50, LavaGravity = .3f, SteamGravity = -.5f;
    /// <summary>Change of speed in one step, beyond what gravity does.</summary>
    const float Jolt = .5f;

    /// <summary>Seconds that steam lasts.</summary>
    public float particleLifeTime = 3;
    public float startTime;
    /// <summary>It has touched something hot.</summary>
    public bool gas;
    public float scaleValue = 1;
    /// <summary>The glass has counted it.</summary>
    public bool InGlassWater { get; private set; }
    public STATES currentState { get; private set; } = STATES.NONE;
    public Body Body { get; private set; } = null!;
    CircleCollider shape = null!;
    /// <summary>Its speed in the last step, while it falls in the stream.</summary>
    Vector2 falling;

    protected override void OnCreated()
    {
        Body = Object.Add<Body>();
        shape = Object.Add<CircleCollider>(c => (c.Radius, c.Friction, c.Bounce, c.Density, c.Layer) = (Radius, .01f, .1f, .35f, Field.Stream));
        if (currentState == STATES.NONE) SetState(STATES.WATER);
    }

    protected override void OnEnabled() => Session.Find<BlurController>()?.Join(this);
    protected override void OnDisabled() => Session.Find<BlurController>()?.Leave(this);

    public void SetState(STATES state)
    {
        if (state == currentState) return;
        if (state == STATES.NONE) { Object.Destroy(); return; }
        if (state == STATES.LAVA) (Body.GravityScale, shape.Layer) = (LavaGravity, Field.LavaStream);
        if (state == STATES.GAS)
        {
            particleLifeTime /= 2;
            Body.GravityScale = 0;
            shape.Layer = Field.Gas;
        }
        currentState = state;
        Body.Velocity = default;
    }

    public void SetLifeTime(float seconds) => particleLifeTime = seconds;

    /// <summary>It has met nothing yet since it left the tap.</summary>
    public bool IsInStream => shape.Layer is Field.Stream or Field.LavaStream;

    /// <summary>Whatever slows or turns the fall ends the stream for this drop.</summary>
    void Fall()
    {
        var v = Body.Velocity;
        if (falling != default && (v - falling).Length() > Jolt) shape.Layer = Field.Water;
        falling = v;
    }

    protected override void OnStep()
    {
        if (IsInStream) Fall();
        if (currentState == STATES.GAS && Body.Velocity.Y < FastestRise) Body.AddForce(new Vector2(0, GAS_FLOATABILITY) * Body.Mass);
        if (!gas) return;
        scaleValue = 1 - ((float)Time.SinceLoad - startTime) / particleLifeTime;
        if (scaleValue <= 0) Object.Destroy();
    }

    /// <summary>It touches lava and rises as gas, which is gone before it leaves the field.</summary>
    public void TouchLava()
    {
        if (currentState != STATES.WATER || gas) return;
        SetState(STATES.GAS);
        (startTime, gas) = ((float)Time.SinceLoad, true);
    }

    /// <summary>It touches something hot.</summary>
    public void Evaporate()
    {
        if (gas) return;
        startTime = (float)Time.SinceLoad;
        gas = true;
        Body.Velocity = default;
        Body.GravityScale = SteamGravity;
        shape.Enabled = false;
    }

    /// <summary>It settles in the glass.</summary>
    public void Settle()
    {
        InGlassWater = true;
        Object.Scale = new(1.3f);
        Body.GravityScale = .3f;
        Body.Velocity *= .25f;
    }
}

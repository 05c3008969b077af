namespace Tessarine.Games.Drawing.Glass;

/// <summary>A tap. Switched on, it turns its handle and pours for two seconds, a drop a step.</summary>
public sealed class ParticleGenerator : Component
{
    const float SPAWN_INTERVAL = .016f, PARTICLE_LIFETIME = 3, PourTime = 2, TurnTime = .7f, Scatter = .001f;

    float lastSpawnTime = float.MinValue;
    /// <summary>Pushes each new drop for one step, per unit of its mass.</summary>
    public Vector2 particleForce;
    public STATES particlesState = STATES.WATER;
    /// <summary>Holds the drops.</summary>
    public SceneObject particlesParent = null!;
    public SceneObject tapHandle = null!;
    public int Poured { get; private set; }
    AudioSource? running;

    protected override void OnEnabled()
    {
        tapHandle.TurnTo(-90, TurnTime).Eased(Eases.OutBack);
        BrimwellAudio.instance?.PlayLever();
        Call(TapClose, PourTime);
        running = Get<AudioSource>();
        if (!StaticsForEvents.isSoundOnOff && BrimwellPreferences.SoundState == 1) running?.Play();
    }

    protected override void OnStep()
    {
        if ((float)Time.SinceLoad <= lastSpawnTime + SPAWN_INTERVAL) return;
        lastSpawnTime = (float)Time.SinceLoad;
        Poured++;
        float x = (Random.NextSingle() * 2 - 1) * Scatter, y = (Random.NextSingle() * 2 - 1) * Scatter;
        var drop = particlesParent.Add("drop", o => o.WorldPosition = Object.WorldPosition + new Vector2(x, y)).Add<DynamicParticle>();
        drop.SetLifeTime(PARTICLE_LIFETIME);
        drop.SetState(particlesState);
        drop.Body.AddForce(particleForce * drop.Body.Mass);
        if (particlesState == STATES.LAVA) drop.Object.Add<Lava>();
    }

    public void TapClose()
    {
        running?.Stop(.2f);
        Enabled = false;
    }
}

/// <summary>Turns the water that it touches into gas.</summary>
public sealed class Lava : Component, IContacts
{
    void IContacts.ContactEnter(Contact contact) => contact.Other.Get<DynamicParticle>()?.TouchLava();
}

/// <summary>Turns the drops that touch it into steam.</summary>
public sealed class Hot : Component, IContacts
{
    public event Action<Vector2>? Hissed;
    void IContacts.ContactEnter(Contact contact)
    {
        if (contact.Other.Get<DynamicParticle>() is not { gas: false } drop) return;
        drop.Evaporate();
        Hissed?.Invoke(drop.Object.WorldPosition);
    }
}

/*
 * The base pool hands out idle objects and makes new ones when none are left; InitPool has to run
 * before Get or Release. ObjectPoolController fills it with one effect: Spawn takes an object,
 * places it, starts its Play and, if a place was given, sends it back after timeToDespawn.
 * ObjectPoolManager sets up two such pools for the jar and also shows the gained points, which are
 * not pooled but destroy themselves.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>Keeps objects that come and go often. What doesn't fit back is destroyed.</summary>
public abstract class ObjectPoolerBase<T> : Component where T : Component
{
    Func<T>? template;
    Stack<T>? free;
    /// <summary>
    /// Limits how many lie idle, not how many are out at once.
    /// </summary>
    int most;
    bool checks;

    public Stack<T> Pool => free ?? throw new InvalidOperationException("You need to call InitPool before using it.");

    /// <summary>
    /// Nothing is made ahead: initial is just the room reserved in the stack. Each call starts with
    /// an empty stack.
    /// </summary>
    public void InitPool(Func<T> template, int initial, int max, bool collectionChecks) =>
        (this.template, free, most, checks) = (template, new(initial), max, collectionChecks);

    protected virtual T CreateSetup() => template!();
    protected virtual void GetSetup(T taken) => taken.Object.SetActive(true);
    protected virtual void ReleaseSetup(T back) => back.Object.SetActive(false);
    protected virtual void DestroySetup(T surplus) => surplus.Object.Destroy();

    /// <summary>
    /// Never refuses. With a limit of 12, a thirteenth object taken at the same time is simply
    /// made, and is destroyed if the stack is full when it comes back.
    /// </summary>
    public T Get()
    {
        var taken = Pool.TryPop(out var kept) ? kept : CreateSetup();
        GetSetup(taken);
        return taken;
    }

    public void Release(T back)
    {
        // An object pushed twice would later be given to two takers at once. The search goes
        // through the whole stack, which is why it can be switched off.
        if (checks && Pool.Contains(back)) throw new InvalidOperationException($"{back.Object} is in its pool already.");
        ReleaseSetup(back);
        if (Pool.Count < most) Pool.Push(back); else DestroySetup(back);
    }
}

/// <summary>A pool of one effect, which returns by itself after a while.</summary>
public sealed class ObjectPoolController : ObjectPoolerBase<PoolObjectType>
{
    const float Anywhere = 2;

    public Action<SceneObject> Effect { get; set; } = _ => { };
    /// <summary>What it does each time it is shown.</summary>
    public Action<SceneObject> Play { get; set; } = _ => { };
    public int initialCount { get; set; } = 4;
    public int maxCount { get; set; } = 12;
    public bool collectionChecks { get; set; } = true;
    public float timeToDespawn { get; set; } = .3f;

    /// <summary>
    /// Counts and checks are read here, so they must be set before the component is enabled;
    /// timeToDespawn is read anew at each timed Spawn.
    /// </summary>
    protected override void OnEnabled() => InitPool(Make, initialCount, maxCount, collectionChecks);

    PoolObjectType Make()
    {
        // Effect runs once for each object made, Play at every showing. It starts inactive because
        // GetSetup wakes it.
        var made = Object.Add("effect", o => { Effect(o); o.SetActive(false); });
        return made.Add<PoolObjectType>();
    }

    /// <summary>Somewhere near the middle; stays until it is sent back.</summary>
    public PoolObjectType Spawn()
    {
        // The root spreads the places evenly over the disc: a quarter of the draws, those below
        // .25, land within half the radius, which holds a quarter of the area.
        float far = Anywhere * MathF.Sqrt(Session.Looks.NextSingle());
        var (sin, cos) = MathF.SinCos(MathF.Tau * Session.Looks.NextSingle());
        return Show(new Vector2(cos, sin) * far, Vector2.One);
    }

    public PoolObjectType Spawn(Vector2 at) => Spawn(at, Vector2.One);

    public PoolObjectType Spawn(Vector2 at, Vector2 scale)
    {
        var made = Show(at, scale);
        made.Call(made.Despawn, timeToDespawn);
        return made;
    }

    PoolObjectType Show(Vector2 at, Vector2 scale)
    {
        var made = Get();
        made.SetPoolController(this);
        (made.Object.Position, made.Object.Scale) = (at, scale);
        // Comes after place and scale are set, since the star's Play reads the scale as the size
        // to grow to.
        Play(made.Object);
        return made;
    }

    public void Despawn(PoolObjectType effect) => Release(effect);
}

/// <summary>An effect that knows its pool.</summary>
public sealed class PoolObjectType : Component
{
    ObjectPoolController? poolController;
    public void SetPoolController(ObjectPoolController controller) => poolController = controller;
    public void Despawn() => poolController?.Despawn(this);
}

/// <summary>The effects of the jar: a ring where the finger touches, a star where fruits merge.</summary>
public sealed class ObjectPoolManager : Component
{
    const float Ring = .3f, Flash = .14f, Rises = .6f;

    SceneObject? gain;

    /// <summary>What a merge has brought, rising from the new fruit; larger for larger kinds. In a chain the one number grows and moves on.</summary>
    public void ShowGain(Vector2 at, FruitType made, int points, bool goesOn)
    {
        // The earlier number may have faded and destroyed itself already. If the chain doesn't go
        // on, it is left to finish its own rise.
        if (goesOn) gain.OrGone()?.Destroy();
        gain = Gain(at, made, points);
    }

    SceneObject Gain(Vector2 at, FruitType made, int points)
    {
        float size = 52 + 6 * (int)made;
        string text = $"+{points}";
        float width = TitleWidth(text, size) + size * .5f, high = size * 1.5f;
        // the jar's rim would cut off what stands beyond it
        float side = Jar.HalfWidth - width / 2 / Jar.Unit, top = DeadZone.Height - high / 2 / Jar.Unit;
        // Only the sides and the top are limited. Math.Clamp throws if side is negative, so a
        // number must be narrower than the jar.
        Vector2 Within(Vector2 p) => new(Math.Clamp(p.X, -side, side), MathF.Min(p.Y, top));
        return Object.Add("gain", Within(at), o =>
        {
            o.Order = 460;
            o.Show(new($"fruit gain {text} {size}", Box(0, 0, width, high), c => Title(c, text, 0, 0, size, SKColors.White, Pal.Honey.Light, Deep(Pal.Tangerine), rim: .24f)));
            o.Scale = new(.3f);
            o.ScaleTo(1, .18f).Eased(Eases.OutBack);
            o.MoveTo(Within(at + new Vector2(0, Fruit.RadiusOf(made) + .5f)), Rises).Eased(Eases.OutQuad);
            // Fading starts at .5, just before the rise ends at .6, and the number is gone at .7.
            o.FadeTo(0, .2f).After(Rises - .1f).Then(o.Destroy);
        });
    }

    public ObjectPoolController clickPool { get; private set; } = null!;
    public ObjectPoolController starExplosionPool { get; private set; } = null!;

    protected override void OnCreated()
    {
        // Growing and fading both last as long as the ring stays out. Play resets scale and alpha
        // because a reused ring comes back faded to 0.
        clickPool = Object.Add("clicks", o => o.Order = 450).Add<ObjectPoolController>(p => (p.Effect, p.timeToDespawn, p.Play) = (o => o.Show(JarArt.Ring), Ring, o =>
        {
            (o.Scale, o.Alpha) = (new(.3f), .8f);
            o.ScaleTo(1, Ring).Eased(Eases.OutQuad);
            o.FadeTo(0, Ring);
        }));
        // The star is full size after .07, fades from .12 and reaches 0 at .22, just when it is
        // sent back.
        starExplosionPool = Object.Add("stars", o => o.Order = -50).Add<ObjectPoolController>(p => (p.Effect, p.timeToDespawn, p.Play) = (o => o.Show(JarArt.Star), Flash + .08f, o =>
        {
            (float size, o.Alpha, o.Turn) = (o.Scale.X, 1, Session.Looks.Next(60));
            o.Scale = new(size * .5f);
            o.ScaleTo(size, Flash / 2).Eased(Eases.OutQuad);
            o.FadeTo(0, .1f).After(Flash - .02f);
        }));
    }
}

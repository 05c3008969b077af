/*
 * A bomb waits for a touch that counts, burns its fuse, then breaks, lights or pushes what is
 * within range. ContactEnter filters the touches and CallStartTimer schedules Explode, which hands
 * the neighbours to Hit and the picture to Show; CloseObject switches the object off at the end.
 * isExploding and IsGone only go from false to true, so neither fuse nor blast runs twice.
 */
namespace Tessarine.Games.Drawing.Smash;

/// <summary>Its fuse burns from the first heavy touch on; then everything near it breaks, good or bad.</summary>
public sealed class Bomb : Component, IContacts
{
    const float LastTick = .12f, Gone = 1.5f;

    SceneObject look = null!, spark = null!;
    /// <summary>What this blast has broken already.</summary>
    readonly HashSet<SceneObject> ids = [];

    /// <summary>Seconds that the fuse burns.</summary>
    public float timer = .9f;
    public float range = 2.1f, force = 30;
    public bool isExploding { get; private set; }
    public bool IsGone { get; private set; }

    protected override void OnCreated()
    {
        look = Object.Add("look", o => o.Show(SmashArt.Bomb));
        spark = look.Add("spark", SmashArt.Fuse, o => o.Show(SmashArt.Spark, 1));
        spark.Change(.5f, t => spark.Scale = new(.85f + .3f * t)).Loop();
    }

    public void ContactEnter(Contact contact)
    {
        if (isExploding) return;
        var other = contact.Other;
        // The drawn line counts by its component too, whatever layer the touching collider has.
        // Fruit, seats and other bombs are on Things and light nothing.
        if (other.Layer is not (SmashField.Drawn or SmashField.Smashes or SmashField.LightsBombs or SmashField.Hurts)
            && other.Body?.Object.Get<VovaZarudLineDraw>() == null) return;
        CallStartTimer();
    }

    public void CallStartTimer()
    {
        if (IsGone || isExploding) return;
        isExploding = true;
        VovaZarudAudio.instance?.PlayFuse();
        spark.KillTweens();
        spark.Change(timer, t => (spark.Position, spark.Scale) = (Vector2.Lerp(SmashArt.Fuse, new(SmashField.Bomb * .6f, SmashField.Bomb), t), new(1.5f + .4f * MathF.Sin(t * 60))))
            .Eased(Eases.Linear);
        // Three jolts end the fuse: with .9 seconds they come at .54, .66 and .78. Max keeps the
        // delay from going negative when a fuse is shorter than .36.
        for (int i = 3; i > 0; i--) look.Punch(.1f, LastTick).After(MathF.Max(0, timer - i * LastTick));
        Call(Explode, timer);
    }

    public void Explode()
    {
        if (IsGone) return;
        IsGone = true;
        var at = Object.WorldPosition;
        foreach (var c in Object.All<Collider>().ToArray()) c.Enabled = false;
        Object.Need<Body>().Kind = BodyKind.Static;
        look.SetActive(false);
        VovaZarudAudio.instance?.PlayBlast();
        VovaZarudGameManager.instance?.CameraShake();
        Show(at);
        // Colliders are reduced to the object of their body, so a thing with several of them is
        // hit once.
        foreach (var thing in Scene.Physics().Circle(at, range, sensors: false).Select(c => c.Body?.Object ?? c.Object).Distinct().ToArray()) Hit(thing, at);
        Call(CloseObject, Gone);
    }

    /// <summary>
    /// The order matters: fruit and good ones have bodies too, and would only be pushed if the last
    /// test came first. Another bomb burns its own fuse before it goes off. A body centred exactly
    /// on the blast is skipped, as a zero vector has no direction to normalize.
    /// </summary>
    void Hit(SceneObject thing, Vector2 at)
    {
        if (thing.Get<VovaZarudGood>() is { } good) { if (ids.Add(thing)) good.OnDestroyCalled("The blast got a friend"); }
        else if (thing.Get<VovaZarudWatermelon>() is { } fruit) { if (ids.Add(thing)) fruit.OnDestroyCalled(); }
        else if (thing.Get<Bomb>() is { } other) other.CallStartTimer();
        else if (thing.Get<Body>() is { Kind: BodyKind.Dynamic } body && body.Centre != at) body.AddImpulse(Vector2.Normalize(body.Centre - at) * force);
    }

    void Show(Vector2 at)
    {
        float size = 2 * range * SmashField.Unit / 300;
        for (int i = 2; i >= 0; i--)
        {
            // A for loop has one variable for all its rounds, so the lambda gets a copy of its
            // own.
            int ring = i;
            Scene.World.Add("blast", at, o =>
            {
                (o.Order, o.Scale, o.Alpha) = (60 - ring, new(.2f), ring == 0 ? 1 : 0);
                o.Show(SmashArt.Blast(ring));
                float after = ring * .07f;
                if (ring > 0) o.FadeTo(1, .02f).After(after);
                o.ScaleTo(size * (1 + .1f * ring), .14f + .14f * ring).After(after).Eased(Eases.OutQuad);
                o.FadeTo(0, .12f + .1f * ring).After(after + .1f + .08f * ring).Then(o.Destroy);
            });
        }
    }

    void CloseObject() => Object.SetActive(false);
}

/*
 * Runs a breakable fruit from its first hop to its burst. SensorEnter judges what touches it; if
 * that breaks the fruit, OnDestroyCalled marks it, hides it through Debris, throws juice and
 * pieces into the world and lets the level manager count what is left. Until then OnStep redraws
 * the face from the level's state. SmashSelector sits on the same object and dresses the fruit in
 * the stored kind. Debris serves the friends with caps as well.
 */
namespace Tessarine.Games.Drawing.Smash;

/// <summary>A cheeky fruit. Whatever is heavy enough breaks it at a touch.</summary>
public sealed class VovaZarudWatermelon : Component, ISensing
{
    /// <summary>
    /// Lean is degrees per unit of sideways speed and MostLean its cap: speed 2 leans the fruit by
    /// 12, and from about 3.7 on it stays at 22.
    /// </summary>
    const float Push = 5, PiecesStay = 1.5f, Rock = 3, HopEvery = 4, Near = 3.5f, PuddleReach = 1.3f, Lean = 6, MostLean = 22;
    const int Buzz = 150, Drops = 15;

    SceneObject upright = null!, look = null!;
    Sprite sprite = null!;
    FruitLook fruit = null!;
    bool laughs;

    public bool allowDestroyWithBad, allowDestroyWithGood;
    public bool isDestroyed { get; private set; }
    public float explosiveForce = 7;

    protected override void OnCreated()
    {
        // Two nested objects, because two things turn at once: upright cancels the roll of the
        // body in Look, while look inside it rocks and squashes.
        upright = Object.Add("upright");
        look = upright.Add("look", o => sprite = o.Show(FruitArt.Whole(fruit = FruitArt.Get(0), Feeling.Cheeky, 0, 0)));
        // One random number from 0 to 1 shifts both the rocking and the hops, the first of which
        // comes after 1 to 5 seconds, so neighbours don't move in step.
        float start = Session.Looks.NextSingle();
        look.Turn = -Rock;
        look.TurnTo(Rock, 1.1f + .3f * start).After(start).Loop();
        Repeat(() => { if (!isDestroyed && !laughs) look.Squash(-.07f, .26f); }, 1 + start * HopEvery, HopEvery);
    }

    public void Wear(int index) { fruit = FruitArt.Get(index); Look(); }

    protected override void OnStep() { if (!isDestroyed) Look(); }

    /// <summary>It follows the pen with its eyes, and is amazed once the pen has become iron.</summary>
    void Look()
    {
        if (VovaZarudLevelManager.instance is not { } level) return;
        // Laughing goes first: after a loss the level freezes, and the line may be drawn, yet the
        // face must stay glad.
        Feeling f = laughs ? Feeling.Glad : level.IsDrawn && !level.IsFrozen ? Feeling.Gasp : Feeling.Cheeky;
        int x = 0, y = 0;
        // Rounding leaves a dead zone of .8 around the middle: an offset of (3, -.5) gives 1.875
        // and -.31, so the eyes go to (1, 0). With nothing to watch they look straight ahead.
        if (level.Watched is { } there)
        {
            var to = there - Object.WorldPosition;
            (x, y) = (Math.Sign(MathF.Round(to.X / 1.6f)), -Math.Sign(MathF.Round(to.Y / 1.6f)));
        }
        sprite.Picture = FruitArt.Whole(fruit, f, x, y);
        // a rolling fruit keeps its face up, and leans a little into its way
        upright.Turn = -Object.WorldTurn + Math.Clamp(-Object.Need<Body>().Velocity.X * Lean, -MostLean, MostLean);
    }

    public void SensorEnter(Collider own, Collider other)
    {
        if (isDestroyed || !own.IsSensor || other.IsSensor) return;
        var thing = other.Body?.Object ?? other.Object;
        bool breaks = thing.Get<VovaZarudLineDraw>() != null || other.Layer == SmashField.Smashes
            || other.Layer == SmashField.Bad && allowDestroyWithBad || other.Layer == SmashField.GoodToo && allowDestroyWithGood;
        if (!breaks) return;
        // GoOn overwrites the velocity with the one from before the hit, so it must come before
        // the impulse, which adds to it.
        thing.Get<Heavy>()?.GoOn();
        var away = thing.Need<Body>().Centre - Object.WorldPosition;
        // Normalizing a zero vector would give NaN, hence the test of away.
        if (thing.Get<Body>() is { Kind: BodyKind.Dynamic } body && away != default) body.AddImpulse(Vector2.Normalize(away) * Push);
        OnDestroyCalled();
    }

    public void OnDestroyCalled()
    {
        if (isDestroyed) return;
        // Set before all else: it stops a second burst, keeps this fruit out of the startled ones
        // below, and lets CheckAllWatermelons count it as smashed.
        isDestroyed = true;
        var at = Object.WorldPosition;
        Debris.Leave(Object, look);
        ExplosionParticles(at);
        Pieces(at);
        VovaZarudGameManager.instance?.PlayVibration(Buzz);
        if (VovaZarudLevelManager.instance is not { } level) return;
        foreach (var other in level.smashItems.Select(i => i.selected).Where(o => !o.isDestroyed && Vector2.Distance(o.Object.WorldPosition, at) < Near)) other.Startle();
        level.HitStop();
        level.CheckAllWatermelons();
    }

    void ExplosionParticles(Vector2 at)
    {
        VovaZarudGameManager.instance?.CameraShake();
        Scene.World.Add("flash", at, o =>
        {
            (o.Order, o.Scale) = (5, new(.2f));
            o.Show(SmashArt.Blast(0));
            o.ScaleTo(1.7f, .06f);
            o.FadeTo(0, .12f).After(.08f).Then(o.Destroy);
        });
        Scene.World.Fling("juice", at, p => { p.Looks.Add(FruitArt.Drop(fruit.Juice)); p.Order = 45; p.Swells = false; }, p =>
        {
            var r = p.Session.Looks;
            for (int i = 0; i < Drops; i++)
            {
                // The fan runs from -200 to 20 degrees, with one drop at a random place in each
                // fifteenth of it, so no gap gets wide. The picture's tail points right; a + 180
                // makes it trail behind the flight.
                float a = -200 + 220 * (i + r.NextSingle()) / Drops, speed = 420 + 460 * r.NextSingle();
                var way = Kit.At(0, 0, 1, a);
                p.Emit(new Vector2(way.X, way.Y) * 40, new Vector2(way.X, way.Y) * speed, .5f + .35f * r.NextSingle(), .6f + .8f * r.NextSingle(), turn: a + 180);
            }
        });
        // the puddle lies on whatever is below
        if (Scene.Physics().Ray(at, at - new Vector2(0, PuddleReach), 1u << SmashField.Scenery) is { } ground && ground.Normal.Y > .95f)
            Scene.World.Add("puddle", ground.Point, o =>
            {
                (o.Order, o.Scale) = (30, new(.2f, .3f));
                o.Show(FruitArt.Puddle(fruit.Juice, 96));
                o.ScaleTo(new Vector2(1, .55f), .2f).Eased(Eases.OutQuad);
                // Starts after the first scaling has ended at .2 seconds: the puddle spreads
                // sideways first, then its drips run down.
                o.ScaleTo(Vector2.One, 1.6f).After(.22f);
            });
    }

    void Pieces(Vector2 at)
    {
        int i = 0;
        foreach (int size in new[] { 58, 50, 42 })
        {
            // The start angles are -215, -90 and 35, plus up to 20. The minus before the sine
            // turns -90 into upwards, so the middle piece rises at up to .9 * 7 = 6.3 while the
            // others go left and right.
            float a = (-215 + 125 * i++ + 20 * Session.Looks.NextSingle()) * MathF.PI / 180;
            Debris.Add(Scene.World, FruitArt.Piece(fruit, size), at, new Vector2(MathF.Cos(a), -MathF.Sin(a) * .9f) * explosiveForce, PiecesStay);
        }
    }

    void Startle()
    {
        look.Squash(-.16f, .3f);
        // The burst fruit's colliders are off by now; a sleeping neighbour that leaned on it has
        // to wake to move.
        if (Object.Get<Body>() is { Kind: BodyKind.Dynamic } body) body.Wake();
    }

    /// <summary>It has survived.</summary>
    public void Laugh()
    {
        if (isDestroyed) return;
        laughs = true;
        look.Squash(-.08f, .24f).Loop(6, LoopKind.Restart);
    }
}

/// <summary>A place for a fruit. The player chooses which kind lies there.</summary>
public sealed class SmashSelector : Component
{
    public VovaZarudWatermelon selected { get; private set; } = null!;
    public int index { get; private set; }

    /// <summary>
    /// The fruit must already be on this object when the selector is created.
    /// </summary>
    protected override void OnCreated() { selected = Object.Need<VovaZarudWatermelon>(); Reselect(); }

    public void Reselect()
    {
        // A stored number outside the list falls back to its nearest end: with eight kinds, 9
        // becomes 7.
        index = Math.Clamp(VovaZarudPreferences.ItemIndex, 0, FruitArt.All.Length - 1);
        selected.Wear(index);
    }
}

/// <summary>A broken piece: it flies, bounces off the scenery, touches nothing else, and fades.</summary>
public static class Debris
{
    public static void Add(SceneObject world, Picture picture, Vector2 at, Vector2 speed, float stays) => world.Add("piece", at, o =>
    {
        o.Order = 44;
        o.Show(picture);
        o.Add<Body>(b => (b.Velocity, b.Spin) = (speed, o.Scene.Session.Looks.Next(-500, 500)));
        o.Add<CircleCollider>(c => (c.Radius, c.Layer, c.Bounce, c.Friction) = (.26f, SmashField.Debris, .45f, .6f));
        // The fade ends exactly at stays: for 1.5 it begins at 1.2. A value below .3 would make
        // the delay negative.
        o.FadeTo(0, .3f).After(stays - .3f).Then(o.Destroy);
    });

    /// <summary>Fruit and friends burst alike: heard three times, then neither seen nor touched.</summary>
    public static void Leave(SceneObject whole, SceneObject look)
    {
        var audio = VovaZarudAudio.instance;
        audio?.PlayHit();
        audio?.PlayDeath();
        audio?.PlaySmash();
        look.SetActive(false);
        foreach (var c in whole.All<Collider>().ToArray()) c.Enabled = false;
        // Without colliders a dynamic body would fall through the scenery.
        whole.Need<Body>().Kind = BodyKind.Static;
    }
}

/*
 * Takes a ball through sleep, waking, worry and the end of the level by changing its face. Asleep,
 * it shows the grey picture and repeats its Zs and snores; playerActive stops both and brings in
 * the coloured face, and the first contact after that makes it scared. SaveLevelSettings calls
 * Watch at each step while the bees are out, and the Player methods choose the final faces through
 * CheckExpre. The pictures hang on the child "look", so they can squash and stay upright while the
 * body rolls.
 */
namespace Tessarine.Games.Drawing.Drop;

/// <summary>A ball that has to be sheltered: grey and asleep, then awake, worried, and glad or dizzy.</summary>
public sealed class SaveBallPlayer : Component, IContacts
{
    const float ColourTime = .2f, ZTime = 1.2f, SnoreTime = 2.4f, Lean = 7, MostLean = 24;
    /// <summary>Landings softer than this make no sound and no dust.</summary>
    const float Soft = 2.5f;
    /// <summary>
    /// CheckExpre takes an index into this list, so the order matters: 1 on waking, 2 worried, 3
    /// glad, 4 dizzy.
    /// </summary>
    static readonly Feeling[] Expressions = [Feeling.Asleep, Feeling.Gasp, Feeling.Scared, Feeling.Glad, Feeling.Dizzy];

    Sprite face = null!, grey = null!;
    SceneObject look = null!;
    SceneObject? z;
    int shown, number;
    float quiet;

    public bool isClicked { get; private set; }
    public bool isHitGround { get; private set; }
    /// <summary>Sleeps without a sound.</summary>
    public bool isSleep { get; set; }
    public int Expression => shown;

    protected override void OnCreated()
    {
        // Counts the balls that come before this one in the scene. The number staggers Zs, snores
        // and jumps for joy, and picks the tone of the snore.
        number = Scene.All<SaveBallPlayer>().TakeWhile(b => b != this).Count();
        look = Object.Add("look", o =>
        {
            face = o.Show(DropArt.Ball(Feeling.Gasp));
            grey = o.Show(DropArt.Sleeper, 1);
            face.Opacity = 0;
        });
        look.Change(BreathTime, t => look.Scale = new(1 + .03f * t)).Loop();
        Repeat(Z, .3f + .4f * number, ZTime);
        // isSleep is read only here, so it has to be set before the component is created.
        if (!isSleep) Repeat(() => { if (Scene.Find<LevelRun>() is not { Ended: true }) SaveSoundManager.inst?.Snore(number); }, .5f + .7f * number, SnoreTime);
    }
    const float BreathTime = 1.2f;

    /// <summary>They rise away from a near frame.</summary>
    float Aside => Object.WorldPosition.X > 2.3f ? -1 : 1;

    void Z() => z = Scene.World.Add("z", Object.WorldPosition + new Vector2(.62f * Aside, .6f), o =>
    {
        (o.Order, o.Scale, o.Turn) = (35, new(.45f), 8 * Aside);
        o.Show(DropArt.Z);
        o.MoveBy(new(Aside, .95f), 1.7f).Eased(Eases.OutSine);
        o.ScaleTo(1.05f, 1.7f);
        o.TurnTo(-14 * Aside, 1.7f);
        o.FadeTo(0, .5f).After(1.2f).Then(o.Destroy);
    });

    /// <summary>Wakes up and falls.</summary>
    public void playerActive()
    {
        isClicked = true;
        // Ends the repeating Zs and snores; a Z already in the air is faded separately below.
        CancelCalls();
        if (z.OrGone() is { } breath) breath.FadeTo(0, .15f).Then(breath.Destroy);
        look.KillTweens();
        look.Scale = Vector2.One;
        CheckExpre(1);
        // The face is solid at half time, while the grey is still at .5, so the ball never turns
        // transparent in between.
        look.Change(ColourTime, t => (face.Opacity, grey.Opacity) = (MathF.Min(1, 2 * t), 1 - t));
        look.Squash(-.14f, .24f);
        var trail = Object.Add("speed", 0, .3f, o => { (o.Order, o.Alpha) = (-1, 0); o.Show(DropArt.Speed); });
        trail.FadeTo(1, .12f).After(.14f);
        trail.FadeTo(0, .25f).After(.34f).Then(trail.Destroy);
    }

    public void CheckExpre(int index)
    {
        shown = index;
        Show(0, 0);
    }

    void Show(int x, int y) => face.Picture = DropArt.Ball(Expressions[shown], x, y);

    public void PlayerHappy()
    {
        CheckExpre(3);
        SaveSoundManager.inst?.WinEmojiPlay();
        Call(() => look.Squash(-.16f, .3f).Loop(3, LoopKind.Restart), .12f * number);
    }
    public void PlayerSad() => CheckExpre(2);
    public void PlayerDieExpression() => CheckExpre(4);
    public void PlayerSadParticle() { if (isClicked) Scene.World.Burst(Object.WorldPosition, Pal.Honey, 7, 420, 18); }

    /// <summary>Looks at whatever comes, and trembles a little in its shelter.</summary>
    public void Watch(Vector2 what)
    {
        // Called at every step, so without this test it would paint over a glad or dizzy face.
        if (shown != 2) return;
        var to = what - Object.WorldPosition;
        // Each axis becomes -1, 0 or 1: a bee .6 units to the right gives .4, rounded to 0, so the
        // eyes stay centred; at 1 unit they turn.
        Show(Math.Sign(MathF.Round(to.X / 1.5f)), -Math.Sign(MathF.Round(to.Y / 1.5f)));
        if (!look.Tweens().Any()) look.Shake(2, .3f, 4);
    }

    protected override void OnStep()
    {
        quiet -= Time.Delta;
        // the face rolls only a little way along
        float lean = isClicked ? Math.Clamp(-Object.Need<Body>().Velocity.X * Lean, -MostLean, MostLean) : 0;
        // Taking away the body's own turn keeps the face upright; only the lean remains.
        look.Turn = -Object.Turn + lean;
    }

    public void ContactEnter(Contact contact)
    {
        var other = contact.Other.Object;
        if (other.Get<SaveBeeEne>() != null) { SaveBallGamePlayManager.inst?.Stung(this); return; }
        if (!isClicked) return;
        // Stands before the speed test, so even a landing too soft to hear changes the face.
        if (!isHitGround) { isHitGround = true; CheckExpre(2); }
        if (contact.Speed < Soft || quiet > 0) return;
        quiet = .15f;
        SaveSoundManager.inst?.PlaySfx(5, Math.Clamp(contact.Speed / 12, .25f, 1));
        if (MathF.Abs(contact.Normal.Y) > .5f) look.Squash(Math.Clamp(contact.Speed / 80, .03f, .12f), .16f);
        Scene.World.Dust(contact.Point, .8f);
    }
}

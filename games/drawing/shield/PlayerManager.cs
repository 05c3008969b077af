/*
 * Turns one friend's state into what is seen: the public methods set feeling, hangs or the body's
 * kind, or start a motion, and OnStep reads the state at each step to choose the picture. That
 * picture sits on a child object, look, so it can tremble, bob, squash and sink without moving the
 * body or its collider. PlayerEyes runs beside all this and only switches blinks.
 */
namespace Tessarine.Games.Drawing.Shield;

/// <summary>A friend who has to be sheltered: blinks, is afraid, and follows the nearest bee with its eyes.</summary>
public sealed class PlayerManager : Component
{
    const float OpenTime = 2.5f, ShutTime = .25f, Tremble = 2, Bob = .07f, Footing = .12f;

    SceneObject look = null!;
    Sprite sprite = null!;
    Feeling feeling = Feeling.Calm;
    bool blinks;
    float tremor;

    public float Radius { get; set; } = 1.5f;
    /// <summary>Nobody changes this face any more.</summary>
    bool decided;
    /// <summary>Nothing is beneath it: it will fall as soon as the pen lifts.</summary>
    bool hangs;

    protected override void OnCreated()
    {
        look = Object.Add("look", o => sprite = o.Show(ShieldArt.Friend(ShopManager.CurrentFace, Radius, feeling, false, 0, 0)));
        look.Change(1.3f, t => look.Scale = new(1 + .015f * t, 1 - .015f * t)).Loop();
        Run(PlayerEyes());
    }

    /// <summary>
    /// A small circle at the friend's lowest point looks in the Fixed layer alone, so another
    /// friend beneath it doesn't count as ground.
    /// </summary>
    protected override void OnStart() => hangs = Scene.Physics().Circle(Object.WorldPosition - new Vector2(0, Radius), Footing, 1u << ShieldField.Fixed).Count == 0;

    IEnumerator<Wait> PlayerEyes()
    {
        while (true)
        {
            yield return Wait.Seconds(OpenTime);
            blinks = true;
            yield return Wait.Seconds(ShutTime);
            blinks = false;
        }
    }

    /// <summary>It begins to fall.</summary>
    public void Drop()
    {
        (hangs, look.Y) = (false, 0);
        Object.Need<Body>().Kind = BodyKind.Dynamic;
    }

    public void PlayerExpressionDuringDraw() { if (!decided) feeling = Feeling.Scared; }
    public void PlayerExpressionAfterDraw() { if (!decided) feeling = Feeling.Calm; }

    /// <summary>The shield bursts, but who was rescued stays up.</summary>
    public void PlayerAfterWin()
    {
        Object.Need<Body>().Kind = BodyKind.Static;
        (feeling, decided) = (Feeling.Glad, true);
        look.Squash(-.14f, .3f).Loop(3, LoopKind.Restart);
    }

    public void PlayerAfterDefeat()
    {
        (feeling, decided) = (Feeling.Dizzy, true);
        Scene.World.Burst(Object.WorldPosition, Pal.Honey, 8, 460, 20);
    }

    /// <summary>Into the acid, and gone.</summary>
    public void Sink()
    {
        Object.Need<Body>().Kind = BodyKind.Static;
        foreach (var c in Object.All<Collider>()) c.Enabled = false;
        // OnStep writes look.Y only while hangs is true, so once Drop has cleared that, nothing
        // there overrides this descent.
        look.MoveBy(new(0, -1.6f), .5f).Eased(Eases.InQuad);
        look.FadeTo(0, .3f).After(.2f);
        for (int i = 0; i < 3; i++) Scene.World.Add("bubble", Object.WorldPosition + new Vector2(-.6f + .6f * i, 0), o =>
        {
            (o.Order, o.Scale) = (35, new(.3f));
            o.Show(ShieldArt.Bubble);
            o.ScaleTo(1, .3f).After(.15f * i);
            o.MoveBy(new(0, 1.2f), .7f).After(.15f * i);
            // For the last bubble, i = 2, the rise runs from .3 to 1.0 and the fade from .85 to
            // 1.0, so it vanishes as it stops.
            o.FadeTo(0, .15f).After(.55f + .15f * i).Then(o.Destroy);
        });
    }

    protected override void OnStep()
    {
        int x = 0, y = 0;
        if (GameManager.inst?.Watched(Object.WorldPosition) is { } what)
        {
            // The eyes turn only beyond .75 units: 1 / 1.5 rounds to 1, .6 / 1.5 to 0. Y changes
            // its sign because pictures count it downwards.
            var to = what - Object.WorldPosition;
            (x, y) = (Math.Sign(MathF.Round(to.X / 1.5f)), -Math.Sign(MathF.Round(to.Y / 1.5f)));
        }
        else if (hangs) y = 1;
        sprite.Picture = ShieldArt.Friend(ShopManager.CurrentFace, Radius, feeling, blinks && feeling is (Feeling.Calm or Feeling.Scared), x, y);
        tremor += Time.Delta;
        if (hangs) look.Y = Bob * MathF.Sin(tremor * 4);
        // it rolls, but its face stays up
        look.Turn = -Object.WorldTurn;
        // Tremble is in stage pixels but look.X in world units: 2 / 108 = .019.
        look.X = feeling == Feeling.Scared ? Tremble / ShieldField.Unit * MathF.Sin(tremor * 60) : 0;
    }
}

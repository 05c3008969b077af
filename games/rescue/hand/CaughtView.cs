/*
 * Plays the scene that follows a losing touch. On creation it shakes the camera, sounds and
 * flashes, may choose a creature to travel with the hand, and after a short wait adds an ArmWhip.
 * While the arm runs back, OnStep lets that creature wait for the hand and then ride on it.
 * ArmWhip calls Arrive at the end, which hides arm and hand and gives the thief the ending for the
 * kind of trap. Play.Caught must be set before this component is added, because By and Kind read
 * it without a check.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>What follows a wrong touch: the arm goes limp, whips back, and the thief gets what the hand has found.</summary>
sealed class CaughtView : Component
{
    /// <summary>
    /// Limp is the wait in seconds before the whip back. Snap is how near the hand must come to be
    /// bitten, Side is where the dog ends up beside the thief, and OnHead is how far above his foot
    /// the fish lands.
    /// </summary>
    const float Limp = .42f, Snap = 1.2f, Side = 1.35f, OnHead = 3.35f;
    static readonly Dress sooty = Cast.Thief with { Top = Pal.Ink, Stripes = Pal.Steel, Head = Pal.Ink };

    public required HandPlay Play;
    public required Puppet Thief;
    public required ArmView Arm;
    public required HandView Hand;
    /// <summary>What the hand brings along.</summary>
    SceneObject? biter;
    /// <summary>
    /// Once bites is set it stays set, so the creature keeps to the hand. Setting arrived ends the
    /// work of OnStep, so that the tweens started in Arrive are not overwritten.
    /// </summary>
    bool bites, arrived;

    LevelPiece By => Play.Caught!.Value.By;
    TrapKind Kind => By.Trap.Kind;

    protected override void OnCreated()
    {
        Scene.Camera.Shake(12, .3f);
        Session.Play(Kind switch
        {
            TrapKind.Dog => ThiefGameAudio.Bark, TrapKind.Guard or TrapKind.Walker => ThiefGameAudio.Whistle, TrapKind.Bomb => ThiefGameAudio.Explosion,
            TrapKind.Water => ThiefGameAudio.Splash, _ => ThiefGameAudio.Alarm,
        });
        Flash();
        // A room can hold several sleepers; the filter keeps the views of the touched piece, so
        // the others are neither hidden nor dragged along.
        var views = Object.Parent!.All<SleeperView>().Where(v => v.Piece == By).ToArray();
        switch (Kind)
        {
            case TrapKind.Bomb:
                foreach (var bomb in views) bomb.Object.SetActive(false);
                Object.Burst(By.Place, Pal.Tangerine, 12);
                Object.Burst(By.Place, Pal.Ink, 10);
                // A changed copy, so the shared skin in the list keeps its colours. Arm and hand
                // each hold their own skin and must both be told.
                var black = HandSkin.All[0] with { Name = "Soot", Hue = Pal.Ink, Cuff = Pal.Ink };
                Arm.Wear(black);
                Hand.Wear(black);
                break;
            // Without a view biter stays null, and Arrive then falls through to the cage.
            case TrapKind.Dog: biter = views.FirstOrDefault()?.Object; break;
            case TrapKind.Water:
                Object.Burst(By.Place, Pal.Sky, 12);
                // The swimming fish is hidden and a new object takes its place as biter. With
                // several fish the last one made is the biter; with none it stays null.
                foreach (var fish in Object.Parent!.All<FishView>().Where(v => v.Piece == By).ToArray())
                {
                    fish.Object.SetActive(false);
                    biter = Object.Add("fish", By.Place, o => o.Show(Catalogue.Picture(fish.Creature, 54)));
                }
                break;
            case TrapKind.Barrier or TrapKind.Beam: Alarm(); break;
        }
        // Running tweens are stopped because OnStep now sets place and turn itself. One above the
        // hand's order draws the creature over the hand.
        if (biter != null) { biter.KillTweens(); (biter.Order, biter.Scale) = (LevelControl.Hand + 1, Vector2.One); }
        Call(() => Object.Add(new ArmWhip { Play = Play, Arm = Arm, Arrived = Arrive }), Limp);
    }

    void Flash() => Object.Add("flash", Play.Caught!.Value.At, o =>
    {
        (o.Order, o.Scale) = (LevelControl.Air, new(.3f));
        bool boom = Kind == TrapKind.Bomb;
        o.Show(new($"caught {boom}", Box(0, 0, 420, 420), c =>
        {
            using SKPath one = StarPath(0, 0, 190, boom ? .62f : .5f, 12), other = Turned(one, 36, 0, 0), all = boom ? Joined(one, other) : Joined(one);
            Line(c, all, (boom ? Pal.Tangerine : Pal.Honey).Body, 24);
            Fill(c, all, boom ? Pal.Honey.Light : SKColors.White);
        }));
        o.ScaleTo(boom ? 1.1f : .7f, .12f).Eased(Eases.OutBack);
        // The star has grown by .12 seconds, starts to fade at .14 and is destroyed when the fade
        // ends, at about .3.
        o.FadeTo(0, .16f).After(.14f).Then(o.Destroy);
    });

    /// <summary>The whole room turns red, three times.</summary>
    void Alarm() => Object.Add("alarm", o =>
    {
        (o.Order, o.Alpha) = (LevelControl.Air + 50, 0);
        o.Show(new("red light", new(-500, -770, 500, 716), c => { using var all = Build(b => b.AddRect(new(-500, -770, 500, 716))); Fill(c, all, Pal.Cherry.Body); }) { Shrink = 4 });
        // The sine runs through three half waves and its absolute value makes each a rise from
        // nothing: the peaks of .34 come at t = 1/6, 1/2 and 5/6. It ends at zero, so removing the
        // object is not seen.
        o.Change(.66f, t => o.Alpha = .34f * MathF.Abs(MathF.Sin(t * 3 * MathF.PI))).Then(o.Destroy);
    });

    protected override void OnStep()
    {
        if (biter == null || arrived) return;
        // one that has the arm waits for the hand to come by
        bites |= Vector2.Distance(biter.Position, Play.Hand.Place) < Snap;
        if (bites) biter.Position = Play.Hand.Place + new Vector2(.3f, -.3f);
        biter.Turn = 24 * MathF.Sin((float)Time.Now * 22);
    }

    /// <summary>
    /// Called by ArmWhip once the hand is back at the thief. Hiding the hand also hides its shield
    /// bubble, and clearing Bend drops the raised arms that OnLoseState gave him.
    /// </summary>
    void Arrive()
    {
        arrived = true;
        Arm.Object.SetActive(false);
        Hand.Object.SetActive(false);
        Thief.Bend = null;
        Thief.Object.Squash(.2f, .3f);
        Session.Play(ThiefGameAudio.Slap);
        // beside the cage, and not on the dog
        LootView.Drop(Object.Parent!, Play, Kind == TrapKind.Dog ? 2.8f : 2.1f);
        var foot = Play.Room.Foot;
        // The guards on Dog and Water send a trap without a biter to the default, so that the
        // thief still gets an ending. Guards, walkers, barriers and beams end there as well.
        switch (Kind)
        {
            case TrapKind.Bomb:
                Thief.Dress = sooty;
                Thief.Act = Act.Lose;
                Object.Burst(foot + new Vector2(0, 2), Pal.Ink, 12);
                Repeat(() => Smoke(foot + new Vector2(Session.Looks.NextSingle() - .5f, 2.4f)), 0, .16f);
                break;
            case TrapKind.Dog when biter != null:
                // he hops about, but not for joy
                Thief.Act = Act.Cheer;
                Thief.Feel = Feel.Wow;
                // The dog leaves the hand for the thief's side. Its turn is set back to zero
                // because OnStep left it somewhere in its sway.
                biter.MoveTo(Play.Room.Ahead(Side, .45f), .16f);
                (biter.Turn, biter.Scale) = (0, new(Play.Room.LooksLeft ? -1 : 1, 1));
                biter.Squash(-.2f, .2f);
                Call(() => Session.Play(ThiefGameAudio.Bark), .2f);
                break;
            case TrapKind.Water when biter != null:
                Thief.Feel = Feel.Sad;
                biter.Turn = 0;
                biter.MoveTo(foot + new Vector2(0, OnHead), .2f).Eased(Eases.OutBack);
                biter.ScaleTo(1.4f, .2f);
                Object.Burst(foot + new Vector2(0, OnHead), Pal.Sky, 10);
                break;
            default: Jail(foot); break;
        }
    }

    void Smoke(Vector2 from) => Object.Add("smoke", from, o =>
    {
        (o.Order, o.Scale, o.Alpha) = (LevelControl.Air, new(.4f), .8f);
        o.Show(new("smoke", Box(0, 0, 90, 90), c => { using var puff = Circle(0, 0, 40); Fill(c, puff, Pal.Steel.Lip.A(.8f), 8); }));
        o.MoveBy(new(Session.Looks.NextSingle() - .5f, 1.5f), .8f).Eased(Eases.OutSine);
        o.ScaleTo(1.1f, .8f);
        o.FadeTo(0, .8f).Then(o.Destroy);
    });

    /// <summary>
    /// The cage starts five units up and falls in .18 seconds. Sound, shake and the sad face wait
    /// for the landing, so he looks startled until it hits.
    /// </summary>
    void Jail(Vector2 foot)
    {
        Thief.Feel = Feel.Wow;
        Thief.Bend = pose => pose with { HandL = new(-43, -92), HandR = new(43, -92) };
        Object.Add("cage", foot + new Vector2(0, 5), o =>
        {
            o.Order = LevelControl.Depth(foot.Y) + 2;
            o.Show(TrapArt.Cage);
            o.MoveTo(foot, .18f).Eased(Eases.InQuad).Then(() =>
            {
                o.Squash(.06f, .2f);
                Session.Play(ThiefGameAudio.Cage);
                Scene.Camera.Shake(10, .2f);
                Thief.Feel = Feel.Sad;
            });
        });
    }
}

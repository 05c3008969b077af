/*
 * Builds what is seen of a room from HandPlay, then turns the news of the rules into sound and
 * movement. GameManager passes each HandNews to Show and calls OnWinState or OnLoseState once the
 * run has accepted the outcome. A win with the hand already back goes straight to Rejoice, and a
 * win by touch gets there through an ArmWhip. A loss goes to CaughtView, or to LeftBehind when
 * nothing was touched. The rules themselves are not changed here, apart from the rope and hand
 * that ArmWhip pulls in.
 */
namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Everything that is seen of a room, and how it takes part: the furniture shakes, sleepers wake, the thief cheers.</summary>
public sealed class LevelControl : Component
{
    const float SpinTime = .34f, Thinnest = .2f, OpenTime = .25f, WardTime = .4f, Beside = 1.6f;
    /// <summary>
    /// Drawing orders, higher ones in front. The gaps are used: the hint lies at Loot + 50, the
    /// biter at Hand + 1 and the shield at Hand + 5.
    /// </summary>
    internal const int OnFloor = -900, Loot = 2900, Arm = 3000, Hand = 3100, Air = 3500;

    public required HandPlay Play;
    HandSkin skin = null!;
    Puppet thief = null!;
    ArmView arm = null!;
    HandView hand = null!;
    HintLine? hint;
    SleeperView[] sleepers = [];
    SceneObject[] switchOnObjects = [];
    /// <summary>
    /// The arm's length at the last creak, not its greatest length so far.
    /// </summary>
    float longest;
    double warded;

    protected override void OnCreated()
    {
        var (room, look) = (Play.Room, SettingLook.Of(Play.Room.Setting));
        skin = HandSkin.All[ShopManager.GetHandInt];
        for (int i = 0; i < room.Furniture.Length; i++)
        {
            // A copy for each round, since a lambda that captured i would share the one counter.
            int number = i;
            var f = room.Furniture[i];
            // Sorted by its lower edge, half the height below its place, because that is where it
            // meets the floor.
            Object.Add("furniture", f.X, f.Y, o => { o.Order = Depth(f.Y - f.H / 2); o.Add(new FurnitureView { Play = Play, Number = number, Setting = look }); });
        }
        foreach (var p in Play.Pieces) TrapViews.Add(Object, Play, p, look);
        // Gathered once and kept for IsNearTrap, so this must come after the trap views are added.
        sleepers = [.. Object.All<SleeperView>()];
        foreach (var t in Play.Targets) Object.Add("loot", t.Loot.Place, o => o.Add(new LootView { Play = Play, Target = t }));
        foreach (var t in Play.AfterPickObjects) Object.Add("way back loot", t.Loot.Place, o => o.Add(new LootView { Play = Play, Target = t, WayBack = true }));
        // Made now but hidden; Show reveals them when a target that is only touched is grabbed. A
        // room without such things gives an empty list.
        switchOnObjects = [.. (room.SwitchOn ?? []).Select(l => Object.Add("switched on", l.Place, o => o.Add<SwitchedOnView>(v => v.Thing = l.Thing).Object.SetActive(false)))];
        Object.Add("thief", room.Foot, o =>
        {
            o.Order = Depth(room.Floor);
            thief = o.Add<Puppet>(p => (p.Dress, p.Height, p.Feel, p.Left) = (Cast.Thief, HandField.ThiefHeight, Feel.Sly, room.LooksLeft));
            // he watches his hand
            thief.Bend = pose => pose with { HandR = new(66, -112, -.4f), Look = Math.Clamp((Play.Hand.Place.X - room.Foot.X) * (room.LooksLeft ? -.3f : .3f), -1, 1) };
        });
        arm = Object.Add("arm", o => o.Order = Arm).Add(new ArmView { Play = Play, Skin = skin });
        hand = Object.Add("rubber hand", Play.Hand.Place, o => o.Order = Hand).Add(new HandView { Play = Play, Skin = skin });
    }

    /// <summary>What stands lower in the picture stands before the rest.</summary>
    internal static int Depth(float foot) => (int)HandField.StageY(foot);

    protected override void OnStep()
    {
        // Once there is an outcome the face belongs to the outcome methods, and this line would
        // overwrite it. On the way back he is happy even beside a trap.
        if (Play.Outcome == null) thief.Feel = Play.Back != null ? Feel.Happy : IsNearTrap() ? Feel.Worried : Feel.Sly;
        // it creaks whenever it gets longer than ever
        float length = Play.Rope.Length;
        // After a creak at length 5 the next comes at 5.9. Pulling the arm in and out again below
        // that stays silent.
        if (!Play.Hand.is_dragable || length < longest + .9f) return;
        longest = length;
        Session.Play(ThiefGameAudio.Creak((int)(length * .8f)));
    }

    bool IsNearTrap()
    {
        foreach (var s in sleepers) if (s.Peeks) return true;
        return false;
    }

    /// <summary>
    /// News without a case of its own, such as Won and Lost, does nothing here; GameManager acts on
    /// those after this call.
    /// </summary>
    internal void Show(HandNews news, object? what)
    {
        switch (news)
        {
            case HandNews.Stretch: Session.Play(ThiefGameAudio.StretchStart); hand.Object.Squash(-.2f, .25f); break;
            case HandNews.Corner: Session.Play(ThiefGameAudio.Corner); arm.Swing(.12f); break;
            case HandNews.Loose: Session.Play(ThiefGameAudio.Loose); arm.Swing(.2f); break;
            case HandNews.OnLoot: Session.Play(ThiefGameAudio.OnLoot); break;
            case HandNews.Taken:
                Session.Play(ThiefGameAudio.Taken);
                Object.Sparkle(Play.Hand.Place, 6);
                // one is not enough: the others say so
                if (Play.Back == null) foreach (var loot in Object.All<LootView>().Where(l => !l.Target.isPicked && !l.WayBack).ToArray()) loot.Hop();
                break;
            // News that comes within .4 seconds of the last one shown matches no case and is
            // dropped, so a hand resting on a trap does not sound on every step.
            case HandNews.Warded when Time.Now > warded + WardTime:
                warded = Time.Now;
                arm.Swing(.1f);
                hand.Ward();
                Session.Play(ThiefGameAudio.Ward);
                break;
            case HandNews.Grab:
                if (what is PickTheObject { isTouchOnly: true })
                {
                    Session.Play(ThiefGameAudio.sfx_TouchClip);
                    foreach (var o in switchOnObjects) o.SetActive(true);
                }
                // A hint may or may not be showing; the call does nothing when there is none.
                HintObjectState(false);
                hand.Close();
                // everything draws tight before the whip back
                arm.Swing(.07f);
                thief.Object.Squash(.08f, LineFollowerCustom.Delay);
                Session.Play(ThiefGameAudio.Grab);
                Call(() => Session.Play(ThiefGameAudio.StretchBack), LineFollowerCustom.Delay);
                break;
        }
    }

    // ------------------------------------------------------------------ outcomes

    public void OnWinState()
    {
        HintObjectState(false);
        // With Back set, the hand has already made its way home with the loot, so no whip is
        // needed.
        if (Play.Back != null) { Rejoice(); return; }
        // won by a touch: the hand has yet to come home
        thief.Feel = Feel.Joy;
        foreach (var goal in Object.All<LootView>().Where(l => l.Target.isPicked)) goal.Open();
        // The goals get OpenTime to open before they are freed and the arm runs back; Rejoice then
        // waits for its arrival.
        Call(() =>
        {
            foreach (var goal in Object.All<LootView>().Where(l => l.Target.isPicked).ToArray()) goal.Free();
            Object.Add(new ArmWhip { Play = Play, Arm = arm, Arrived = Rejoice });
        }, OpenTime);
    }

    void Rejoice()
    {
        Session.Play(ThiefGameAudio.Slap);
        thief.Object.Squash(.16f, .3f);
        arm.Object.SetActive(false);
        hand.Object.SetActive(false);
        thief.Bend = null;
        thief.Act = Act.Cheer;
        // what comes in so fast makes him spin
        thief.Object.Change(SpinTime, t => thief.Object.Scale = new(Spin(t), 1));
        // he holds up what he has got
        float side = 0;
        // What was only touched is not carried, so it takes up no place above his head.
        foreach (var loot in Object.All<LootView>().Where(l => l.Target.isPicked && l.Target.Loot.Kind != LootKind.Touch))
        {
            // A freed friend stands beside him and cheers. Going on here leaves side unchanged, so
            // the carried loot shows no gap.
            if (loot.Friend is { } friend) { friend.Object.MoveTo(Play.Room.Ahead(Beside, 0), .16f); friend.Act = Act.Cheer; continue; }
            loot.Carry(thief.Object.Position + new Vector2(side, 4.1f));
            // Spreads the loot from the middle outwards: 0, .9, -.9, 1.8, -1.8 and so on.
            side = side <= 0 ? .9f - side : -side;
        }
    }

    /// <summary>The width of what spins once, seen from the side; never quite nothing.</summary>
    static float Spin(float t)
    {
        // At t = .25 the cosine is near zero and the width is held at .2; at .5 it is -1, which
        // shows him mirrored, and at 1 he is back as he was. The sign is kept when the width is
        // raised.
        float width = MathF.Cos(t * 2 * MathF.PI);
        return MathF.CopySign(MathF.Max(Thinnest, MathF.Abs(width)), width);
    }

    public void OnLoseState()
    {
        HintObjectState(false);
        arm.Limp(true);
        thief.Bend = pose => pose with { HandL = new(-60, -178, .3f), HandR = new(60, -178, -.3f) };
        thief.Feel = Feel.Wow;
        // No touch means that the hand came home without something it should have taken, so there
        // is no trap to show.
        if (Play.Caught == null) { LeftBehind(); return; }
        // All sleepers wake, not just the touched one. This comes before CaughtView, which then
        // hides or takes over the views of the touched piece.
        foreach (var t in Object.All<SleeperView>()) t.WakeUp();
        Object.Add("caught").Add(new CaughtView { Play = Play, Thief = thief, Arm = arm, Hand = hand });
    }

    /// <summary>The hand is back, but what lay beside its way still calls.</summary>
    void LeftBehind()
    {
        // Hidden at once, without a whip, because the arm is already in.
        arm.Object.SetActive(false);
        hand.Object.SetActive(false);
        thief.Bend = null;
        thief.Feel = Feel.Sad;
        Session.Play(PeopleSounds.Lose);
        LootView.Drop(Object, Play, 1.2f);
        foreach (var loot in Object.All<LootView>().Where(l => !l.Target.isPicked).ToArray()) loot.Call();
    }

    // ------------------------------------------------------------------ help

    /// <summary>The hand puts on the chosen skin; one that was won comes with a bang.</summary>
    public void SetSelectedHand(bool withExplosion)
    {
        // Arm and hand keep skins of their own, so both must be given the new one.
        skin = HandSkin.All[ShopManager.GetHandInt];
        arm.Wear(skin);
        hand.Wear(skin);
        if (!withExplosion) return;
        Object.Cheer(Play.Hand.Place, skin.Hue);
        hand.Object.Punch(.3f, .3f);
        Session.Play(ThiefGameAudio.Confetti);
    }

    public bool IsHinting => hint.OrGone() != null;
    public void HintObjectState(bool on)
    {
        // Asking for the state that already holds does nothing, so a second hint is never laid
        // over the first. It also means that hint is set when Leave is reached.
        if (on == IsHinting) return;
        if (on) hint = Object.Add("hint", o => o.Order = Loot + 50).Add(new HintLine { Play = Play });
        else hint!.Leave();
    }

    /// <summary>
    /// Does nothing without a hint, so GameManager asks for the hint first.
    /// </summary>
    public void Teach() => hint?.Teach();

    /// <summary>Until the first touch, what waits for the way back calls for attention.</summary>
    public void ShowWayBack(bool withLine) => Object.Add("way back", o => o.Order = Loot - 1).Add(new WayBackLesson { Play = Play, WithLine = withLine });

    /// <summary>
    /// Only the look and sound of the shield; GameManager sets the flag that the rules go by.
    /// </summary>
    public void Protect()
    {
        Session.Play(ThiefGameAudio.Shield);
        hand.Protect();
    }
}

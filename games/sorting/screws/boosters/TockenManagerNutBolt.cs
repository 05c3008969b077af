/*
 * Runs the booster buttons of the screw game, from press to payment to effect. A press waits until
 * it is no longer too early, then is refused, paid for from the purse, or turned into a rewarded
 * request; payment and reward meet in one last step that runs the effect and may rest the button.
 * Subclasses supply the stored count, the texts and the sign. Buttons are built through Add, then
 * laid out with Place, which needs the badge made on creation.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>
/// A booster's button: it shows what a press costs and takes it, in this order: the booster's own count, a hint token,
/// a rewarded pause. The game says first whether the booster can be used at all.
/// </summary>
public abstract class TockenManagerNutBolt : Component
{
    const float SignSize = 46;
    TokenBadge badge = null!;

    public Button hintButton { get; private set; } = null!;
    /// <summary>One use a level: after it the button rests.</summary>
    public bool disableInteration = true;
    public Func<bool> CanBeUsed = () => true;
    /// <summary>It can't be used yet: a press is kept until then.</summary>
    public Func<bool> IsTooEarly = () => false;
    public Action? onBoosterUsed, onBoosterRewarded;
    public int tockensAvailable { get; private set; }

    /// <summary>
    /// Read afresh at every use, so the setter must store what it is given: the badge reads the
    /// count back right after a payment.
    /// </summary>
    protected abstract int Count { get; set; }
    protected abstract string Placement { get; }
    protected abstract string LogText { get; }
    protected abstract Sign Sign { get; }

    internal static T Add<T>(SceneObject parent, string name, Action<T> setup) where T : TockenManagerNutBolt, new()
    {
        T made = null!;
        parent.Add(name, o =>
        {
            var button = o.Add<Button>(b => b.Area = FootRow.PlateArea(235));
            // The button is handed over before setup runs, so setup may use it. The click handler
            // below is bound to the finished component, so it has to come after this line.
            made = o.Add<T>(t => { t.hintButton = button; setup(t); });
            // Width and sign are looked up when the face is drawn, which lets a later Place change
            // the width.
            button.Face = (c, press) => FootRow.PlateFace(c, button.Area.Width, Pal.Sky, q => made.Sign(q, 0, 0, SignSize, Kit.Deep(Pal.Sky)), press);
            button.Clicked = made.OnHintButtonClick;
        });
        return made;
    }

    /// <summary>Puts the button in its place among the others.</summary>
    internal void Place(float x, float y, float width)
    {
        Object.Position = new(x, y);
        hintButton.Area = FootRow.PlateArea(width);
        // The face depends on the sign and the width, so both are told apart in the key: the redo
        // button at 235 gives "screw booster TockenManagerNutBoltRedo 235".
        hintButton.Key = $"screw booster {GetType().Name} {width:0}";
        hintButton.Refresh();
        badge.Object.X = FootRow.BadgeX(width);
        UpdateHintUI();
    }

    protected override void OnCreated() => badge = Object.Add("count", 0, FootRow.BadgeY, o => o.Order = 1).Add<TokenBadge>();
    protected override void OnEnabled() => UpdateHintUI();
    /// <summary>
    /// Tokens can change elsewhere, so the purse is compared at each step. A count changed from
    /// outside isn't noticed here and needs a call to UpdateHintUI.
    /// </summary>
    protected override void OnStep() { if (tockensAvailable != Purse.Tokens) UpdateHintUI(); }

    public void UpdateHintUI()
    {
        // Remembering the amount shown keeps OnStep from refreshing again until it differs.
        tockensAvailable = Purse.Tokens;
        Log.Info($"{LogText}{Count}");
        badge.ShowStock(Count, tockensAvailable);
    }

    public void OnHintButtonClick() => AsSoonAs(() => !IsTooEarly(), Use);

    void Use()
    {
        // Asked when the kept press is carried out, not when it was made, so the answer fits the
        // game as it is by then. A refusal costs nothing.
        if (!CanBeUsed()) { hintButton.Refuse(); return; }
        // The purse reports the booster's remaining count through the callback, which stores it.
        // When it can't be paid, nothing is used until the reward comes back through VideoWatches.
        if (!Purse.Pay(Count, left => Count = left))
        {
            Rewards.Ask(this, Placement, VideoWatches);
            return;
        }
        UpdateHintUI();
        Used(onBoosterUsed);
    }

    /// <summary>The reward has been granted; it spends nothing.</summary>
    public void VideoWatches() => Used(onBoosterRewarded);

    void Used(Action? act)
    {
        act?.Invoke();
        // The effect has run by now. Nothing in this class makes the button ready again, so a new
        // level needs a new button or a reset from its owner.
        if (disableInteration) { hintButton.Ready = false; hintButton.Refresh(); }
    }
}

/// <summary>
/// Ties the shared flow to one stored counter; the count lives in UseProfile, so buttons hold no
/// copy that could go stale.
/// </summary>
public sealed class TockenManagerNutBoltRedo : TockenManagerNutBolt
{
    protected override int Count { get => UseProfile.RedoBooster; set => UseProfile.RedoBooster = value; }
    protected override string Placement => "Redo";
    protected override string LogText => "Redo Available : ";
    protected override Sign Sign => SignArt.Undo;
}

public sealed class TockenManagerNutBoltAddPile : TockenManagerNutBolt
{
    protected override int Count { get => UseProfile.AddPileBooster; set => UseProfile.AddPileBooster = value; }
    protected override string Placement => "AddPile";
    protected override string LogText => "Piles Available : ";
    protected override Sign Sign => SignArt.AddPost;
}

public sealed class TockenManagerNutBoltRemoveBomb : TockenManagerNutBolt
{
    protected override int Count { get => UseProfile.CurrentNumRemoveBomb; set => UseProfile.CurrentNumRemoveBomb = value; }
    protected override string Placement => "BombRemove";
    protected override string LogText => "Bomb Available : ";
    protected override Sign Sign => SignArt.NoBomb;
}

public sealed class TockenManagerNutBoltRemoveCage : TockenManagerNutBolt
{
    protected override int Count { get => UseProfile.CurrentNumRemoveCage; set => UseProfile.CurrentNumRemoveCage = value; }
    protected override string Placement => "CageRemove";
    protected override string LogText => "Cage Available : ";
    protected override Sign Sign => SignArt.OpenLock;
}

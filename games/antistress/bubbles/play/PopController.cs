namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>
/// The bubble board: every bubble that the finger passes is pressed, once. A full board gives way to the next open one.
/// </summary>
public sealed class PopController : Component
{
    /// <summary>From the last pop: the bells; from there the bubbles come back, sooner for who taps on.</summary>
    const float Pause = .25f, Cheer = .7f, ShortCheer = .3f;
    /// <summary>From the choice of a board until the old one leaves; then each of the two needs so long for its way. The new one can be played as it comes.</summary>
    const float Notice = .1f, Glide = .35f;
    /// <summary>The last bubbles of a board ring, each a step higher.</summary>
    const int Ringing = 5;
    const float FriendRadius = 46;

    public static PopController? instance => Session.Current.Find<PopController>();

    Routine? completion, change;
    /// <summary>The full board is cheered: touches drum on it.</summary>
    bool isCheering;
    bool hurried;
    Pop? drummed;

    public required ToyFrame Toy { get; set; }
    public PopCounter showCount { get; set; } = null!;
    public PopShow Show { get; set; } = null!;
    public required PopSounds Sound { get; set; }
    /// <summary>The last bubble of each full board.</summary>
    public Onlookers Friends { get; set; } = null!;
    public ToyStrip btn_transform { get; set; } = null!;
    /// <summary>In the order of their buttons.</summary>
    public List<BubbleBoard> popIts { get; } = [];
    /// <summary>The board that is shown first.</summary>
    public int popCout { get; set; }

    /// <summary>The board that is seen, also on its way in.</summary>
    public BubbleBoard current_BubbleBoard { get; private set; } = null!;
    public int _popHitCount { get; private set; }
    /// <summary>The bubbles pressed on the current board.</summary>
    public List<Pop> pop { get; } = [];
    public bool isControllable { get; private set; }
    public int selectedIndex { get; private set; }
    /// <summary>The board that the sequence last moved to.</summary>
    public int counterIndex { get; private set; }
    /// <summary>The next board is still to be chosen.</summary>
    public bool ischeck { get; private set; }

    protected override void OnStart()
    {
        isControllable = true;
        PopEnable(popCout, true);
        PopCount(0);
        Toy.Begin();
    }

    // ------------------------------------------------------------------ pressing

    /// <summary>The finger has come to this place of the stage.</summary>
    public void Touch(Vector2 at, bool tap)
    {
        if (!Toy.TakesInput || tap && Friends.Poke(at)) return;
        if (!isControllable && !isCheering)
        {
            if (!tap) return;
            // pressed when the next board brings a bubble there
            AsSoonAs(() => isControllable && current_BubbleBoard.At(at, tap) != null, () => Touch(at, tap), twice: true);
            current_BubbleBoard.At(at, tap)?.Nudge();
            Sound.Nudge();
            Object.Sparkle(at, 3);
            return;
        }
        if (current_BubbleBoard.At(at, tap) is not { } hit)
        {
            if (tap) Wobble();
            return;
        }
        if (isCheering) { if (tap || hit != drummed) Drum(hit, tap); return; }
        if (hit.isBlend)
        {
            // it doesn't count, but no tap stays without an answer
            if (tap) { hit.Nudge(); Sound.Nudge(); }
            return;
        }
        hit.Press();
        pop.Add(hit);
        PopCount(++_popHitCount);
        int left = current_BubbleBoard.PopCount - _popHitCount;
        Sound.Press(hit.Spot.At, bell: Math.Max(0, Ringing - left));
        Show.Ring(hit, last: left == 0);
        if (left > 0) PraiseColour(hit);
        // whoever has chosen another board waits for that one
        if (left > 0 || change is { Ended: false }) return;
        (isControllable, isCheering, hurried) = (false, true, false);
        drummed = hit;
        current_BubbleBoard.Fill();
        popIts[NextOpen()].Prepare();
        completion = Run(Complete(hit));
    }

    /// <summary>Touched beside its bubbles the whole board gives, soft as it is.</summary>
    void Wobble()
    {
        current_BubbleBoard.Object.Squash(.02f, .2f);
        Sound.Nudge();
    }

    void Drum(Pop hit, bool tap)
    {
        (drummed, hurried) = (hit, hurried || tap);
        hit.Nudge();
        Show.Ring(hit, last: false);
        Sound.Press(hit.Spot.At, bell: 0);
    }

    /// <summary>All bubbles of a colour are pressed: a wave runs through them, and each colour rings higher than the one before.</summary>
    void PraiseColour(Pop last)
    {
        var colours = current_BubbleBoard.Pops.GroupBy(p => p.Spot.Hue).ToArray();
        var same = colours.First(g => g.Key == last.Spot.Hue);
        if (same.Any(p => !p.isBlend)) return;
        Show.Wave(same, last);
        Sound.Colour(colours.Count(g => g.All(p => p.isBlend)));
        Friends.Feel(Mood.Joy);
    }

    void PopCount(int pressed) => showCount.Set(pressed, current_BubbleBoard.PopCount);

    // ------------------------------------------------------------------ one board after another

    IEnumerator<Wait> Complete(Pop last)
    {
        yield return Wait.Seconds(Pause);
        Sound.Success();
        Show.Cheer(current_BubbleBoard);
        var hue = last.Spot.Hue;
        Friends.Join(mood => BubbleArt.Friend(hue, FriendRadius, mood), last.Object.WorldPosition, last.Radius / FriendRadius);
        double began = Time.Now;
        yield return Wait.Until(() => Time.Now - began >= (hurried ? ShortCheer : Cheer));
        isCheering = false;
        Sound.Return(current_BubbleBoard.ReleaseRows());
        Clear();
        ischeck = true;
        NextpopIts();
    }

    void Clear()
    {
        foreach (var p in pop) p.Release();
        pop.Clear();
        PopCount(_popHitCount = 0);
    }

    /// <summary>The next open board comes, after the last one the first. The first board is always open.</summary>
    int NextOpen()
    {
        int next = counterIndex;
        do next = (next + 1) % popIts.Count; while (next != 0 && !Toy.IsOpen(next));
        return next;
    }

    void NextpopIts()
    {
        ischeck = false;
        int before = counterIndex;
        ChangeTo(counterIndex = NextOpen());
        // all open boards have been full
        if (counterIndex <= before) btn_transform.ShowMore();
    }

    public void Checkthechnage() { if (ischeck) NextpopIts(); }

    void ChangeTo(int index)
    {
        popIts[index].Prepare();
        change?.Stop();
        change = Run(Change(index));
    }

    IEnumerator<Wait> Change(int index)
    {
        btn_transform.Choose(index);
        yield return Wait.Seconds(Notice);
        Show.Leave(current_BubbleBoard, Glide);
        yield return Wait.Seconds(Glide);
        current_BubbleBoard.Object.SetActive(false);
        Clear();
        popIts[index].Return();
        PopEnable(index, true);
        PopCount(0);
        Sound.Higher = current_BubbleBoard.Rounds;
        Show.Enter(current_BubbleBoard, Glide);
        isControllable = true;
    }

    public void PopEnable(int index, bool show)
    {
        if (!show) return;
        selectedIndex = index;
        current_BubbleBoard = popIts[index];
        foreach (var b in popIts) b.Object.SetActive(b == current_BubbleBoard);
        btn_transform.Choose(index);
    }

    // ------------------------------------------------------------------ the player chooses

    public void BubbleBoardsSelection(int index)
    {
        if (index == selectedIndex) return;
        selectedIndex = index;
        if (Toy.IsOpen(index)) Choose(index);
        else Toy.Offer(index, Rewarded, refused: () => selectedIndex = popIts.IndexOf(current_BubbleBoard));
    }

    void Rewarded(int index)
    {
        btn_transform.Open(index);
        Choose(index);
    }

    /// <summary>What a full board had begun is dropped: this is the board that the player wants.</summary>
    void Choose(int index)
    {
        completion?.Stop();
        (ischeck, isCheering, isControllable) = (false, false, true);
        selectedIndex = counterIndex = index;
        ChangeTo(index);
    }

    public void Home() => Toy.Home();
}

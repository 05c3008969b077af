namespace Tessarine.Games.Blocks.MergeLine;

/// <summary>One sweet. It knows a merged number at once; only what it shows counts up.</summary>
public sealed class NMLineBlockController : Component
{
    const float FallTime = .4f, Join = .88f, Held = .94f, LaughTime = .9f;
    /// <summary>What the held chain has left behind, and how quickly it makes itself small.</summary>
    const float Small = .8f, ShrinkTime = .08f, SwellTime = .22f;
    Sprite sprite = null!;
    bool record, laughs, recedes;

    public int num { get; private set; }
    public bool clicked { get; private set; }

    protected override void OnCreated() => sprite = Object.Add<Sprite>();

    public void SetNum(int value, bool pulse = false)
    {
        num = value;
        Look(value);
        if (pulse) Object.Punch(-.1f, .2f);
    }

    void Look(int value) => sprite.Picture = MergeLineScene.Sweet(value, clicked, record, laughs ? NumberFace.Joy : clicked || record ? NumberFace.Awake : NumberFace.None);

    public void Record(bool on)
    {
        if (record == on) return;
        record = on;
        Look(num);
        Order();
    }

    /// <summary>No neighbour covers a crown.</summary>
    void Order() => Object.Order = clicked ? 300 : record ? 1 : 0;

    public void Click()
    {
        if (clicked) return;
        (clicked, recedes) = (true, false);
        Order();
        Look(num);
        Object.ScaleTo(Join, .07f).Then(() => { if (clicked) Object.ScaleTo(Held, .07f); });
    }

    public void Unclick()
    {
        if (!clicked) return;
        clicked = false;
        Order();
        Look(num);
        Object.ScaleTo(1, .2f).Eased(Eases.OutBack);
    }

    /// <summary>Too small a number for the chain that is held: it can't join any more.</summary>
    public void Recede()
    {
        if (recedes || clicked) return;
        recedes = true;
        Object.ScaleTo(Small, ShrinkTime).Eased(Eases.OutQuad);
    }

    public void Swell(float after = 0)
    {
        if (!recedes) return;
        recedes = false;
        if (after == 0) Back(); else Call(Back, after);
        void Back() { if (!recedes && !clicked) Object.ScaleTo(1, after == 0 ? ShrinkTime : SwellTime).Eased(Eases.OutBack); }
    }

    /// <summary>A sweet that can't join leans away.</summary>
    public void Refuse() => Object.Shake(4, .16f, 2);

    public void SetPosition(int column, int row) => Object.Position = MergeLineScene.Place(column, row);

    public void MoveDown(int slot, float after) => Object.MoveTo(MergeLineScene.Place(slot), FallTime).After(after).Eased(Eases.InQuad).Then(() => Object.Squash(.07f, .16f));

    /// <summary>The shown number runs up to the one that it is.</summary>
    public void CoChangeNum(int to)
    {
        int from = num;
        (num, laughs) = (to, true);
        CancelCalls(Calm);
        Call(Calm, LaughTime);
        Object.Change(.18f, t => Look(t >= 1 ? to : ChainBoard.Merged(Math.Max(from, (int)(from + (to - from) * t))))).Eased(Eases.Linear).Then(() => Object.Punch(.16f, .24f));
    }

    void Calm()
    {
        laughs = false;
        Look(num);
    }
}

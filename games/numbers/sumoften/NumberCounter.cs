namespace Tessarine.Games.Numbers.SumOfTen;

/// <summary>The sum of one row or column at the edge of the board.</summary>
public sealed class NumberCounter : Component
{
    Sprite sprite = null!;
    int value = -1;
    bool star;

    protected override void OnCreated()
    {
        sprite = Object.Add<Sprite>();
        UpdateValue(0);
    }

    public void UpdateValue(int now)
    {
        if (value == now) return;
        value = now;
        if (!star) Show(.2f);
    }

    /// <summary>The line would come to ten, or is just being cleared.</summary>
    public bool Star { get => star; set { if (star != value) { star = value; Show(value ? .3f : .15f); } } }

    void Show(float punch)
    {
        var (n, on) = (value, star);
        sprite.Picture = new(on ? "sum star" : $"sum {n}", Kit.Box(0, 0, 140, 140), c => SumArt.Counter(c, n, on));
        Object.Punch(punch, .18f);
    }
}

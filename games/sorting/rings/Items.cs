namespace Tessarine.Games.Sorting.Rings;

/// <summary>
/// A booster's button: a press exchanges the waiting set for a special ring. It costs one of the player's own boosters,
/// else a hint token; with neither a panel offers one for a short pause.
/// </summary>
public sealed class Items : Component
{
    const int Most = 999;
    const float Size = 236, Radius = 84, Lip = 24;
    static readonly SKRect Area = Kit.Box(0, 0, Size, Size);

    TokenBadge count = null!;

    public RingType _ringType;
    /// <summary>What a new player owns.</summary>
    public int InitValue;
    public string itemName = "";
    /// <summary>The picture on the button and on the panel, around 0,0.</summary>
    public Action<SKCanvas> item_sp = _ => { };
    public GameManager gameManager = null!;
    public event Action? onBoosterUsed;

    public static void Add(SceneObject parent, float x, float y, Action<Items> setup) => parent.Add("booster", x, y, o =>
    {
        var items = o.Add<Items>(setup);
        o.Name = items._ringType.ToString();
        o.Add<Button>(b => (b.Area, b.Key, b.Face, b.Clicked) = (Area, $"rings {o.Name}", items.Face, items.SpawnSpecialRings));
        items.count = o.Add("count", 96, -100, q => q.Order = 2).Add<TokenBadge>();
    });

    void Face(SKCanvas c, float press)
    {
        using var p = Kit.Round(Area, Radius);
        Kit.Toy(c, p, Pal.Sky, Lip, press);
        c.Translate(0, Lip * press);
        item_sp(c);
    }

    string Key => _ringType.ToString();
    public int ItemCount
    {
        get => Math.Clamp(Session.Progress.GetInt(Key), 0, Most);
        set => Session.Progress.Set(Key, Math.Clamp(value, 0, Most));
    }

    protected override void OnStart()
    {
        string granted = Key + "FirstTime";
        if (Session.Progress.GetInt(granted) == 0) { ItemCount += InitValue; Session.Progress.Set(granted, 1); }
        CheckCount();
    }

    /// <summary>Who leaves while it still lies on the holder hasn't used it.</summary>
    protected override void OnDestroyed()
    {
        if (gameManager.Round?.Offered is [var waiting] && waiting.ringType == _ringType) ItemCount++;
    }

    public void Add(int amount) { ItemCount += amount; CheckCount(); }

    public void CheckCount() => count.ShowStock(ItemCount, Purse.Tokens);

    /// <summary>A press is paid for already.</summary>
    public bool IsInStock => ItemCount + Purse.Tokens > 0;

    /// <summary>Hops, if it has something to give now.</summary>
    public void Remind()
    {
        if (IsInStock && gameManager.CanOffer(_ringType)) Object.Punch(.16f, .4f);
    }

    public void SpawnSpecialRings()
    {
        if (!gameManager.CanOffer(_ringType)) { Object.Need<Button>().Refuse(); return; }
        if (!Purse.Pay(ItemCount, left => ItemCount = left)) { UnlockItemPanel.Show(this); return; }
        gameManager.uIManager.HandleChangeRingButton(_ringType);
        gameManager.CheckCount();
        EventsManager.BoosterCount++;
        onBoosterUsed?.Invoke();
    }
}

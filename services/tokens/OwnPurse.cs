namespace Tessarine.Services;

/// <summary>A game's own money or points, stored with each change. A price is taken once, and only if there is enough.</summary>
public sealed class OwnPurse(Section store, string key, int start)
{
    public int Count { get => Math.Max(0, store.GetInt(key, start)); set => store.Set(key, Math.Max(0, value)); }
    public void Add(int more) => Count = (int)Math.Min(int.MaxValue, (long)Count + more);

    public bool Pay(int price)
    {
        if (Count < price) return false;
        Count -= price;
        return true;
    }
}

namespace Tessarine.Services;

/// <summary>How often each help was paid for in each level of this visit. A new try gets as many for nothing, until the level is won.</summary>
sealed class PaidHelps
{
    readonly Dictionary<(int Level, string Help), int> times = [];

    public int Times(int level, string help) => times.GetValueOrDefault((level, help));
    public void Add(int level, string help) => times[(level, help)] = Times(level, help) + 1;
    public void Forget(int level) { foreach (var key in times.Keys.Where(k => k.Level == level).ToArray()) times.Remove(key); }
}

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Which hands are open, which one is worn, and the shelf from which they are chosen.</summary>
public static class ShopManager
{
    const string Open = "Hand", Worn = "GetHandInt", Selected = "HandSelected";
    /// <summary>Always open.</summary>
    static readonly int[] takeNumbers = [.. Enumerable.Range(0, 10)];

    sealed class Visit { public int Wanted = -1; }
    /// <summary>The locked one that was pressed last; -1 is none.</summary>
    public static int takeRewNum { get => Session.Current.GameState<Visit>().Wanted; private set => Session.Current.GameState<Visit>().Wanted = value; }

    static Section Store => Session.Current.Progress;
    static int Count => HandSkin.All.Count;
    /// <summary>What the shelf opens by itself; on a machine too small for advertisements that is everything.</summary>
    static IEnumerable<int> Free => AdServices.NoAds ? Enumerable.Range(0, Count) : takeNumbers;

    public static int GetHandInt => Math.Clamp(Store.GetInt(Worn), 0, Count - 1);
    public static bool IsOpen(int number) => takeNumbers.Contains(number) || Store.GetInt($"{Open}{number}") == 1;

    /// <summary>Everything that isn't open and can be won, in order.</summary>
    public static IReadOnlyList<int> Locked => [.. Enumerable.Range(0, Count).Where(i => !IsOpen(i))];

    public static void Show(Scene scene)
    {
        foreach (int t in Free) Store.Set($"{Open}{t}", 1);
        Shelf.Show(scene, new("Hands", [.. HandSkin.All.Select(s => new ShelfItem(s.Name, s.Paint))], IsOpen, number => { selectbutton(number); VideoWatches(); }, () => GetHandInt, number =>
        {
            selectbutton(number);
            scene.Find<LevelControl>()?.SetSelectedHand(withExplosion: false);
        }));
    }

    public static void Unlock(int number) => Store.Set($"{Open}{number}", 1);

    /// <summary>The player has stayed to the end of a rewarded pause: the hand that he pressed is his.</summary>
    public static void VideoWatches()
    {
        if (takeRewNum < 0) return;
        Unlock(takeRewNum);
        selectbutton(takeRewNum);
    }

    /// <summary>Puts on an open one; a locked one stays where it is and is remembered for <see cref="VideoWatches"/>.</summary>
    public static void selectbutton(int number)
    {
        if (!IsOpen(number)) { takeRewNum = number; return; }
        Store.Set(Worn, number);
        for (int i = 0; i < Count; i++) Store.Set($"{Selected}{i}", i == number ? 1 : 0);
    }
}

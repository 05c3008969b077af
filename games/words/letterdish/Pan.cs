/*
 * Lays the letters of a level's word on a round dish, shuffles them and draws each one. The list
 * indexes leads from slot to letter, while letters stays in word order, so At goes through the
 * first to reach the second. GetPanWord has to follow each change of indexes, because it renews
 * panWord and the copy TextPreview spells from. SlotOrder keeps the order of each level in the
 * progress store.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>The dish with its letters on round sweets. A slot is a place on the dish, counted from the top against the clock.</summary>
public sealed class Pan : Component
{
    public static readonly Vector2 Middle = new(540, 1388);
    const float Ring = 246, WideRing = 262, Full = .88f, MoveTime = .15f, Nod = 1, NodTime = .07f, Enter = .24f;
    const int Crowd = 7, Tilt = 10;

    public required World World { get; set; }
    public required GameLevel gameLevel { get; set; }
    public int numLetters => gameLevel.word.Length;
    /// <summary>Which letter of the word lies in each slot.</summary>
    public List<int> indexes { get; private set; } = [];
    /// <summary>The letters slot by slot.</summary>
    public string panWord { get; private set; } = "";
    /// <summary>In the order of the word.</summary>
    public List<Sweet> letters { get; } = [];
    /// <summary>
    /// From 7 letters on the sweets shrink to .88 and Slot uses the wider ring, which leaves room
    /// between neighbours.
    /// </summary>
    public float SweetSize => numLetters >= Crowd ? Full : 1;
    public Sweet At(int slot) => letters[indexes[slot]];
    SceneObject dish = null!;

    public Vector2 Slot(int i)
    {
        // With y pointing down, -90 degrees is the top. Of 6 letters, slot 1 is at -150 degrees,
        // about (-213, -123), up on the left.
        var (x, y) = Kit.At(0, 0, numLetters >= Crowd ? WideRing : Ring, -90 - 360f * i / numLetters);
        return new(x, y);
    }

    /// <summary>The slots that spell a word of this dish.</summary>
    public IReadOnlyList<int> WayOf(string word)
    {
        List<int> slots = [];
        // Skips slots already taken, so double letters get a slot each: "noon" on a dish reading
        // "onno" gives 1, 0, 3, 2. First throws if the dish lacks a letter, and panWord must be
        // filled before.
        foreach (char letter in word) slots.Add(Enumerable.Range(0, numLetters).First(i => panWord[i] == letter && !slots.Contains(i)));
        return slots;
    }

    protected override void OnCreated()
    {
        dish = Object.Add("dish", o => o.Show(DishArt.Dish(World)));
        indexes = SlotOrder.Read(GameState.Current, numLetters);
        // IndexOf turns the mapping round: with indexes 2, 0, 1 letter 0 lies in slot 1. The
        // sweets must be added in word order, since At relies on it.
        for (int i = 0; i < numLetters; i++)
            letters.Add(Object.Add("sweet", Slot(indexes.IndexOf(i))).Add<Sweet>(s => (s.Letter, s.Size) = (gameLevel.word[i], SweetSize)));
        for (int i = 0; i < numLetters; i++)
        {
            var o = letters[i].Object;
            o.Order = 2;
            o.Scale = new(.3f);
            // The delay follows the slot and not the word, so the sweets appear one after another
            // round the dish; slot 3 starts after .09 seconds.
            o.ScaleTo(1, Enter).Eased(Eases.OutBack).After(.03f * indexes.IndexOf(i));
        }
    }
    protected override void OnStart() => GetPanWord();

    public void GetPanWord()
    {
        panWord = string.Concat(indexes.Select(i => gameLevel.word[i]));
        // A TextPreview must already be in the scene.
        Scene.Find<TextPreview>()!.word = panWord;
    }

    /// <summary>The order always changes.</summary>
    public void Shuffle()
    {
        // During a drag the chosen slots would suddenly stand for other letters. The swap below
        // needs at least two.
        if (Scene.Find<LineDrawer>() is { isDragging: true } || numLetters < 2) return;
        Scene.Find<LineDrawer>()?.Drop();
        List<int> before = [.. indexes];
        for (int k = numLetters - 1; k > 0; k--)
        {
            // The bound includes k, so a letter may also stay where it is; that is why the whole
            // order can come out unchanged.
            int j = Random.Next(k + 1);
            (indexes[k], indexes[j]) = (indexes[j], indexes[k]);
        }
        // The indexes are all different, so swapping the first two is sure to change the order.
        if (indexes.SequenceEqual(before)) (indexes[0], indexes[1]) = (indexes[1], indexes[0]);
        SlotOrder.Write(GameState.Current, indexes);
        GetPanWord();
        for (int i = 0; i < numLetters; i++) At(i).Roll(Slot(i), MoveTime, Session.Looks.Next(-Tilt, Tilt + 1));
        Session.Play(DishSounds.Shuffle);
    }

    /// <summary>The dish tips a little towards a touched letter.</summary>
    public void Tip(int slot)
    {
        float lean = MathF.Sign(Slot(slot).X) * Nod;
        Object.TurnTo(lean, NodTime).Then(() => Object.TurnTo(0, NodTime * 2));
    }
}

/// <summary>The order of each level's dish, as the player has left it.</summary>
public static class SlotOrder
{
    internal static string Key(LevelPlace level) => $"pan_word_indexes_v2_{level}";

    public static List<int> Read(LevelPlace level, int letters)
    {
        var order = Template.CUtils.BuildListFromString<int>(Session.Current.Progress.GetText(Key(level)));
        // Only a full permutation counts. For 3 letters 0, 2, 1 is kept, while 0, 1, 1 or a list
        // of another length is replaced by 0, 1, 2 and stored.
        if (order.Order().SequenceEqual(Enumerable.Range(0, letters))) return order;
        order = [.. Enumerable.Range(0, letters)];
        Write(level, order);
        return order;
    }

    public static void Write(LevelPlace level, List<int> order) => Session.Current.Progress.Set(Key(level), Template.CUtils.BuildStringFromCollection(order));
}

/// <summary>A letter of the dish: cream while it is free, coloured once it is chosen.</summary>
public sealed class Sweet : Component
{
    public const float Radius = 80;
    const float Chosen = 88, Swell = .06f;
    Sprite disc = null!, sign = null!;
    bool on;

    /// <summary>
    /// Setting it doesn't redraw; the new letter shows at the next Refresh.
    /// </summary>
    public char Letter { get; set; }
    public float Size { get; set; } = 1;

    protected override void OnCreated()
    {
        disc = Object.Add("disc").Add<Sprite>();
        sign = Object.Add("letter").Add<Sprite>();
        Refresh();
    }

    public void Choose(bool chosen)
    {
        if (on == chosen) return;
        on = chosen;
        Refresh();
        // The chosen picture is larger, so it starts at 80 / 88, about .91, where it looks as big
        // as the free one, and swells from there.
        Object.Scale = new(chosen ? Radius / Chosen : 1.06f);
        Object.ScaleTo(chosen ? 1.06f : 1, Swell).Then(() => Object.ScaleTo(1, Swell));
    }

    /// <summary>
    /// The remainder keeps the turn within half a circle either way: from 170 to -170 degrees it
    /// goes 20 on, not 340 back. The last step takes the target itself, so no rounding error stays.
    /// </summary>
    public void Roll(Vector2 to, float seconds, float tilt)
    {
        // round the dish, not across it
        float from = MathF.Atan2(Object.Y, Object.X), way = MathF.IEEERemainder(MathF.Atan2(to.Y, to.X) - from, MathF.Tau), r = to.Length();
        Object.KillTweens();
        // A tween killed halfway through its entrance or swell would leave the sweet at an odd
        // size.
        Object.Scale = Vector2.One;
        Object.Change(seconds, t => Object.Position = t >= 1 ? to : r * new Vector2(MathF.Cos(from + way * t), MathF.Sin(from + way * t)));
        // Tilts only the letter; the disc keeps its glint upright.
        sign.Object.TurnTo(tilt, seconds);
    }

    void Refresh()
    {
        // The drawing lambdas capture these local copies, so a later choice can't alter a picture
        // already described by its key.
        bool chosen = on;
        float r = (chosen ? Chosen : Radius) * Size;
        char letter = Letter;
        disc.Object.Y = sign.Object.Y = chosen ? -6 : 0;
        disc.Picture = new($"sweet {chosen} {r}", Box(0, 0, 2 * r, 2 * r), c =>
        {
            using var d = Circle(0, 0, r);
            Toy(c, d, chosen ? Pal.Guava : Pal.Cream, chosen ? 15 : 13);
            using var glint = Turned(Oval(-r * .42f, -r * .62f, r * .22f, r * .1f), -32, -r * .42f, -r * .62f);
            Fill(c, glint, SKColors.White.A(.9f));
        });
        sign.Picture = new($"sweet letter {letter} {chosen} {r}", Box(0, 0, 1.6f * r, 1.6f * r), c =>
        {
            if (chosen) Title(c, $"{letter}", 0, 2, r * 1.227f, SKColors.White, SKColors.White, Deep(Pal.Guava), rim: .17f, lip: .05f);
            else Text(c, $"{letter}", 0, 2, r * 1.3f, Pal.Ink.Lip, plump: .07f);
        });
    }
}

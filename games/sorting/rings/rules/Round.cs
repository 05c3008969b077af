namespace Tessarine.Games.Sorting.Rings;

public enum GameState { Prepare, Playing, Paused, PreGameOver, GameOver }

/// <summary>What a drop brought: the rings that went, the combo it made, and its pay.</summary>
public sealed record Outcome(Cleared Cleared, int Combo, int Points, int Coins, bool Won);

/// <summary>
/// One level from its empty board to its end, without a picture. A won or lost round takes nothing more.
/// </summary>
public sealed class Round(Random random, int colors, int startColors = 4, bool tutorial = false, int newColorEvery = 30)
{
    public const int PointsToWin = 50;
    const int RingsPerCoin = 5, RingsForCoins = 5;
    /// <summary>The colour of each step of the tutorial.</summary>
    const int FirstColor = 0, SecondColor = 1, ThirdColor = 2;
    static readonly int[] Sides = [3, 5], Corners = [0, 2, 6, 8];
    public const int LastStep = 2;

    /// <summary>Every set that can be offered; the larger ring comes first.</summary>
    public static readonly IReadOnlyList<RingType[]> Sets =
    [
        [RingType.BIG_RING], [RingType.NORMAL_RING], [RingType.SMALL_RING],
        [RingType.BIG_RING, RingType.NORMAL_RING], [RingType.BIG_RING, RingType.SMALL_RING], [RingType.NORMAL_RING, RingType.SMALL_RING],
    ];
    static readonly RingType[] ManyColoredSizes = [RingType.BIG_RING, RingType.NORMAL_RING];

    /// <summary>Points that bring one more colour into play.</summary>
    readonly int scoreToAddNewRingColor = newColorEvery;
    int scoreCounter = newColorEvery;

    public Board Board { get; } = new();
    /// <summary>The set that lies on the holder; empty once the round has ended.</summary>
    public IReadOnlyList<Ring> Offered { get; private set; } = [];
    public GameState State
    {
        get;
        private set
        {
            var old = field;
            field = value;
            if (old != value) GameStateChanged(value, old);
        }
    }
    /// <summary>The new state, then the old one.</summary>
    public event Action<GameState, GameState> GameStateChanged = (_, _) => { };
    public bool Won { get; private set; }
    public int combo { get; private set; }
    public int Points { get; private set; }
    /// <summary>Colours in play. The last of all colours never comes into play.</summary>
    public int ColorNumber { get; private set; } = Math.Min(startColors, colors - 1);
    /// <summary>0: the centre completes a row; 1: two lines at once; 2: a dot full of one colour; nothing once it is over.</summary>
    public int? TutorialIndex { get; private set; } = tutorial ? 0 : null;

    public void Start()
    {
        if (State != GameState.Prepare) return;
        if (TutorialIndex == 0) PrepareStep();
        State = GameState.Playing;
        GenerateRings();
    }

    public bool AllowDrop(int dot) =>
        Offered.Count > 0 && (TutorialIndex != 0 || dot == Board.Centre) && Board.Dots[dot].Takes(Offered);

    /// <summary>Puts the offered set on a dot and offers the next one; nothing if it may not lie there.</summary>
    public Outcome? Drop(int dot)
    {
        if (!AllowDrop(dot)) return null;
        var cleared = Board.Drop(Offered, dot);
        int count = cleared.Rings.Count;
        combo = cleared.Steps > 0 ? combo + cleared.Steps : 0;
        int points = combo * count;
        Points += points;
        Won = Points >= PointsToWin;
        if (Points > scoreCounter && ColorNumber < colors - 1) { ColorNumber++; scoreCounter += scoreToAddNewRingColor; }
        if (TutorialIndex is { } step) { TutorialIndex = step < LastStep ? step + 1 : null; PrepareStep(); }
        GenerateRings();
        return new(cleared, combo, points, count >= RingsForCoins ? (count + RingsPerCoin - 1) / RingsPerCoin : 0, Won);
    }

    /// <summary>The player has understood: what follows is left to chance.</summary>
    public void EndTutorial() => TutorialIndex = null;

    bool IsFree => Offered.Count > 0 && TutorialIndex == null;
    public bool CanChange => IsFree && Board.Dots.Any(d => !d.isFullRing);
    /// <summary>No dot takes a ring any more, but the player still has a bomb.</summary>
    public bool IsStuck => Offered.Count > 0 && !Board.Fits(Offered);
    /// <summary>Asked when nothing fits: with a bomb the round goes on.</summary>
    public Func<bool> HasBomb { get; init; } = () => false;

    /// <summary>Another set of chance takes the place of the offered one. Breaks the combo.</summary>
    public bool Change()
    {
        if (!CanChange) return false;
        combo = 0;
        var before = Offered;
        // it is paid for, so it must not be the same again
        do GenerateRings(); while (Offered.Select(r => (r.ringType, r.colorIndex)).SequenceEqual(before.Select(r => (r.ringType, r.colorIndex))));
        return true;
    }

    /// <summary>A special ring is of use only where it could be dropped, and while none of its kind lies there already.</summary>
    public bool CanOffer(RingType special) => IsFree && Offered[0].ringType != special && Specials(special).Any();

    public bool GenerateSpecialRings(RingType special)
    {
        if (!CanOffer(special)) return false;
        Ring[] fitting = [.. Specials(special)];
        combo = 0;
        Offered = [fitting[random.Next(fitting.Length)]];
        return true;
    }

    IEnumerable<Ring> Specials(RingType type) => (type switch
    {
        RingType.BOMB_RING => [Ring.Bomb()],
        RingType.MULTI_COLOR => ManyColoredSizes.Select(Ring.ManyColored),
        _ => Enumerable.Empty<Ring>(),
    }).Where(r => Board.Fits([r]));

    /// <summary>Each set that fits somewhere has the same chance; where none does, the game is over unless a bomb makes room.</summary>
    void GenerateRings()
    {
        Offered = [];
        if (Won) return;
        if (TutorialIndex is { } step) { Offered = [Ring.Plain(RingType.BIG_RING, step switch { 0 => FirstColor, 1 => SecondColor, _ => ThirdColor })]; return; }
        Ring[][] sets = [.. Sets.Select(s => s.Select(size => Ring.Plain(size, random.Next(ColorNumber))).ToArray())];
        Ring[][] fitting = [.. sets.Where(Board.Fits)];
        if (fitting.Length == 0 && HasBomb()) fitting = sets;
        if (fitting.Length == 0) State = GameState.GameOver;
        else Offered = fitting[random.Next(fitting.Length)];
    }

    /// <summary>What the next ring of the tutorial completes.</summary>
    void PrepareStep()
    {
        switch (TutorialIndex)
        {
            case 0: foreach (int dot in Sides) Board.Drop([Ring.Plain(RingType.BIG_RING, FirstColor)], dot); break;
            case 1: foreach (int dot in Corners) Board.Drop([Ring.Plain(RingType.BIG_RING, SecondColor)], dot); break;
            case 2: Board.Drop([Ring.Plain(RingType.NORMAL_RING, ThirdColor), Ring.Plain(RingType.SMALL_RING, ThirdColor)], Board.Centre); break;
        }
    }
}

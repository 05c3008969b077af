namespace Tessarine.Games.Antistress.Candy;

/// <summary>A piece that has come off: it laughs in the air, lands in the tray, and shrinks away after a while.</summary>
public sealed class CandyDestruction : Component
{
    const float Fall = 5200, Stay = 3.5f, ShrinkTime = .5f, Small = 108, Large = 236, Laugh = .5f;
    /// <summary>A piece in the tray leans by a few of these steps.</summary>
    const int Lean = 8, MostLean = 3;
    /// <summary>Before all that lie, and behind the tray's wall.</summary>
    const int InFlight = 4950;
    const float FrontRow = 1360;
    static readonly Vector2[] Places = [new(545, 1300), new(735, 1280), new(350, 1276), new(918, 1292), new(160, 1290), new(644, 1432), new(445, 1436), new(838, 1426), new(250, 1426)];
    /// <summary>Piece by piece up the scale.</summary>
    static readonly Clip[] hitClips = [.. Enumerable.Range(0, 12).Select(i => (Pitch: new Pitch(330).Up(new[] { 0, 3, 5, 8, 10 }[i % 5] + 12 * (i / 5)), i))
        .Select(n => new Clip($"CandyLands{n.i + 1}", s => s.Wood(n.Pitch, .04f).Marimba(n.Pitch, .2f, .4f).At(.045f).Wood(n.Pitch.Up(12), .03f, .6f).Level(.75f)))];

    Sprite sprite = null!;
    SceneObject dress = null!;
    int lean;

    public int Variety { get; set; }
    public int Wears { get; set; }
    /// <summary>It is the first, second, ... of its bar.</summary>
    public int Step { get; set; } = 1;
    /// <summary>Counts the pieces, so that they fill the tray from its middle.</summary>
    public int Number { get; set; }
    /// <summary>It has landed, and sounded.</summary>
    public bool IsDown { get; private set; }

    protected override void OnCreated()
    {
        sprite = Object.Show(Look(Variety));
        dress = Object.Put(Wears, Large);
        lean = Session.Looks.Next(-MostLean, MostLean + 1);
        var to = Places[Number % Places.Length] + new Vector2(Session.Looks.Next(-16, 17), Session.Looks.Next(-10, 11));
        var from = Object.Position;
        float seconds = MathF.Sqrt(2 * (to.Y - from.Y) / Fall), turn = lean * Lean, hop = 60;
        Object.Order = InFlight;
        Object.Change(seconds, t =>
        {
            Object.Position = new(from.X + (to.X - from.X) * t, from.Y + (to.Y - from.Y) * t * t - hop * 4 * t * (1 - t));
            Object.Scale = new(1 - (1 - Small / Large) * t);
            Object.Turn = ((turn < 0 ? -360 : 360) + turn) * t;
        }).Eased(Eases.Linear).Then(Land);
    }

    void Land()
    {
        IsDown = true;
        // the front row before the back one, and the newest on top with all that it wears
        Object.Order = (Object.Y > FrontRow ? 2000 : 0) + 2 * (Number % 1000);
        (Object.Turn, Object.Scale) = (0, Vector2.One);
        dress.Destroy();
        Object.Put(Wears, Small);
        sprite.Picture = Lying(Variety, lean, Mood.Happy);
        Object.Squash(.12f, .16f);
        Session.Play(hitClips[Math.Min(Step, hitClips.Length) - 1]);
        // the neighbours hop, make room and laugh
        foreach (var other in Object.Parent!.All<CandyDestruction>())
            if (other != this && other.IsDown && Vector2.Distance(other.Object.Position, Object.Position) < 260) other.Welcome();
        Object.ScaleTo(0, ShrinkTime).After(Stay).Eased(Eases.InBack).Then(Object.Destroy);
    }

    void Welcome()
    {
        Object.Squash(-.06f, .2f);
        sprite.Picture = Lying(Variety, lean, Mood.Joy);
        CancelCalls();
        Call(() => sprite.Picture = Lying(Variety, lean, Mood.Happy), Laugh);
    }

    // ------------------------------------------------------------------ pictures

    static Picture Look(int variety) => new($"candy piece {variety}", Kit.Box(0, 40, 2 * Large, 2 * Large + 90),
        c => CandyArt.CandySlice(c, CandyArt.Of(variety), 0, 0, Large, 84, Mood.Joy, .96f, 6));

    /// <summary>In the tray: upright and at its own size, so that a full tray costs little.</summary>
    static Picture Lying(int variety, int lean, Mood mood) => new($"candy lies {variety} {lean} {mood}", Kit.Box(0, 18, 2 * Small, 2 * Small + 40),
        c => CandyArt.CandySlice(c, CandyArt.Of(variety), 0, 0, Small, 38, mood, .96f, lean * Lean))
    { Margin = 50 };

    /// <summary>The last piece of a bar, which has found a seat; it comes off that much larger.</summary>
    public static Picture Sitting(int variety, int wears, Mood mood) => new($"candy sits {variety} {wears} {mood}", Kit.Box(0, 8, 2 * Seated, 2 * Seated + 20), c =>
    {
        CandyArt.CandySlice(c, CandyArt.Of(variety), 0, 0, Seated, 18, mood, .96f);
        c.Scale(Seated / 100);
        Dress.Draw(c, wears);
    })
    { Margin = 24 };
    const float Seated = 50;
    public const float Larger = Large / Seated;

    /// <summary>While a bar comes in.</summary>
    public static void Prepare(PictureCache pictures, int variety, int wears)
    {
        pictures.Prepare(Look(variety));
        if (wears > 0) foreach (float radius in new[] { Large, Small }) pictures.Prepare(Dress.Look(wears, radius));
        foreach (var mood in new[] { Mood.Happy, Mood.Joy }) pictures.Prepare(Sitting(variety, wears, mood));
        for (int i = -MostLean; i <= MostLean; i++) foreach (var mood in new[] { Mood.Happy, Mood.Joy }) pictures.Prepare(Lying(variety, i, mood));
    }
}

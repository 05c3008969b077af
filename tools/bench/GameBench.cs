using SDL;
using SkiaSharp;
using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Services;

/// <summary>
/// What each picture costs while somebody plays: steps, painting and the way to the window, at the pace of a player and with
/// the music on. On a busy machine "work alone" is the truer share of late pictures: it leaves out waiting for others. A level is won by its solution and the next one follows; a game without levels is touched at random.
/// </summary>
sealed class GameBench : IProgram
{
    /// <summary>Milliseconds a picture may take, and the share of those that may take longer.</summary>
    const double Frame = 1000 / 60.0, MostLate = .02, MostLateLarge = .1, NextLevelMs = 150;
    /// <summary>Seconds that are watched: of the play, of the last touches with the panel behind them, of the next level.</summary>
    const float Play = 5, End = 3, Next = 1;
    const int LastTouches = 2;
    const string NextLevel = "next level";

    public static readonly (int Width, int Height) Usual = (810, 1440);
    /// <summary>A 4K display that stands, and one that lies.</summary>
    public static readonly (int Width, int Height)[] Large = [(2160, 3840), (3840, 2160)];

    readonly IEnumerator<string> course;
    readonly List<(double Ms, double Work, string When)> all = [];
    readonly List<double> steps = [], shows = [];
    volatile Session? heard;
    Stage? stage;
    BusyClock clock, behind;
    double until, worked;
    int pictures;
    bool jumped;

    GameBench(GameRecord? game) => course = (game == null ? Rest() : game.Proof == null ? Touches(game) : Level(game)).GetEnumerator();

    public static void Run(Judge judge, IReadOnlyList<GameRecord?> games, params IReadOnlyList<(int Width, int Height)> sizes)
    {
        foreach (var size in sizes)
        {
            judge.Begin($"60 pictures a second at {size.Width} x {size.Height}");
            Console.WriteLine($"{$"played at {size.Width} x {size.Height}",-28}{"picture ms",12}{"its steps",11}{"to window",11}{"late",8}{"worst",8}  {"when",-12}{"work alone",12}{"next level",11}{"pictures MB",13}");
            foreach (var game in games) Measure(game, size, judge);
            Console.WriteLine();
        }
    }

    static void Measure(GameRecord? game, (int Width, int Height) size, Judge judge)
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        var bench = new GameBench(game);
        int code = GameWindow.Run(bench, new() { Raster = true, Size = size });
        var cost = bench.all.Select(f => f.Ms).Order().ToArray();
        if (code != 0 || cost.Length == 0) { Console.WriteLine($"{game?.Key,-28}  didn't run{judge.Of(false)}"); return; }
        var shown = bench.shows.Order().ToArray();
        double late = cost.Count(ms => ms > Frame) / (double)cost.Length, next = bench.all.Where(f => f.When == NextLevel).Select(f => f.Ms).DefaultIfEmpty().Max();
        var worst = bench.all.Where(f => f.When != NextLevel).MaxBy(f => f.Ms);
        bool well = late <= (size == Usual ? MostLate : MostLateLarge) && (size != Usual || next <= NextLevelMs);
        Console.WriteLine($"{game?.Key ?? "the menu, at rest",-28}{cost[cost.Length / 2],12:0.0}{bench.steps.Average(),11:0.00}{shown[shown.Length / 2],11:0.0}{late,8:0.0%}{worst.Ms,8:0}  {worst.When,-12}{bench.all.Count(f => f.Work > Frame) / (double)cost.Length,12:0.0%}{next,11:0}{bench.pictures,13}{judge.Of(well)}");
    }

    // ------------------------------------------------------------------ what is played; each item is a step, and names its moment

    IEnumerable<string> For(float seconds, string when, Func<bool>? touch = null)
    {
        for (int i = 0; i < seconds * 60; i++)
        {
            if (touch?.Invoke() == false) yield break;
            stage!.Steps(1);
            yield return when;
        }
    }

    void Take(Stage opened)
    {
        (stage, heard, opened.Session.Strict, jumped) = (opened, opened.Session, false, true);
    }

    IEnumerable<string> Rest()
    {
        Take(Open("", HubScene.Name));
        stage!.Run(3);
        return For(Play, "rest");
    }

    IEnumerable<string> Touches(GameRecord game)
    {
        Take(Open(game.Key, game.Scenes[0].Name));
        var random = new Random(5);
        System.Numerics.Vector2 Somewhere() => new(random.Next(60, 1020), random.Next(300, 1650));
        for (int i = 0; i < (Play + End) * 3; i++)
        {
            ComeBack(stage!, game);
            var touch = new Replay(stage!.Session, new(random.Next(3) == 0 ? new Gesture(Somewhere(), Somewhere()) { Seconds = .25f } : new Gesture(Somewhere())));
            foreach (string step in For(1, "play", touch.Next)) yield return step;
            foreach (string step in For(.15f, "play")) yield return step;
        }
    }

    IEnumerable<string> Level(GameRecord game)
    {
        var proof = game.Proof!;
        // one from the middle of the game
        int level = proof.Count / 2 + 1;
        Take(game.OpenLevel(level, program: Collection.Program()));
        var session = stage!.Session;
        bool Rests() => proof.Rests?.Invoke(session) != false;
        bool Goes() => proof.Ending(session) == null;
        var solution = proof.Solution(session, level);
        int most = Math.Max(0, solution.Touches.Count - LastTouches);
        var first = new Replay(session, solution with { Touches = [.. solution.Touches.Take(most)] }, Rests);
        foreach (string step in For(Play, "play", () => Goes() && first.Next())) yield return step;
        // the rest of a long way is played without looking
        while (Goes() && first.Next()) { stage.Steps(1); jumped = true; }
        var last = new Replay(session, solution with { Touches = [.. solution.Touches.Skip(most)] }, Rests);
        foreach (string step in For(Play, "last touch", () => Goes() && last.Next())) yield return step;
        while (Goes() && last.Next()) { stage.Steps(1); jumped = true; }
        for (int i = 0; i < proof.Patience * 60 && Goes(); i++) { stage.Steps(1); yield return "last touch"; }
        foreach (string step in For(End, "end")) yield return step;
        session.Load(proof.Open(session.Store, level % proof.Count + 1), game.Key);
        foreach (string step in For(Next, NextLevel)) yield return step;
    }

    // ------------------------------------------------------------------ the window

    public bool Done { get; private set; }
    string now = "";
    double stepped;

    public void Resize(int width, int height)
    {
        // what came behind the last picture was its way to the window
        double show = behind.Worked;
        if (now != "" && !jumped) { all.Add((until + show, worked + show, now)); shows.Add(show); }
        (clock, now, stepped, jumped) = (BusyClock.Start(), "", 0, false);
        size = (width, height);
        stage?.Session.Resize(width, height);
    }
    (int Width, int Height) size;

    public void Step()
    {
        var from = BusyClock.Start();
        stage?.Session.Enter();
        if (!course.MoveNext()) { Done = true; return; }
        now = course.Current;
        stage!.Session.Resize(size.Width, size.Height);
        if (!jumped) steps.Add(from.Gone);
    }

    public void Draw(SKCanvas canvas) => DrawChanges(canvas);
    public SKRegion? DrawChanges(SKCanvas canvas)
    {
        if (Done || stage == null) return null;
        var changed = stage.Session.DrawChanges(canvas);
        (until, worked, behind, pictures) = (clock.Gone, clock.Worked, BusyClock.Start(), (int)(stage.Session.Pictures.Bytes >> 20));
        return changed;
    }

    public void Sound(Span<float> interleavedStereo)
    {
        if (heard is { } session) session.Mixer.Fill(interleavedStereo); else interleavedStereo.Clear();
    }

    public void Closing() { heard = null; stage?.Dispose(); }
    public void Pointer(PointerEvent e) { }
    public void Wheel(float dx, float dy, float x, float y) { }
    public void Key(KeyEvent e) { }
    public void Text(string typed) { }
    public void Visible(bool visible) { }

    // ------------------------------------------------------------------ for all that play by themselves

    /// <summary>Touches at random also find the way home: what is measured then would be the hub.</summary>
    internal static void ComeBack(Stage stage, GameRecord? game)
    {
        if (game == null) return;
        if (LoadingOnHomeBtn.instance is { IsOnTheWay: true }) stage.RunUntil(() => stage.Scene.Game == "", 4);
        if (stage.Scene.Game == game.Key) return;
        stage.Session.Load(game.Scenes[0].Name, game.Key);
        stage.Run(1);
    }

    public static Stage Open(string game, string scene) =>
        Stage.Open(game, scene, store => store.Common.Set("AgePanelPuzzle", 1), program: Collection.Program(), strict: false);
}

using SkiaSharp;

namespace Tessarine.Services;

/// <summary>
/// The end of a won level, the same in every game: stars fly in and confetti falls, and who wants to go on needn't wait for
/// them. A tap beside the buttons shows everything at once.
/// </summary>
public sealed class WinPanel : Component
{
    /// <summary>Beneath all dialogs: one that asks or offers something lies above it.</summary>
    const int Layer = Panel.BaseLayer - 10;
    const float StarTime = .22f, CountAt = .7f, CountTime = .4f, FanfareTime = 2.6f;
    const float ShutTime = .14f;
    /// <summary>In which the pictures of the panel are painted, so that its first sight holds up no frame.</summary>
    const float PaintTime = .05f;
    static readonly float[] StarAt = [.25f, .47f, .69f];
    static readonly (float X, float Y, float R, float Turn)[] StarPlaces = [(262, 690, 128, -14), (540, 630, 178, 0), (818, 690, 128, 14)];
    static readonly string[] Titles = ["Well done!", "Great!", "Brilliant!", "Super!", "Bravo!"];

    /// <summary>The title that was read last: no other win says the same right after it.</summary>
    sealed class Said { public int Title; }

    readonly List<Tween> entering = [];
    SceneObject head = null!;
    Cover cover = null!;
    Button? replay;
    bool leaving, rung;
    float pause;
    (float After, Func<Panel> Open)? gift;

    public int Stars { get; private set; }
    public Button Next { get; private set; } = null!;
    public Button Home { get; private set; } = null!;

    /// <summary>On the button where the numbers of the levels begin anew: nobody shall think that his progress is lost.</summary>
    public const string Anew = "Level 1";
    /// <summary>What it says when the whole list is done.</summary>
    public static (string? Title, string? Note, string? Go) AllDone(int levels, string? go = Anew) => ("You did it!", $"All {levels} levels done", go);

    /// <summary>
    /// Shows the panel. <paramref name="next"/> and <paramref name="home"/> run once, whichever is pressed first.
    /// <paramref name="reward"/> is counted up beside <paramref name="coin"/>; <paramref name="link"/> is a small way elsewhere, such as a shop; <paramref name="go"/> stands on the large button.
    /// Stars are for what the player saw and can do better next time; <paramref name="missing"/> says in a few words what the next one wants, such as "Win in 12 moves".
    /// <paramref name="guest"/> builds who or what stands in Tess's place.
    /// A <paramref name="gift"/> is a panel that opens so many seconds after the first sight; the buttons wait until it is closed.
    /// </summary>
    public static WinPanel Show(Scene scene, Action next, int stars = 0, string? title = null, string? note = null, int reward = 0, Sign? coin = null, Action? home = null, Action? replay = null,
        SecondWay? second = null, (string Text, Action Act)? link = null, float after = .3f, string? go = null,
        (float After, Func<Panel> Open)? gift = null, string? missing = null, Action<SceneObject>? guest = null)
    {
        WinPanel made = null!;
        scene.Stage.Add("win panel", root =>
        {
            root.Layer = Layer;
            root.Alpha = 0;
            made = root.Add<WinPanel>();
            var all = root.Add<Touch>(t => { t.Shape = _ => true; t.Order = -1; });
            all.Pressed += _ => made.Skip();
            scene.Session.Input.GiveAllTo(all);
            (made.Stars, made.pause, made.gift) = (stars, MathF.Max(after, PaintTime), gift);
            var finale = scene.Find<LevelRun>()?.Finale ?? default;
            made.Build(next, go ?? finale.Go ?? "Next", title ?? finale.Title, note ?? finale.Note, stars < 3 ? missing : null, reward, coin, home, replay, second, link, guest);
        });
        return made;
    }

    void Build(Action next, string go, string? title, string? note, string? missing, int reward, Sign? coin, Action? home, Action? replay,
        SecondWay? second, (string Text, Action Act)? link, Action<SceneObject>? guest)
    {
        Object.Add<Curtain>(c => (c.Ground, c.View) = (new(Session.Pictures, Pal.DayCasual, .12f), () => Session.Scene.Frame.View));
        var said = Session.State<Said>();
        title ??= Titles[said.Title = (said.Title + 1 + Session.Looks.Next(Titles.Length - 1)) % Titles.Length];
        head = Object.Add("win title", 540, 300, o => o.Show(new($"win title {title}", Kit.Box(0, 0, 1070, 300), c =>
            Kit.Title(c, title, 0, 0, MathF.Min(156, 940 / Kit.TitleWidth(title, 1)), SKColors.White, Pal.Honey.Light, Pal.Ink.Lip, rim: .22f, lip: .1f))));
        Object.Add("board", o => o.Board(new(110, 710, 970, 1650)));
        bool rated = Stars > 0 || missing != null;
        if (rated) Object.Add("places", o => o.Show(new("star places", new(60, 440, 1020, 860), c =>
        {
            foreach (var p in StarPlaces) Kit.Star(c, p.X, p.Y, p.R, false, p.Turn);
        })));
        int lines = (note == null ? 0 : 1) + (missing == null ? 0 : 1);
        // Tess takes the room that reward and lines leave
        var (tessY, r) = (reward > 0, lines) switch
        {
            (true, 2) => (955, 82f),
            (true, 1) => (985, 102f),
            (true, _) => (1010, 124f),
            (false, 2) => (1000, 122f),
            (false, 1) => (1040, 150f),
            _ => (1090, 175f)
        };
        if (!rated) (tessY, r) = (tessY - 90, r + 60);
        if (guest != null) Object.Add("guest", 540, tessY, guest);
        else Tess.Add(Object, 540, tessY, r, Mood.Joy).Object.MoveYTo(tessY - 26, .36f).Eased(Eases.OutQuad).Loop().Unscaled();
        if (reward > 0) Reward(reward, coin ?? ((c, x, y, r, _) => Kit.Coin(c, x, y, r)), lines switch { 0 => 1248, 1 => 1194, _ => 1122 });
        float line = reward > 0 ? 1322 : 1304;
        if (note != null) Object.Label(note, 540, missing == null ? line : line - 82, 58).MaxWidth = 760;
        if (missing != null) Missing(missing, line);
        Object.Add("buttons", o =>
        {
            Home = o.IconButton("home", 258, 1474, 88, Pal.Sky, Kit.Home, () => Leave(home ?? LevelFinishEvents.GoHome));
            Home.Shortcut = Key.Escape;
            float left = 380;
            if (replay != null) { this.replay = o.IconButton("replay", 456, 1474, 88, Pal.Tangerine, Kit.Retry, () => Leave(replay)); left = 570; }
            // beside its sign a text has so much of the pill
            float width = 900 - left, size = MathF.Min(replay == null ? 88 : 66, .6f * width / Kit.TextWidth(go, 1));
            Next = o.Pill(go, left + width / 2, 1474, width, 176, Pal.Fern, () => Leave(next), Kit.Play, size, "next");
            Next.Shortcut = Key.Enter;
            // beneath the board; both share the row
            float half = second != null && link != null ? 219 : 0;
            if (second is { } way)
            {
                var offer = o.Pill(way.Text, 540 - half, 1782, half > 0 ? 418 : 640, 120, Pal.Guava, () => { }, way.Icon, 54, "second");
                // an offer is taken once
                offer.Clicked = () => { if (!leaving) way.Ask(offer.Object.Destroy); };
            }
            if (link is { } l) o.Pill(l.Text, 540 + half, 1782, half > 0 ? 418 : 520, 120, Pal.Sky, () => { if (!leaving) l.Act(); }, size: 54, name: "link");
        });
        cover = Cover.Add(Object);
        cover.Enabled = false;
    }

    /// <summary>An empty star, and what fills it next time.</summary>
    void Missing(string text, float y)
    {
        const float star = 30, gap = 18, widest = 680;
        float half = MathF.Min(widest, Kit.TextWidth(text, 54)) / 2;
        Object.Add("missing", 540, y).Show(new($"missing star {half:0}", Kit.Box(0, 0, 2 * half + 200, 100), c => Kit.Star(c, -half - gap / 2, -4, star, false)));
        Object.Label(text, 540 + star + gap / 2, y, 54).MaxWidth = widest;
    }

    protected override void OnStart() => Run(Celebrate());

    /// <summary>A question that lies above it is answered first: nobody misses his stars.</summary>
    IEnumerator<Wait> Celebrate()
    {
        while (Panel.OpenIn(Session.Lasting).Concat(Panel.OpenIn(Scene)).Any()) yield return Wait.Step;
        Enter();
    }

    void Reward(int reward, Sign coin, float y)
    {
        Object.Add("reward", 540, y, o =>
        {
            o.Show(new("reward well", Kit.Box(0, 0, 500, 150), c => { using var p = Kit.Block(0, 0, 480, 136, 68); Kit.Well(c, p, Pal.Mix(Pal.Cream.Body, Pal.Wood.Light, .5f), 6); }));
            o.Add("coin", -146, -4).Show(new($"reward {coin.Method.Name}", Kit.Box(0, 0, 160, 160), c => coin(c, 0, 0, 60, Kit.Deep(Pal.Honey))));
            var count = o.Label($"+{reward}", 66, 0, 86);
            // it only comes with something to count
            o.Scale = new(.001f);
            Later(CountAt, () => { }, o, CountTime, t =>
            {
                o.Scale = new(Eases.OutBack(MathF.Min(1, .1f + 2 * t)));
                count.Text = $"+{Math.Max(1, (int)MathF.Round(reward * t))}";
            });
        });
    }

    void Enter()
    {
        entering.Add(Object.FadeTo(1, .25f).After(pause).Unscaled().Then(() =>
        {
            if (Stars == 0) Ring(Sounds.Win);
            Scene.Confetti(layer: Layer + 1);
        }));
        Session.Mixer.Hush(FanfareTime);
        head.Scale = new(.001f);
        Later(.1f, () => { }, head, .35f, t => head.Scale = new(MathF.Max(.001f, Eases.OutBack(t))));
        for (int i = 0; i < Stars; i++)
        {
            // one star stands in the middle, two left and middle, as they are read
            var (x, y, r, turn) = StarPlaces[Stars == 1 ? 1 : i];
            int number = i + 1;
            Object.Add("star", x, y, o =>
            {
                o.Show(new($"star {r}", Kit.Box(0, 0, r * 2.7f, r * 2.8f), c => Kit.Star(c, 0, 0, r)));
                (o.Scale, o.Turn) = (new(.001f), turn - 40);
                Later(StarAt[i], () => Ring(Sounds.Star(number)), o, StarTime, t =>
                {
                    o.Scale = new(MathF.Max(.001f, t < .6f ? 1.25f * t / .6f : 1.25f - .25f * (t - .6f) / .4f));
                    o.Turn = turn - 40 * (1 - t);
                });
            });
        }
        if (Stars > 0) Later(StarAt[Stars - 1] + StarTime, End, Object, 0, _ => { });
        if (gift is { } g) Later(g.After, () => g.Open().Closed += () => { GoOn(); cover.Lift(); }, Object, 0, _ => { });
        else
        {
            GoOn();
            Later(0, () => cover.Enabled = true, Object, 0, _ => { });
        }
        Session.Pictures.Prepare(Object);
    }

    /// <summary>By the player's button, or by itself where the settings say so.</summary>
    void GoOn()
    {
        var ribbon = Object.Add("ribbon", 540, 1474).Title("Next level", 1200, 0, 110).Object;
        Object.Add(new LevelCompletePanelABTest { NextBtn = Next, HomeBtn = Home, ReplayBtn = replay, NextLevelImg = ribbon });
    }

    void Later(float at, Action begins, SceneObject o, float seconds, Action<float> set) =>
        entering.Add(o.Begin(seconds, () => { begins(); return set; }).Eased(Eases.Linear).After(pause + at).Unscaled());

    void Ring(Clip clip) { if (!rung) Session.Play(clip); }
    void End() { Ring(Sounds.WinEnd); rung = true; }

    /// <summary>Everything is there at once, with one bell for all.</summary>
    public void Skip()
    {
        End();
        foreach (var t in entering.ToArray()) t.Finish();
        entering.Clear();
    }

    void Leave(Action how)
    {
        if (leaving) return;
        leaving = true;
        how();
        // a game that goes on in the same scene has no use for the panel any more
        if (!Session.IsLoading && LoadingOnHomeBtn.instance is not { IsOnTheWay: true }) Object.FadeTo(0, ShutTime).Unscaled().Then(Object.Destroy);
    }
}

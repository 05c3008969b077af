using SkiaSharp;
using Tessarine.Common;
using Tessarine.Services;

namespace Tessarine.App;

/// <summary>The hub: three shelves of games in one scrolling list, a tab for each, settings and tokens.</summary>
public sealed class MainMenuTessarine : Component
{
    const string ScrollKey = "SavedScrollPosition";
    const float CardStagger = .025f, CardStir = .05f;
    /// <summary>The first cards come in when the loading screen has all but gone, from that share of their size.</summary>
    const float FirstCard = .15f, FirstSize = .6f, CardTime = .32f, CardFade = .1f;
    /// <summary>The dealt cards rest by then.</summary>
    const float FirstWelcome = 1.2f;
    /// <summary>Nobody sees it, but the first frame has all such cards painted at once.</summary>
    const float Unseen = .004f;
    const float Reading = 6;

    /// <summary>What lasts as long as the program runs.</summary>
    sealed class Visits
    {
        public bool isfirst;
        /// <summary>Seconds for which it has been said that the disk refuses the progress. Who has had the time to read it hears no more.</summary>
        public float Warned;
    }

    readonly List<IReadOnlyList<GameRecord>> shelves = [];
    readonly List<SelectGame> cards = [];
    HubLayout layout = null!;
    ScrollView list = null!;
    HubHeader header = null!;
    ShelfGround ground = null!;
    CardLife life = null!;
    OpenedGames opened = null!;
    AudioSource bg = null!;
    int shown;
    /// <summary>The lit tab was pressed, and the player has not scrolled since.</summary>
    bool pressed;
    bool warns;

    public static MainMenuTessarine? inst => Session.Current.Find<MainMenuTessarine>();

    /// <summary>The lit tab; a pressed one stays lit until the player scrolls.</summary>
    public int currentSelectionIndex { get; private set; } = -1;
    public int takeNum { get; private set; }
    public required LoadingTessarine loadingTessarine { get; set; }
    public HubLayout Layout => layout;
    public ScrollView List => list;
    public IEnumerable<SceneObject> Cards => cards.Select(c => c.Object);

    protected override void OnCreated()
    {
        BigBanner.instance.bannerBigBannerHide();
        HouseSwitches.Apply(Session);
        ground = Object.Add<ShelfGround>();
        life = Object.Add(new CardLife { Menu = this });
        bg = Object.Add<AudioSource>(a => (a.Clip, a.Bus, a.Loop) = (Tunes.Hub, Bus.Music, true));
        var arranged = ArrangeGameByRemote.Arrange(GameTable.Of(Session).Games);
        opened = new(Session.Store.Common);
        foreach (var type in Enum.GetValues<GameType>()) shelves.Add(opened.Badged([.. arranged.Where(g => g.Type == type)]));
        float place = Session.Store.Common.GetFloat(ScrollKey, 1);
        Lay(float.IsFinite(place) ? place : 1);
    }

    protected override void OnStart()
    {
        LoadingOnHomeBtn.instance?.DisableLoading();
        foreach (int shelf in layout.Tabs) ground.Prepare(shelf);
        if (!StaticsForEvents.isMusicOnOff) PlayMusic();
        var run = Session.State<Visits>();
        if (run.isfirst) life.Welcome([opened.Last(shelves.SelectMany(s => s))]);
        else
        {
            EnterSoftly();
            // on another evening each shelf remembers
            life.Welcome(shelves.Select(opened.Last), after: FirstWelcome);
        }
        run.isfirst = true;
        if (Session.TakeNotice() is { } notice) Toast.Show(Scene, notice);
    }

    public void PlayMusic() => bg.Play();
    public void StopMusic() => bg.Stop(.3f);

    // ------------------------------------------------------------------ laying out

    /// <summary>Builds everything for the window's present shape, scrolled to a share of the list (1 is the top).</summary>
    void Lay(float position)
    {
        foreach (var old in Object.Children.ToArray()) if (old.Name is "list" or "header") old.Destroy();
        cards.Clear();
        layout = new(Scene.Frame.View, shelves.Select(s => s.Count));
        list = Object.ScrollView("list", layout.List);
        list.Length = layout.Length;
        list.Moved += OnScrollChanged;
        for (int i = 0; i < shelves.Count; i++) if (shelves[i].Count > 0) Shelf(i);
        header = Object.Add("header").Add(new HubHeader { Menu = this });
        list.Head = header.Object;
        UpdateTokenStatus();
        HubHost.Add(list.Content, layout);
        list.Jump(pressed ? layout.SectionTop(currentSelectionIndex) : (1 - position) * list.Last);
        Light(pressed ? currentSelectionIndex : SectionAtPosition());
    }

    void Shelf(int shelf)
    {
        var games = shelves[shelf];
        float width = layout.Right - layout.Left;
        list.Content.Add("section", layout.Left, layout.SectionTop(shelf), o =>
        {
            o.Show(new($"section {shelf}", new(0, 0, HubArt.NoteWidth, HubLayout.SectionHead), c => HubArt.SectionHead(c, shelf)));
            SKRect area = new(-HubArt.NoteWidth, -HubLayout.SectionHead / 2, 0, HubLayout.SectionHead / 2);
            if (opened.Last(games) is { } last)
                o.Button("last played", width, HubLayout.SectionHead / 2, area, last.Key, (c, press) => HubArt.Note(c, $"Last played: {last.Title}", press), () => LeadTo(last));
            else o.Add("note", width, HubLayout.SectionHead / 2).Show(new($"note {games.Count}", area, c => HubArt.Note(c, games.Count == 1 ? "1 game" : $"{games.Count} games", 0)));
        });
        for (int i = 0; i < games.Count; i++)
        {
            var (game, number, place) = (games[i], cards.Count, layout.Card(shelf, i));
            var area = Kit.Box(0, 0, HubLayout.CardWidth, layout.CardHeight);
            var card = list.Content.Button(game.Key, place.MidX, place.MidY, area, "card", (c, press) => HubArt.Card(c, area, press), () => { });
            card.Object.Add("face").Add(new CardFace { Card = card, Game = game });
            card.Sound = null;
            card.Object.Scale = new(layout.Zoom);
            cards.Add(card.Object.Add(new SelectGame { num = number, OrderId = i + 1, Game = game }));
            card.Clicked = () => SelectPuzzleGame(number);
            card.Object.Need<Touch>().Pointed += on => { if (on) life.Greet(card.Object); };
        }
    }

    /// <summary>The list glides until its card is seen, which hops.</summary>
    void LeadTo(GameRecord game)
    {
        var card = Cards.First(c => c.Name == game.Key);
        if (!IsInView(card))
        {
            float place = card.Y - layout.List.Height / 2;
            list.Glide(place);
            pressed = false;
            Light(SectionAt(place));
        }
        life.Welcome([game], after: 0);
    }

    /// <summary>The first time, the cards are dealt one after the other.</summary>
    void EnterSoftly()
    {
        int i = 0;
        foreach (var card in Cards)
        {
            if (card.Y - list.Offset > layout.List.Height + layout.CardHeight) break;
            float after = FirstCard + i++ * CardStagger;
            card.Alpha = Unseen;
            card.FadeTo(1, CardFade).After(after).Unscaled();
            card.Change(CardTime, t => card.Scale = new(layout.Zoom * (FirstSize + (1 - FirstSize) * t))).Eased(Eases.OutBack).After(after).Unscaled();
        }
    }

    protected override void OnStep()
    {
        if (layout.View != Scene.Frame.View) Lay(Position);
        if (shown != Purse.Tokens) UpdateTokenStatus();
        // from here no way leads back but that to the desktop
        if (Input.IsPressed(Key.Escape) && !Panel.OpenIn(Scene).Any()) Session.Platform.LeaveFullScreen();
        if (Session.Store.IsRefused && !loadingTessarine.IsOnTheWay) Warn(Session.State<Visits>());
    }

    /// <summary>Whoever leaves before he can have read it is told again when he comes back.</summary>
    void Warn(Visits run)
    {
        if (run.Warned >= Reading) return;
        if (!warns)
        {
            (warns, run.Warned) = (true, 0);
            Toast.Show(Scene, "Progress can't be saved: is the disk full or closed?", Reading);
        }
        run.Warned += Clock.StepSeconds;
    }

    // ------------------------------------------------------------------ tabs and scrolling

    /// <summary>1 at the top of the list, 0 at its end.</summary>
    public float Position => list.Last <= 0 ? 1 : 1 - list.Offset / list.Last;

    void OnScrollChanged()
    {
        pressed = false;
        Light(SectionAtPosition());
    }

    public bool IsKnown(SceneObject card) => opened.Has(card.Need<SelectGame>().Game);

    /// <summary>The whole card is seen, and nothing lies above it.</summary>
    public bool IsInView(SceneObject card)
    {
        float high = layout.CardHeight * layout.Zoom / 2, y = card.Y - list.Offset;
        return y >= high && y + high <= layout.List.Height && Input.TouchAt(card.ToWorld(default)) == card.Get<Touch>();
    }

    int SectionAtPosition() => SectionAt(list.Offset);
    int SectionAt(float offset)
    {
        if (list.Last > 0 && offset >= list.Last - 1) return shelves.FindLastIndex(s => s.Count > 0);
        int at = 0;
        for (int i = 0; i < shelves.Count; i++)
            if (shelves[i].Count > 0 && layout.SectionTop(i) <= offset + layout.RowHeight / 2) at = i;
        return at;
    }

    void Light(int shelf)
    {
        currentSelectionIndex = shelf;
        ground.Show(shelf);
        header.Light(shelf);
    }

    /// <summary>A tab was pressed: the list glides to its shelf, whose cards stir one after the other.</summary>
    public void ContentMovementFunc(int shelf)
    {
        if (shelves[shelf].Count > 0) list.Glide(layout.SectionTop(shelf));
        pressed = true;
        Light(shelf);
        int i = 0;
        foreach (var card in cards.Where(c => (int)c.Game.Type == shelf)) card.Object.Punch(CardStir).After(i++ * CardStagger).Unscaled();
    }

    public void CasualSelectionBtnFunc() => ContentMovementFunc(0);
    public void PuzzleSelectionBtnFunc() => ContentMovementFunc(1);
    public void AntistressSelectionBtnFunc() => ContentMovementFunc(2);

    // ------------------------------------------------------------------ opening things

    public void OpenSettingPanel() => SettingTessarine.Open(Scene, this);
    public void PLayWoodClickSound() => Session.Play(Sounds.WoodTap);

    public void UpdateTokenStatus()
    {
        shown = Purse.Tokens;
        header.TokenTxt.Text = $"{shown}";
        // nobody misses tokens that he has never had
        header.TokenTxt.Object.Parent!.SetActive(shown > 0);
    }

    /// <summary>A card was pressed: off to its game. Further presses on the way change nothing.</summary>
    public void SelectPuzzleGame(int num)
    {
        if (num < 0 || num >= cards.Count || loadingTessarine.IsOnTheWay) return;
        if (!StaticsForEvents.isVibOnOff) VovaZarudVibration.Vibrate(50);
        Session.Play(Sounds.Click);
        Go(num);
        Session.Store.Common.Set(ScrollKey, Position);
        cards[num].SetDataLenseEventParameters();
    }

    /// <summary>Opens the last pressed game again, without its click.</summary>
    public void VideoWatches() { if (!loadingTessarine.IsOnTheWay) Go(takeNum); }

    void Go(int num)
    {
        if (num >= cards.Count) return;
        takeNum = num;
        var game = cards[num].Game;
        opened.Add(game);
        loadingTessarine.Open(game, cards[num].Object);
        VADivoderor.inst.ReportEvent("GameSelection", game.EventName == "" ? game.Key : game.EventName);
    }

    /// <summary>The hub opens at the top the next time.</summary>
    public static void ResetScrollerValue(Section common) => common.Set(ScrollKey, 1f);

    public bool IsHighEndDevice => Session.Platform is { MemoryMegabytes: >= 4000, Processors: >= 4, GraphicsMegabytes: >= 2000 };
}

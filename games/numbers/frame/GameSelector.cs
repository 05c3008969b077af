namespace Tessarine.Games.Numbers;

/// <summary>Sets the scene of a number game: ground, bars, boosters, panels, and the game itself on its board.</summary>
public sealed class GameSelector : Component
{
    readonly List<BoosterButton> boosters = [];
    ScoreBar score = null!;
    SceneObject row = null!;
    Aim? aim;
    BoosterButton? held;
    Func<Spot?>? early;

    const float PageX = 92, PageY = 240;

    /// <summary>All games of the scene; one pages through them when there are several.</summary>
    IReadOnlyList<GamePreset> presets = [];
    public GamePreset Preset { get; private set; } = null!;
    public BaseGameController Game { get; private set; } = null!;
    /// <summary>The way from the end of a game to the other boards.</summary>
    public (string, Action)? MoreBoards => presets.Count > 1 ? null : ("More boards", () => Session.Load(BoardScene.Name, BoardScene.Game));
    public bool IsLocked => Preset.Price.Value > 0 && !UserProgress.Current.IsItemPurchased(Preset.Name);

    public static void Open(Scene scene, GamePreset preset, IReadOnlyList<GamePreset>? presets = null) =>
        scene.Stage.Add("host").Add<GameSelector>(h => (h.Preset, h.presets) = (preset, presets ?? [preset]));

    protected override void OnCreated()
    {
        UserProgress.Current.CurrentGameId = Preset.Name;
        var theme = ThemeController.Saved;
        ThemeController.ThemeChanged += Recolour;
        GameSound.Add(Scene, Tunes.Numbers, soundKey: "Sfx", section: UserProgress.SectionName);
        score = Object.Add("score bar").Add<ScoreBar>(b => (b.Left, b.Right, b.Ground) = (presets.Count > 1 ? 166 : 40, presets.Count > 1 ? 914 : Preset.ScoreEdge, theme.GroundOr(Preset.Ground)));
        Object.Add(Preset.Name, o => Preset.GameTemplate(o, Preset));
        TopBar.Add(Scene, Preset.Title, gear: ShowMenu, counter: Counter.Coins(() => UserProgress.Current.Coins)).AskFirst(() => !Game.Resumes);
        AddBoosters();
        ThemeController.CurrentTheme = theme;
        if (UserProgress.Store.GetInt(LearntKey) == 0) score.Tell(Preset.Lesson);
        if (presets.Count > 1) AddNavigation();
        if (IsLocked) { PriceGate.Close(this); Game.MaximizeCurrentGame(); }
    }

    protected override void OnDestroyed() => ThemeController.ThemeChanged -= Recolour;

    // ------------------------------------------------------------------ paging

    void AddNavigation()
    {
        Object.Add("navigation", o =>
        {
            o.Layer = 95;
            o.IconButton("previous", PageX, PageY, 50, Pal.Sky, Kit.Back, OnPreviousClick).Shortcut = Key.PageUp;
            o.IconButton("next", 1080 - PageX, PageY, 50, Pal.Sky, Kit.Forth, OnNextClick).Shortcut = Key.PageDown;
            for (int i = 0; i < presets.Count; i++)
            {
                bool here = presets[i] == Preset;
                o.Add("page mark", 540 + (i - (presets.Count - 1) / 2f) * 34, 172, m => m.Show(new($"page mark {here}", Kit.Box(0, 0, 22, 22), c =>
                {
                    using var dot = Kit.Circle(0, 0, here ? 10 : 7);
                    Kit.Fill(c, dot, SKColors.White.A(here ? 1 : .45f));
                })
                { Margin = 2 }));
            }
        });
    }

    void OnNextClick() => Page(1);
    void OnPreviousClick() => Page(-1);
    void Page(int by) => BoardScene.Choose(Session, presets[(presets.ToList().IndexOf(Preset) + by + presets.Count) % presets.Count]);

    /// <summary>The game tells who it is before it is built.</summary>
    public void Hold(BaseGameController game) => (Game, game.Host, game.Preset) = (game, this, Preset);

    void Recolour(ThemePreset theme)
    {
        var ground = theme.GroundOr(Preset.Ground);
        Scene.Ground = Ground.Of(Scene, NumberArt.Day(ground));
        score.Recolour(ground);
        Game.Recolour(theme);
    }

    public void ShowScore(int now, int best, bool isRecord) => score.Show(now, best, isRecord);

    /// <summary>The player has not earned anything yet.</summary>
    public bool IsLesson => score.Tells;
    string LearntKey => $"{Preset.Name}Learnt";
    /// <summary>The player has earned something: what the game is about need not be told any more.</summary>
    public void Learnt()
    {
        if (!score.Tells) return;
        UserProgress.Store.Set(LearntKey, 1);
        score.Tell("");
    }

    /// <summary>From beside the place that has earned it.</summary>
    public void FlyCoin(Vector2 from) => Scene.FlyCoins(from + new Vector2(66, -66), TopBar.CounterPlace, 1, layer: 90);

    // ------------------------------------------------------------------ boosters

    void AddBoosters()
    {
        var configs = Preset.BoosterConfigs;
        float width = (1000 - 20 * (configs.Count - 1)) / (float)Math.Max(1, configs.Count);
        row = Object.Add("boosters", o => o.Layer = 70);
        for (int i = 0; i < configs.Count; i++)
        {
            var (at, booster) = (40 + width / 2 + i * (width + 20), configs[i].Booster);
            boosters.Add(row.Add(booster.Name, at, FootRow.Y).Add(new BoosterButton { Preset = booster, CanBuy = Preset.CanBuyBoosters, Width = width, Select = OnBoosterSelected }));
        }
    }

    /// <summary>It gets tight: shows the boosters in stock.</summary>
    public void OfferHelp() => FootRow.Offer(boosters.Where(b => b.IsPurchased).Select(b => b.Object));

    void OnBoosterSelected(BoosterButton button)
    {
        // while a move is still to be seen the press is kept; who aims needs a board that lies still
        bool Moves() => Game.isAnimating || button.Preset.Type != BoosterType.Undo && !Game.IsAtRest;
        if (Moves() && !Game.Round.Ended && !Time.IsHeld)
        {
            early = null;
            AsSoonAs(() => Game.IsSettled && !Moves(), () =>
            {
                OnBoosterSelected(button);
                if (early?.Invoke() is { } at) OnHighlightedTargetClick(at);
            });
            return;
        }
        if (!Game.IsSettled || Time.IsHeld) { button.Refuse(); return; }
        // nothing is offered that could do nothing
        if (!Game.HasTarget(button.Preset.Type) || !button.IsPurchased && !button.CanBuy) { button.Refuse(); return; }
        if (!button.IsPurchased) { BoostersPanel.Show(this, button.Preset, () => OnBoosterSelected(button)); return; }
        if (button.Preset.Type == BoosterType.Undo)
        {
            bool undone = Game.Undo();
            BoostersController.OnBoosterProceeded(button.Preset, undone);
            if (!undone) button.Refuse();
            return;
        }
        held = button;
        // the line that tells what to do has their place
        row.FadeTo(.12f, .12f).Unscaled();
        Game.Aim(button.Preset.Type);
        Time.Hold(this);
        aim = Aim.Begin(Scene, Game.HighlightBoosterTarget(button.Preset.Type), button.Preset.Aim, OnBoosterDeselected);
    }

    void OnBoosterDeselected()
    {
        (held, aim) = (null, null);
        row.FadeTo(1, .12f).Unscaled();
        Game.Aim(null);
        Time.LetGo(this);
    }

    /// <summary>The player points at something already while the booster's press is kept; where it lies is asked when he has the booster.</summary>
    public void OnEarlyTargetClick(Func<Spot?> target) => early = target;

    /// <summary>The player points at something while a booster is held.</summary>
    public void OnHighlightedTargetClick(Spot at)
    {
        if (held is not { } button) return;
        if (!Game.BoosterExecute(button.Preset.Type, at)) { Session.Play(Sounds.Wrong); Game.Table.Shake().Unscaled(); return; }
        BoostersController.OnBoosterProceeded(button.Preset, true);
        aim?.End();
        OnBoosterDeselected();
    }

    // ------------------------------------------------------------------ panels

    void ShowMenu()
    {
        aim?.Cancel();
        Panel? menu = null;
        menu = PausePanel.Show(Scene, Game.Restart, [new("Themes", () => menu?.Close(() => ThemePanel.Show(this)))], keeps: Game.Resumes && Game.Round.Score > 0);
        if (menu != null) MinimizeCurrentGame(menu);
    }

    /// <summary>The board steps back until the panel is closed.</summary>
    public void MinimizeCurrentGame(Panel panel)
    {
        Game.MinimizeCurrentGame();
        panel.Closed += Game.MaximizeCurrentGame;
    }
}

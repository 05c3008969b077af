using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>The board of one level: spawns its piles and screws, takes one press at a time, and knows when the level is won.</summary>
public sealed class PlayerContain : Component
{
    /// <summary>Seconds from one accepted press to the next.</summary>
    const float TapPause = .3f;
    const float MakeRoom = .28f, ScrewInAt = .3f, SixSlotsNeed = .5f;
    const float ConfettiAt = .3f, EarlyConfetti = 2, CheerNext = .05f;
    /// <summary>The posts stand before their first screws come.</summary>
    const float RiseTime = .2f, RiseSpread = .06f;

    bool cheers;

    public GamePlayController Play { get; internal set; } = null!;
    public LevelRun Round { get; internal set; } = null!;
    /// <summary>The level this scene plays; the stored one is already the next when it is won.</summary>
    public int Level => Round.Number;
    /// <summary>The level's document; one that is set before the start is played whatever the number.</summary>
    public LevelConfig levelConfig { get; set; } = null!;
    /// <summary>The rules. All that shows follows it.</summary>
    public StackBoard Board { get; private set; } = null!;
    public PossitionType Layout { get; private set; } = null!;
    /// <summary>The free places of the layout come after the level's own.</summary>
    public Vector2[] lsPostPileHolds { get; private set; } = [];
    public List<PileBase> currentPileInGame { get; } = [];
    /// <summary>By their numbers on the board.</summary>
    public ScewBase[] Scews { get; private set; } = [];
    public PileType typeStandInLevel { get; private set; }
    /// <summary>The pile whose screw is lifted.</summary>
    public PileBase? currentPile { get; set; }
    public bool wasTouchPile { get; set; }
    internal TapQueue<PileBase> Taps { get; }
    public float countDownTap { get; private set; }
    public int sumScewCurrent { get; private set; }
    public int sumScewInit { get; private set; }
    /// <summary>Every screw sits; before, no press counts.</summary>
    public bool allScewInitDone { get; private set; }
    public bool checkWin { get; private set; }
    /// <summary>How near the board is to its end, 0 to 1: screws that have their own colour below them, of all that will.</summary>
    public float SortedShare
    {
        get
        {
            int sorted = currentPileInGame.Select(p => p.scewOnArray).Sum(s => s.Zip(s.Skip(1)).Count(pair => pair.First.id == pair.Second.id));
            return (float)sorted / Math.Max(1, Board.PieceCount - Board.PieceCount / Board.Capacity(0));
        }
    }
    /// <summary>Some screws are on their way, be it the first one.</summary>
    public bool IsAnyMoving => !allScewInitDone || Scews.Any(s => s.isMoving);

    public PlayerContain() => Taps = new(this, pile => pile.IsOpen, pile => pile.Press());

    // ------------------------------------------------------------------ the level

    public void Init()
    {
        (sumScewCurrent, sumScewInit, countDownTap, wasTouchPile) = (0, 0, 0, false);
        SpawnLevel();
    }

    public void SpawnLevel()
    {
        levelConfig ??= ScrewLevels.Load(Level, Log);
        Board = new(levelConfig.ToStacks());
        Scews = new ScewBase[Board.PieceCount];
        var piles = levelConfig.standConfig;
        typeStandInLevel = piles[^1].standData.type;
        // the camera stands farther off before tall posts; the board grows with its view
        if (typeStandInLevel == PileType.Slot_6) Scene.Camera.HalfHeight += SixSlotsNeed;
        Layout = GetPossitionType(piles.Count);
        lsPostPileHolds = [.. Layout.lsPostPile.Select(Scene.Camera.ToWorld)];
        Object.Add("rack", o =>
        {
            (o.Position, o.Scale) = (Scene.Camera.ToWorld(default), new(1 / Scene.Camera.Zoom));
            o.Show(RackArt.Back(Walls.Of(Level)));
            foreach (float y in Layout.Shelves) o.Add("shelf", 0, -y / Scene.Camera.Unit).Show(RackArt.Shelf);
        });
        PreparePictures();
        for (int i = 0; i < piles.Count; i++) Rise(SpawnPile(piles[i].standData.type, piles[i].idBirds), RiseTime, i * RiseSpread / piles.Count);
        Call(() => { Log.Info("start screw in"); Play.Music.PlayScrewInSound(); }, ScrewInAt);
    }

    /// <summary>Where so many piles stand, with room for one more as soon as the booster is there.</summary>
    public PossitionType GetPossitionType(int count) =>
        new(count, levelConfig.standConfig.Max(p => PileData.Capacity(p.standData.type)), spare: Level >= GameScene.FirstLevelWithBoosters);

    /// <summary>In a moment all screws turn at once: every look they have is painted before.</summary>
    void PreparePictures()
    {
        var piles = levelConfig.standConfig;
        var rods = piles.Select(p => PileData.Capacity(p.standData.type)).Distinct().SelectMany(PostArt.Rods);
        var nuts = piles.SelectMany(p => p.idBirds).Distinct().SelectMany(NutArt.Looks);
        foreach (var picture in rods.Concat(nuts)) Session.Pictures.Prepare(picture, Layout.Size);
    }

    PileBase SpawnPile(PileType type, List<int> colours)
    {
        PileBase made = null!;
        int i = currentPileInGame.Count;
        Object.Add($"pile {i}", o =>
        {
            (o.Position, o.Scale, o.Order) = (lsPostPileHolds[i], new(Layout.Size / Scene.Camera.Zoom), 10);
            made = o.Add<PileBase>(p => (p.Contain, p.Index, p.pileData) = (this, i, new() { type = type, numSlot = PileData.Capacity(type) }));
        });
        currentPileInGame.Add(made);
        made.Run(made.Init(colours));
        return made;
    }

    static void Rise(PileBase pile, float time, float after = 0)
    {
        var size = pile.Object.Scale;
        pile.Object.Scale = size * .01f;
        pile.Object.ScaleTo(size, time).After(after).Eased(Eases.OutBack);
    }

    internal void CreateScew(int piece, int colour, PileBase pile, int slot)
    {
        Object.Add($"{colour}", o =>
        {
            o.Position = pile.firstPost;
            Scews[piece] = o.Add<ScewBase>(s => (s.Piece, s.idIndex, s.Size) = (piece, slot, pile.Object.Scale.X));
            Scews[piece].Init(colour);
        });
        sumScewCurrent++;
    }

    /// <summary>Each screw calls it as it sits. With the last one the obstacles and the first lessons come.</summary>
    public void CheckScewWasInit()
    {
        allScewInitDone = ++sumScewInit >= sumScewCurrent;
        if (!allScewInitDone) return;
        Play.extralPlayController.SpawnExtrals(levelConfig.extralsConfig);
        Play.tutLevel_1.StartTut();
        Play.tutLevel_2.StartTut();
    }

    protected override void OnStep()
    {
        if (wasTouchPile && (countDownTap += Clock.StepSeconds) >= TapPause - 1e-4f)
        {
            (wasTouchPile, countDownTap) = (false, 0);
            Log.Info("False");
        }
#if DEBUG
        if (Input.IsPressed(Key.K) && CanAddPile) SpawnPileBooster();
#endif
    }

    // ------------------------------------------------------------------ during play

    public bool HasRoomForPile => currentPileInGame.Count < lsPostPileHolds.Length;
    public bool CanAddPile => allScewInitDone && !Play.isLevelEnd && !IsAnyMoving && HasRoomForPile;

    /// <summary>One more empty pile, of the first one's kind, on the next free place.</summary>
    public void SpawnPileBooster()
    {
        if (!CanAddPile) return;
        Log.Info($"Count {currentPileInGame.Count - 1}");
        Board.AddPost();
        // the others make room; no press comes between
        for (int i = 0; i < currentPileInGame.Count; i++) currentPileInGame[i].Shift(Scene.Camera.ToWorld(Layout.WhenFull[i]), MakeRoom);
        (wasTouchPile, countDownTap) = (true, 0);
        var pile = SpawnPile(levelConfig.standConfig[0].standData.type, []);
        Rise(pile, .35f);
        if (currentPile != null) pile.HandleOnOffSprite(true);
        Play.Music.PlayScrewInSound();
    }

    /// <summary>Every lifted screw goes back.</summary>
    public void HandleCallAllSort() { foreach (var p in currentPileInGame) p.HandleSortScew(); }

    public void HandleShowTutXV(bool on)
    {
        foreach (var p in currentPileInGame) if (!on || p != currentPile) p.HandleOnOffSprite(on);
    }

    // ------------------------------------------------------------------ the end

    /// <summary>After each move: every pile is empty or complete. With screws still in the air the last of them asks again.</summary>
    public void HandleCheckWin()
    {
        checkWin = currentPileInGame.All(p => p.GetScewComplete);
        if (checkWin && !cheers && !IsAnyMoving) Cheer();
    }

    /// <summary>With the move that decides; the finale waits until its screws sit.</summary>
    internal void Win()
    {
        if (Round.Ended) return;
        Play.tutLevel_1.EndTut();
        Round.Won(once: () => cheers, panel: () => WinPanel.Show(Scene, NextBtnFunction, after: 0));
    }

    /// <summary>Confetti first, for a win that comes from elsewhere.</summary>
    public void ShowPopupWin() => Call(() => { Scene.Confetti(); Win(); Cheer(); }, EarlyConfetti);

    void Cheer()
    {
        cheers = true;
        Log.Info("Level Completed");
        Log.Info($"UseProfile.CurrentLevel : {Level}");
        Call(() =>
        {
            Play.Music.PlayConfetti();
            Scene.Confetti(60);
            Play.Music.PlayScrewOutSound();
            for (int i = 0; i < currentPileInGame.Count; i++) currentPileInGame[i].Cheer(i * CheerNext);
        }, ConfettiAt);
    }

    /// <summary>To the next level; one that isn't won is passed.</summary>
    public void NextBtnFunction()
    {
        Haptic.Selection();
        if (!Round.CanSkip) { Round.Next(); return; }
        Play.tutLevel_1.EndTut();
        Round.Skip();
    }
}

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>
/// Aim, drop, merge, score. Rules first: a merge is decided and counted at the first touch of two equal fruits, what is seen follows.
/// </summary>
public sealed partial class GameManager : Component
{
    /// <summary>Only the five smallest kinds are ever drawn.</summary>
    const int Drawn = 5;
    const float fruitInitialGravity = 3, TimeBetweenSpawnes = .6f;
    const float MergeGrows = .2f, SlideTogether = .06f;
    /// <summary>A dropped fruit strays a little to one side: none stays balanced on top of another.</summary>
    const float Stray = .12f;
    const int WatermelonPair = 15;
    /// <summary>Kinds from here on may come again as a gift: three times in ten.</summary>
    const FruitType Gift = FruitType.Melon;
    /// <summary>Seconds from one offer of such a gift to the next.</summary>
    const float GiftsApart = 90;
    /// <summary>From this kind on a merge is praised at the top of one's voice, and from that one it shakes the jar.</summary>
    const FruitType Praised = FruitType.Kiwi, Heavy = FruitType.Melon;
    /// <summary>The size of the least praise.</summary>
    const float Whisper = .4f;
    /// <summary>From this kind on the points of a merge are shown where it happens.</summary>
    const FruitType Counted = FruitType.Apple;
    /// <summary>A merge that follows so soon belongs to the chain of the last one: a word is still to be seen then.</summary>
    const float ChainGap = .8f;
    /// <summary>A fruit is seen for a moment before it falls for a tap that came too early.</summary>
    const float Shown = .12f;
    /// <summary>How far (world units) neighbours turn their heads at a merge.</summary>
    const float Notices = 2.6f;

    public static readonly float YSpawnPosition = Jar.Height(409);
    /// <summary>Where a press begins an aim, in stage units: from the rail to the table.</summary>
    static readonly SKRect clickCollider = new(0, 170, Camera.StageWidth, 1545);

    public static GameManager? instance => Session.Current.Find<GameManager>();

    Random chance = null!;
    float lastSpawnTime;
    double mergedAt = -ChainGap, offeredAt = -GiftsApart;
    int chained;
    bool hovers;
    PointingHand? lesson;

    public EndlessRun Round { get; set; } = null!;
    public TopBar Bar { get; set; } = null!;
    public AudioCaller audioCaller { get; set; } = null!;
    public ObjectPoolManager poolManager { get; set; } = null!;
    public Compliment compliment { get; set; } = null!;
    public Warning warning { get; set; } = null!;
    public DeadZone deadZone { get; set; } = null!;
    /// <summary>Everything that has been released; the jar's walls cut off leaves and crowns.</summary>
    public SceneObject Pile { get; set; } = null!;

    public FruitType currentFriutIndex { get; private set; }
    public FruitType NextFuitIndex { get; private set; }
    public Fruit? currentFruit { get; private set; }
    /// <summary>Where the held fruit, knife or ball hangs.</summary>
    public Vector2 SpawnLoc { get; private set; } = new(0, YSpawnPosition);
    /// <summary>The press has begun on the play area and aims.</summary>
    public bool clicked { get; private set; }
    public bool IsGameOver { get; private set; }
    public int Score => Round.Score;

    /// <summary>Those in the jar, the oldest first.</summary>
    public List<Fruit> Released { get; } = [];
    /// <summary>The largest that has been in the jar in this round.</summary>
    public FruitType Largest { get; private set; }

    bool Ended => IsGameOver || Round.Ended;

    protected override void OnStart()
    {
        chance = new(Random.Next());
        (currentFriutIndex, NextFuitIndex) = (Draw(), Draw());
        SetAimLineAndCurentFruit(0);
        SpawnFruit(SpawnLoc);
        if (Round.Best == 0) lesson = Scene.Stage.PointAlong([new(300, 800), new(780, 800)]);
    }

    FruitType Draw() => (FruitType)chance.Next(Drawn);

    // ------------------------------------------------------------------ the hand

    protected override void OnStep()
    {
        if (Ended) { clicked = false; return; }
        if (Time.Delta > 0 && Time.Now - lastSpawnTime > TimeBetweenSpawnes && currentFruit == null && !isKnife && !isRainBall)
        {
            SetAimLineAndCurentFruit(SpawnLoc.X);
            SpawnFruit(SpawnLoc);
        }
        var finger = Input.Pointer;
        // a release over a panel or a countdown is forgotten, else the next fruit would fall by itself
        if (Time.IsHeld || AdsTimer.timeCompleted) { clicked = false; return; }
        if (finger.Pressed && clickCollider.Contains(finger.Position.X, finger.Position.Y))
        {
            clicked = true;
            lesson?.Leave();
            lesson = null;
            poolManager.clickPool.Spawn(finger.World);
        }
        // the mouse needs no press to aim
        if (!finger.Down && finger.Path.Count > 0 && clickCollider.Contains(finger.Position.X, finger.Position.Y))
        {
            hovers = true;
            SetAimLineAndCurentFruit(finger.World.X);
        }
        if (lesson != null && currentFruit != null && !hovers) FollowLesson(lesson.Object);
        if (!clicked) return;
        if (finger.Owner != null) { clicked = false; return; }
        SetAimLineAndCurentFruit(finger.World.X);
        if (finger.Down) return;
        clicked = false;
        // a tap before the next fruit has come lets that one fall there; a booster waits for a hand that sees it
        if (Held != null || HoldsBooster) { Drop(); return; }
        float x = finger.World.X;
        AsSoonAs(() => currentFruit != null && Time.Now - lastSpawnTime >= Shown && !AdsTimer.timeCompleted && !Ended, () =>
        {
            SetAimLineAndCurentFruit(x);
            Drop();
        });
    }

    /// <summary>The fruit goes along with the hand that shows how to aim, while it is there.</summary>
    void FollowLesson(SceneObject hand)
    {
        if (hand.Alpha > .5f) SetAimLineAndCurentFruit(SpawnLoc.X + .2f * (Scene.Camera.ToWorld(hand.Position).X - SpawnLoc.X));
    }

    /// <summary>Places whatever waits above the jar; a fruit stays clear of both walls.</summary>
    public void SetAimLineAndCurentFruit(float x)
    {
        float room = Jar.HalfWidth - Fruit.RadiusOf(currentFriutIndex);
        SpawnLoc = new(Math.Clamp(x, -room, room), YSpawnPosition);
        if (Held is { } held) held.Position = SpawnLoc;
    }

    /// <summary>Fruit, knife or ball that waits above the jar.</summary>
    public SceneObject? Held => currentFruit?.Object ?? currentKnife?.Object ?? currentRainBall?.Object;

    void Drop()
    {
        if (currentFruit is { } fruit)
        {
            currentFruit = null;
            fruit.Object.MoveTo(Pile);
            Keep(fruit);
            fruit.Release();
            fruit.MyRigidbody2D.Velocity = new(Released.Count % 2 == 0 ? Stray : -Stray, 0);
        }
        else if (!DropBooster()) return;
        lastSpawnTime = (float)Time.Now;
        audioCaller.PlayPop();
    }

    // ------------------------------------------------------------------ fruits come and go

    public void SpawnFruit(Vector2 at)
    {
        (currentFriutIndex, NextFuitIndex) = (NextFuitIndex, Draw());
        Hold(currentFriutIndex, at);
    }

    void Hold(FruitType kind, Vector2 at)
    {
        currentFruit = Make(kind, at, Object);
        currentFruit.Initialize(fruitInitialGravity);
        lastSpawnTime = (float)Time.Now;
        SetAimLineAndCurentFruit(SpawnLoc.X);
        if (kind == FruitType.WaterMelon) audioCaller.PlayWatermelon();
    }

    Fruit Make(FruitType kind, Vector2 at, SceneObject parent) => parent.Add($"{kind}", at).Add(new Fruit { MyType = kind, MyGM = this });

    /// <summary>One that comes into being among the others, wholly inside the jar.</summary>
    public Fruit MakeInJar(FruitType kind, Vector2 at)
    {
        var made = Make(kind, Jar.Inside(at, Fruit.RadiusOf(kind)), Pile);
        Keep(made);
        made.Swell();
        made.Release();
        return made;
    }

    void Keep(Fruit fruit)
    {
        Released.Add(fruit);
        if (fruit.MyType > Largest) Largest = fruit.MyType;
    }

    public void Remove(Fruit fruit)
    {
        Released.Remove(fruit);
        fruit.Object.Destroy();
    }

    // ------------------------------------------------------------------ merging

    public void MergeFruit(Fruit f1, Fruit f2)
    {
        if (!f1.Alive || !f2.Alive || Round.Ended) return;
        (f1.bActive, f2.bActive) = (false, false);
        var (kind, middle, hue) = (f1.MyType, (f1.Object.Position + f2.Object.Position) / 2, ObjectDataSO.GetFruitData(f1.MyType).color);
        foreach (var old in new[] { f1, f2 }) SlideAway(old, middle);
        Remove(f1);
        Remove(f2);
        bool goesOn = Time.Now - mergedAt < ChainGap;
        mergedAt = Time.Now;
        int points = SumNumbers(kind == FruitType.WaterMelon ? WatermelonPair : (int)kind + 1);
        chained = goesOn ? chained + points : points;
        if (kind == FruitType.WaterMelon)
        {
            SetScore(WatermelonPair);
            SparkEffect(middle, kind);
            Pile.Burst(middle, hue, 24, 1100, 34, 400);
            audioCaller.PlayWatermelon();
            compliment.CallCompliment(goesOn: goesOn);
            poolManager.ShowGain(middle, kind, chained, goesOn);
            Scene.Camera.Shake(16);
            return;
        }
        var next = kind + 1;
        audioCaller.PlayMerge(next);
        SetScore((int)next);
        var made = MakeInJar(next, middle);
        made.Look.Grow(MergeGrows, after: SlideTogether);
        made.Look.Laugh();
        SparkEffect(middle, next);
        if (next >= Counted || goesOn) poolManager.ShowGain(middle, next, chained, goesOn);
        Pile.Burst(middle, hue, 6, 420 + 26 * (int)next, 22, 400);
        Pile.Burst(middle, ObjectDataSO.GetFruitData(next).color, 5, 420 + 26 * (int)next, 22, 400);
        foreach (var f in Released) if (f != made && Vector2.Distance(f.Object.Position, middle) < Notices) f.Look.Stare(middle);
        if (next >= Heavy) Scene.Camera.Shake(2 + 2 * (next - Heavy), .22f);
        if (next == FruitType.WaterMelon) { audioCaller.PlayWatermelon(); Scene.Confetti(70); }
        compliment.CallCompliment(MathF.Min(1, Whisper + (1 - Whisper) * (int)next / (int)Praised), goesOn);
        CheckForBigFruit(made);
    }

    /// <summary>What is left of a merged one for the eye: it slides into the middle.</summary>
    void SlideAway(Fruit old, Vector2 to) => Pile.Add("merging", old.Object.Position, o =>
    {
        (o.Turn, o.Order) = (old.Object.Turn, -1);
        o.ShowTurning(ObjectDataSO.GetFruitData(old.MyType).sprite);
        o.MoveTo(to, SlideTogether).Then(o.Destroy);
    });

    public void SetScore(int n)
    {
        Round.Score += SumNumbers(n);
        Bar.Title = Round.Score.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);
    }

    /// <summary>1 + 2 + ... + n.</summary>
    public static int SumNumbers(int n) => n * (n + 1) / 2;

    /// <summary>A star of light, as large as what has been made.</summary>
    public void SparkEffect(Vector2 at, FruitType kind) => poolManager.starExplosionPool.Spawn(at, new(Fruit.RadiusOf(kind) * 1.75f));

    public void Landed(Fruit fruit, float force) => audioCaller.PlayLanding(fruit.MyType, force);

    // ------------------------------------------------------------------ the big fruit that may come again

    public void CheckForBigFruit(Fruit made)
    {
        if (made.MyType >= Gift && chance.Next(10) <= 2) Call(() => OfferBigFruit(made.MyType), .7f);
    }

    void OfferBigFruit(FruitType kind)
    {
        if (Ended || Time.IsHeld || HoldsBooster || Time.Now - offeredAt < GiftsApart) return;
        // nobody is interrupted while he aims
        if (clicked) { Call(() => OfferBigFruit(kind), .3f); return; }
        offeredAt = Time.Now;
        CustomFruitPopup.SetFruitStart(this, kind);
    }

    public void CustomFruitSpawn(FruitType kind)
    {
        currentFruit?.Object.Destroy();
        currentFriutIndex = kind;
        Hold(kind, SpawnLoc);
    }

    // ------------------------------------------------------------------ the end

    /// <summary>A fruit rests above the line. The offer to go on shows; taking it away again ends the round.</summary>
    public void ContinuePanel(bool show)
    {
        if (show)
        {
            if (Ended || Time.IsHeld) return;
            clicked = false;
            Session.Play(Sounds.Wrong);
            LastChance.Show(Scene, "Jar full!", "Make room and go on?", "Make room", "Revive", ContinuePressed, () => ContinuePanel(false));
            return;
        }
        IsGameOver = true;
        foreach (var f in Released) f.GameOver();
        deadZone.Object.SetActive(false);
        Call(ShowLosePanel, .1f);
    }

    /// <summary>Paid for: the upper fruits go, the round goes on.</summary>
    public void ContinuePressed() => warning.DestroyAllFruits();

    public void ShowLosePanel()
    {
        if (!Round.End(link: ("Looks", () => Session.Load(FruitScene.Opening)), prize: JarArt.Prize(Static.theme, Largest))) return;
        Session.Progress.Set("CandyHighScore", Round.Best);
    }

    public void ReplayLevelBtn() { EventsManager.CountRetry(); Session.Reload(); }
    public void ShowSettingsPanel() => SettingsManager.Show(this);
    public void FruitInfoPressed() => FruitInfo.Show(Scene);

    // no button leads to these two: what they store is read by nobody, and the panel has the switches that are heard
    public void SoundButton() => Toggle("CanPlaySounds");
    public void MusicButton() => Toggle("CanPlayMusic");
    void Toggle(string key) => Session.Progress.Set(key, Session.Progress.GetInt(key, 1) == 0 ? 1 : 0);
}

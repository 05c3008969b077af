using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.Knives;

/// <summary>What stands round the wall: stage and coins, lamps up to the next boss, the rack of blades, and the panels of an end.</summary>
public sealed class KnifeUIManager : Component
{
    const float FadeIn = .3f, FadeAfter = .55f, FadeOut = .35f, BossAfter = .5f, EndAfter = .5f;
    const float BossShown = 2, FlashTime = .07f, AsideTime = 3;
    const float LampX = 432, LampStep = 70, LampY = 207;
    static readonly SKRect Rack = new(76, 1748, 1004, 1872), Inside = new(58, 208, 1022, 1844);

    readonly List<SceneObject> icons = [];
    SceneObject gameplayPanel = null!, flash = null!;
    PointingHand? lesson;
    SceneObject? announced;
    float announces;

    public required KnifeGameManager Game { get; set; }
    public int Level { get; set; }
    /// <summary>The stage at which the run ended.</summary>
    public int Reached { get; set; }
    /// <summary>No blade is thrown while the boss says his name.</summary>
    public bool AnnouncesBoss => announces > 0;
    static KnifeStateManager Counter => KnifeStateManager.Instance;

    protected override void OnCreated()
    {
        Game.GameStateChanged += OnState;
        Lamps();
        BuildRack();
        flash = Cover("flash", SKColors.White, 90);
        var wall = DiscArt.HueOf(Counter.CurrentState);
        gameplayPanel = Cover("fade", Pal.Mix(wall.Lip, wall.Shadow, .5f), 40);
        gameplayPanel.Alpha = 1;
        gameplayPanel.FadeTo(0, FadeIn);
    }

    /// <summary>Over the wall alone: frame, rack and buttons stay as they are.</summary>
    SceneObject Cover(string name, SKColor colour, int layer) => Object.Add(name, o =>
    {
        (o.Layer, o.Alpha) = (layer - 50, 0);
        o.Show(new($"knife {name} {colour}", Inside, c => { using var p = Round(Inside, 44); Fill(c, p, colour); }) { Margin = 2, Shrink = 4 });
    });

    // ------------------------------------------------------------------ lamps and rack

    /// <summary>Three stages, then a boss.</summary>
    void Lamps()
    {
        bool boss = Game.IsBossState;
        // what has been passed since the last boss; the first one has one stage less before him
        int stage = Counter.CurrentState, lit = boss ? 3 : stage - Math.Max(1, stage / StageTable.BossesApart * StageTable.BossesApart);
        Object.Add("lamps", o => o.Show(new($"lamps {lit} {boss}", Box(540, 208, 330, 90), c =>
        {
            using (var bar = Block(540, 208, 330, 80, 40)) Toy(c, bar, Pal.Cream, 10);
            for (int i = 0; i < 3; i++)
            {
                using var lamp = Circle(LampX + i * LampStep, LampY, 22);
                if (i < lit) Toy(c, lamp, Pal.Fern, 5, 0, false); else Well(c, lamp, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Body, .3f), 6);
            }
            float x = LampX + 3 * LampStep;
            using var crown = Poly(5, (x - 32, 186), (x - 12, 200), (x, 176), (x + 12, 200), (x + 32, 186), (x + 24, 230), (x - 24, 230));
            if (boss) Toy(c, crown, Pal.Honey, 6, 0, false); else Well(c, crown, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Body, .5f), 5);
        })));
    }

    void BuildRack()
    {
        int count = Game.Stage.Plan.Knives;
        float step = (Rack.Width - 80) / count, first = Rack.Left + 40 + step / 2;
        Object.Add("rack", rack =>
        {
            rack.Show(new($"blade rack {count}", Rack, c =>
            {
                using (var board = Round(Rack, 44)) Wood(c, board, 15);
                for (int i = 0; i < count; i++)
                {
                    float x = first + i * step;
                    using var seat = Turned(Block(x, 1812, 46, 96, 23), 20, x, 1812);
                    Well(c, seat, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .5f), 6);
                }
            }));
            var skin = BladeArt.Skins[KnifeCharacterManager.SelectedIndex];
            for (int i = 0; i < count; i++)
            {
                var icon = rack.Add("blade", first + i * step, 1812, o => (o.Order, o.Turn) = (1, 20));
                icon.Show(new($"rack {skin.Name}", Box(0, 0, 46, 112), c => { c.Translate(0, -55); c.Scale(.32f); skin.Paint(c); }) { Margin = 8 });
                icons.Add(icon);
            }
        });
    }

    /// <summary>Used seats are empty, from the left.</summary>
    public void UpdateKnifesImg(int left)
    {
        for (int i = 0; i < icons.Count; i++)
        {
            bool full = i >= icons.Count - left;
            if (full == icons[i].Scale.X > .5f) continue;
            icons[i].ScaleTo(full ? 1 : .01f, .12f).Eased(full ? Eases.OutBack : Eases.InBack);
        }
    }

    // ------------------------------------------------------------------ the first throw

    /// <summary>A hand taps beside the blade until the first one flies.</summary>
    public void ShowLesson() => lesson = Object.PointAt(new(640, 1540));
    public void EndLesson() => lesson?.Leave();

    // ------------------------------------------------------------------ the course of a stage

    protected override void OnStep() => announces -= Time.Delta;

    void OnState(KnifeGameState state)
    {
        if (state == KnifeGameState.Playing && Game.Stage.Plan.Boss is { } boss && !Game.IsRevived) Announce(boss.BossName);
        if (state == KnifeGameState.FinishState) Finish();
        if (state == KnifeGameState.GameOver) End();
    }

    void Announce(string name)
    {
        announces = BossShown;
        Session.Play(KnifeSounds.Boss);
        var plaque = announced = Object.Add("boss name", 540, 1300, o => o.Order = 60);
        plaque.Show(new($"boss name {name}", Box(0, 0, 820, 190), c => Plaque(c, name.ToUpperInvariant(), 0, 0, 800, Pal.Cherry, MathF.Min(92, 680 / TitleWidth(name.ToUpperInvariant(), 1)))));
        plaque.Scale = new(.01f);
        plaque.ScaleTo(1, .3f).Eased(Eases.OutBack);
        plaque.ScaleTo(.01f, .2f).Eased(Eases.InBack).After(BossShown - .2f).Then(plaque.Destroy);
    }

    public void EndAnnouncement()
    {
        announces = 0;
        if (announced.OrGone() is not { } plaque) return;
        plaque.KillTweens();
        plaque.ScaleTo(.01f, .12f).Eased(Eases.InBack).Then(plaque.Destroy);
        Session.Play(Sounds.Tap);
    }

    void Finish()
    {
        float wait = FadeAfter;
        if (Game.IsBossState)
        {
            wait += BossAfter;
            Call(() => { Object.Praise("Boss beaten!", 540, 800, Pal.Honey, 100); Scene.Confetti(60); }, .15f);
        }
        gameplayPanel.FadeTo(1, FadeOut).After(wait).Then(() => AdCaller.AfterLevel(KnifeScene.ReportName, Session.Reload));
    }

    /// <summary>A blade has just fitted in.</summary>
    public void Relief()
    {
        // beside the way of the next one
        Object.Praise("Phew!", 820, 1400, Pal.Sky, 96);
        Session.Play(KnifeSounds.Relief);
    }

    /// <summary>The blink of a bounce.</summary>
    public void Flash()
    {
        flash.Alpha = .85f;
        flash.FadeTo(0, FlashTime * 2).Eased(Eases.InQuad);
    }

    public void OfferRevive() => LastChance.Show(Scene, "Clang!", "One more blade?", "Go on", "Revive", Game.SetContinueGame, Game.GameOver, seconds: 3, again: false);

    void End()
    {
        bool record = Counter.IsRecord;
        LevelReport.Ended(KnifeScene.ReportName, Level, LevelStatus.Win);
        // not all is lost: a beaten boss stays beaten
        string note = Counter.NextState > 1 ? $"Again from stage {Counter.NextState}" : "";
        this.ShowEnd(EndAfter, null, null, () => LosePanel.Show(Scene, "Stage reached", note, Again, score: new(Reached, Counter.HighestState, record),
            link: (KnifeCharacterManager.CanBuy ? "New blade!" : "Blades", () => Session.Load(KnifeScene.Shop))));
        EventsManager.SendGameFinished(GameStatus.Win);
        UserInactivityChecker.instance.isAdTimerAvailable = false;
    }

    /// <summary>The panel of the end steps aside for a while.</summary>
    public void DisableGameOverUI()
    {
        if (Scene.Stage.Child("lose panel") is not { ActiveSelf: true } panel) return;
        panel.SetActive(false);
        Object.Rest(AsideTime).Unscaled().Then(() => panel.SetActive(true));
    }

    /// <summary>Loads the stage anew at once.</summary>
    public void RestartLevel() => Session.Reload();

    /// <summary>The same stage once more, or a new run behind a lost blade.</summary>
    public void Again()
    {
        EventsManager.CountRetry();
        Session.Reload();
    }
}

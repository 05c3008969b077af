using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.Pins;

/// <summary>
/// The jar and what comes of it: coloured balls fill its key, a full key opens the door, a grey ball or a bomb loses the level.
/// The contact that decides is final, whatever is seen later.
/// </summary>
public sealed class LevelManager : Component, ISensing
{
    /// <summary>The jar stands so much higher while it is empty.</summary>
    const float Sink = 20;
    /// <summary>From the full jar to the panel, and from a loss to its panel.</summary>
    const float ToPanel = 1.8f, LossSeen = 1.6f;
    /// <summary>What is slower lies still: world units a second.</summary>
    const float Calm = .2f;
    /// <summary>The pins of the solution are gone, the jar isn't full, and all has lain still for so long: nothing more will come.</summary>
    const float NothingComes = 1.5f;
    /// <summary>World units around a fingertip.</summary>
    const float Poked = .8f;

    public required LevelRun Play;
    public readonly List<PinController> pins = [];
    public readonly List<Ball> balls = [];
    /// <summary>Balls and bombs.</summary>
    public readonly List<Body> Loose = [];
    public HintManagerPinPull hintManager = null!;
    public JarView Jar = null!;
    public DoorView Door = null!;

    public int ballCount { get; private set; }
    public int ballGot { get; private set; }
    /// <summary>True once the key is on its way: from now on no pin moves.</summary>
    public bool isControllerOn { get; private set; }
    public int Coloured;
    double rattled;
    /// <summary>For so many seconds nothing has moved: no ball, no bomb, no pin.</summary>
    public float Still { get; private set; }
    /// <summary>The level can't be won any more, and isn't lost either: only retry helps.</summary>
    public bool IsStuck { get; private set; }

    protected override void OnStart() => ballCount = balls.Count;

    protected override void OnStep()
    {
        Still = pins.Exists(p => p.Slides) || Loose.Exists(Moves) ? 0 : Still + Time.Delta;
        if (Still > NothingComes && hintManager.IsSpent) Stuck();
    }

    /// <summary>A bomb that has woken up is about to.</summary>
    static bool Moves(Body b) => b is { Alive: true, On: true } && (b.Velocity.LengthSquared() > Calm * Calm || b.Get<Bomb>() is { IsBlown: true });

    void Stuck()
    {
        if (IsStuck || Play.Ended) return;
        IsStuck = true;
        Door.Character.Feel = Feel.Sad;
    }

    public void Spill(Ball ball) { balls.Remove(ball); Session.Play(PinSounds.Gulp); Stuck(); }

    /// <summary>Wood on wood, quieter the more there are.</summary>
    public void Rattle(float speed)
    {
        if (speed < 2.5f || Time.Now - rattled < .05f) return;
        rattled = Time.Now;
        Session.Play(PinSounds.Rattle(Session.Looks.Next(3)));
    }

    /// <summary>Who pokes at balls and bombs sees and hears that they are soft and asleep; nothing rolls by it.</summary>
    public void Poke(Vector2 at)
    {
        var near = Loose.Where(b => b is { Alive: true, On: true } && Vector2.Distance(b.Object.Position, at) < Poked).ToArray();
        if (near.Length == 0) return;
        Session.Play(PinSounds.Poke);
        foreach (var b in near) b.Object.Squash(.3f * (1 - Vector2.Distance(b.Object.Position, at) / Poked), .26f);
    }

    public void SensorEnter(Collider own, Collider other)
    {
        if (other.Object.Get<Bomb>() is { } bomb) { bomb.OnBlast(); LevelFailed("Boom!", "A bomb fell into the jar"); return; }
        if (other.Object.Get<Ball>() is not { } ball) return;
        if (!ball.IsColored) { Spoil(ball); return; }
        Scene.World.Burst(ball.Object.Position, ball.Hue, 3, 260, 14);
        ball.Object.Destroy();
        Session.Play(PinSounds.Gold(ballGot));
        float full = Math.Clamp((float)++ballGot / ballCount, 0, 1);
        Jar.Show(full, Sink * full);
        if (ballGot < ballCount || Play.Ended) return;
        Won();
    }

    /// <summary>A grey ball crumbles over the key.</summary>
    void Spoil(Ball ball)
    {
        Scene.World.Burst(ball.Object.Position, Pal.Steel, 5, 260, 14);
        if (!Play.Ended)
        {
            Scene.World.Dust(ball.Object.Position, 1.6f, 6);
            Jar.Key.Shake(10, .3f);
            Session.Play(PinSounds.Gulp);
        }
        ball.Object.Destroy();
        LevelFailed("Too grey!", "Colour every ball first");
    }

    void Won()
    {
        if (!Play.Won(panelAfter: ToPanel, panel: ToiletSeatSelection.AfterWin(Play, Preferences.WinPoints))) return;
        isControllerOn = true;
        Session.Play(PinSounds.Full);
        Door.Open(Jar);
    }

    public void LevelFailed(string title, string note)
    {
        if (Play.Lost(title, note, panelAfter: LossSeen, second: SecondWay.Rewarded(Play, "Skip level", "Skip", Play.Skip))) Door.Character.Act = Act.Lose;
    }
}

/// <summary>Jar, scale and key; they sink a little with each ball.</summary>
public sealed class JarView : Component
{
    const float X = 352;
    SceneObject jar = null!, key = null!, gold = null!;
    Label label = null!;
    float full, shown, sunk, down;

    public SceneObject Key => key;

    protected override void OnCreated()
    {
        // drawn in stage units from the stage's corner
        Object.AddStaged(o =>
        {
            o.Add("foot").Show(new("pin scale", new(200, 1550, 510, 1680), PinArt.Scale), 1);
            label = o.Label("0%", X, 1623, 46, SKColors.White);
            label.Order = 2;
            jar = o.Add("jar", 0, -20);
            jar.Add("back").Show(new("pin jar", new(180, 1270, 526, 1600), PinArt.JarBack), 3);
            key = jar.Add("key", X, 1460, k =>
            {
                k.Show(new("pin key", Box(0, 0, 150, 230), c => PinArt.Key(c, false)), 5);
                gold = k.Add("gold", g => g.Paint(c =>
                {
                    float top = 88 - 210 * shown;
                    c.ClipRect(new(-90, top + 4 * MathF.Sin((float)Time.Now * 4), 90, 130));
                    Session.Pictures.Draw(c, golden, 0, 0);
                }, 6));
            });
            jar.Add("front").Show(new("pin jar front", new(180, 1270, 526, 1600), PinArt.JarFront), 20);
        });
    }

    static readonly Picture golden = new("pin key gold", Box(0, 0, 150, 230), c => PinArt.Key(c, true));

    public void Show(float share, float deep)
    {
        (full, down) = (share, deep);
        label.Text = $"{(int)(share * 100 + .001f)}%";
        label.Object.Punch(.08f, .12f);
    }

    protected override void OnStep()
    {
        shown += (full - shown) * MathF.Min(1, Time.Delta * 8);
        // it swings a little before it rests
        sunk += (down - sunk) * MathF.Min(1, Time.Delta * 12);
        jar.Y = -20 + sunk;
    }
}

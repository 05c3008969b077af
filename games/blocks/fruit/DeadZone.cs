using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>The line at the top of the jar. A fruit that comes to rest with its middle above the dashes ends the round.</summary>
public sealed class DeadZone : Component
{
    const float PaintedAt = 600, StandsAbove = .5f, Rests = .1f, For = .5f;
    const float Trembles = 9;
    /// <summary>On and off, twice a second.</summary>
    const float Blink = .25f;

    public static readonly float Dashes = Jar.Height(PaintedAt), Height = Dashes + StandsAbove;

    readonly Dictionary<Fruit, float> resting = [];
    SceneObject line = null!;
    float shownFor;

    public required GameManager MyGM { get; set; }

    protected override void OnCreated()
    {
        line = Object.Add("line", Camera.StageWidth / 2, PaintedAt);
        line.Show(new("fruit line", Box(0, 0, 930, 30), c =>
        {
            for (int i = 0; i < 14; i++)
            {
                using var dash = Block(-442 + i * 68, 0, 44, 14, 7);
                Fill(c, dash, Pal.Cherry.Shadow.A(.3f), 6, 4);
                Fill(c, dash, Pal.Cherry.Body);
            }
        }));
        line.SetActive(false);
    }

    protected override void OnStep()
    {
        if (Time.Delta == 0) return;
        foreach (var gone in resting.Keys.Where(f => !f.Alive).ToArray()) resting.Remove(gone);
        foreach (var fruit in MyGM.Released)
        {
            bool over = fruit.IsSettled && fruit.Speed < Rests && fruit.Object.Y > Height - StandsAbove;
            if (!over) { resting.Remove(fruit); continue; }
            float time = resting[fruit] = resting.GetValueOrDefault(fruit) + Time.Delta;
            // everybody sees which one it is
            fruit.Look.Lag = new(Trembles * MathF.Sin(time * 60), 0);
            if (time < For) continue;
            Log.Info("Game over");
            resting.Clear();
            MyGM.ContinuePanel(true);
            return;
        }
    }

    /// <summary>Asked each step; it blinks as long as the answer is yes.</summary>
    public void ActiveSprite(bool on)
    {
        if (!on) { shownFor = 0; line.SetActive(false); return; }
        bool lit = (int)(shownFor / Blink) % 2 == 0;
        shownFor += Time.Delta;
        if (lit && !line.ActiveSelf) MyGM.audioCaller.PlayTick();
        line.SetActive(lit);
    }
}

/// <summary>A little below the line: while a fruit reaches into it the line shows, and a paid continue clears it.</summary>
public sealed class Warning : Component
{
    const float Below = 1;
    static readonly float low = DeadZone.Height - Below;

    public required GameManager MyGM { get; set; }

    static bool Touches(Fruit f) => f.Object.Y + f.raduis > low;

    /// <summary>Fruits that are new in the jar only pass by.</summary>
    public bool Frightens(Fruit f) => f.IsSettled && Touches(f);

    protected override void OnStep()
    {
        bool any = false;
        foreach (var f in MyGM.Released) if (Frightens(f)) { any = true; break; }
        MyGM.deadZone.ActiveSprite(any && !MyGM.IsGameOver);
    }

    public void DestroyAllFruits()
    {
        foreach (var f in MyGM.Released.Where(Touches).ToArray())
        {
            MyGM.SparkEffect(f.Object.Position, f.MyType);
            MyGM.Pile.Burst(f.Object.Position, ObjectDataSO.GetFruitData(f.MyType).color, 10, 700, 26, 400);
            MyGM.Remove(f);
        }
        MyGM.audioCaller.PlayFirework();
    }
}

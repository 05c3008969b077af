namespace Tessarine.Games.Blocks.Fruits;

/// <summary>On the table's front all kinds lie asleep; each wakes when the jar has held one in this round.</summary>
public sealed class KindRow : Component
{
    /// <summary>Those that are dropped from the start are awake.</summary>
    const int Awake = 5;
    const float WakeTime = .4f;
    int woken;

    public required GameManager MyGM { get; set; }

    protected override void OnStep()
    {
        for (; woken <= Math.Max(Awake - 1, (int)MyGM.Largest); woken++)
        {
            var (kind, theme, (x, y, r)) = ((FruitType)woken, Static.theme, JarArt.RowPlace(woken));
            Object.Add("awake", x, y, o =>
            {
                o.Show(new($"fruit row {theme} {kind}", Kit.Box(0, 0, 4 * r, 4 * r), c => ObjectDataSO.Draw(c, theme, kind, 0, 0, r, Mood.Happy)));
                if (woken < Awake) return;
                o.Scale = new(.4f);
                o.ScaleTo(1, WakeTime).Eased(Eases.OutBack);
                Object.Cheer(o.Position, ObjectDataSO.GetFruitData(kind).color, 10);
            });
        }
    }
}

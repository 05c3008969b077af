namespace Tessarine.Games.Sorting.Screws;

public enum TypeCombo { x1 = 1, x2, x3, x4, x5, x6, x7, x8, x9, x10, x11, x12, x13, x14, x15, x16, x17, x18, x19 }

/// <param name="score">The multiplier it shows.</param>
/// <param name="timeSpace">Seconds until it is over.</param>
public sealed record ComboData(TypeCombo typeCombo, int score, float timeSpace);

/// <summary>Counts steps that come quickly after one another: each climbs a ladder and fills the bar again; when the bar has drained, the combo is over.</summary>
public sealed class ComboSystem : Component
{
    const float Swell = 1.3f, SwellTime = .25f;
    Tween? draining;
    Vector2? labelSize;

    /// <summary>The ladder, its lowest step first.</summary>
    public List<ComboData> comboData { get; } = [];
    public List<ComboData> lsCurrentComboData { get; } = [];
    public FillImage progess = null!;
    public Label tvCombo = null!;
    public ComboData? CurrentCombo => lsCurrentComboData.LastOrDefault();

    public void SetCombo()
    {
        if (comboData.Find(c => !lsCurrentComboData.Contains(c)) is { } next) lsCurrentComboData.Add(next);
        if (CurrentCombo is { } now) SetProgessBar(now);
    }

    public void SetProgessBar(ComboData combo)
    {
        if (combo.typeCombo == TypeCombo.x1) tvCombo.Text = "";
        else
        {
            tvCombo.Text = $"Combo x{combo.score}";
            var label = tvCombo.Object;
            var size = labelSize ??= label.Scale;
            label.KillTweens();
            label.Scale = size;
            label.ScaleTo(size * Swell, SwellTime).Then(() => label.ScaleTo(size, SwellTime));
        }
        draining?.Stop();
        draining = Object.Change(combo.timeSpace, t => progess.Amount = 1 - t).Eased(Eases.Linear).Then(() =>
        {
            tvCombo.Text = "";
            lsCurrentComboData.Clear();
        });
        progess.Amount = 1;
    }
}

using System.Numerics;

namespace Tessarine.Games.Sorting.Screws;

public enum TypeCombo { x1 = 1, x2, x3, x4, x5, x6, x7, x8, x9, x10, x11, x12, x13, x14, x15, x16, x17, x18, x19 }

/// <param name="score">The multiplier it shows.</param>
/// <param name="timeSpace">Seconds until it is over.</param>
public sealed record ComboData(TypeCombo typeCombo, int score, float timeSpace);

/// <summary>Counts steps that come quickly after one another: each climbs a ladder and fills the bar again; when the bar has drained, the combo is over.</summary>
public sealed class ComboSystem : Component
{
    const float Swell = 1.3f, SwellTime = .25f;
    const float BarWidth = 420, BarHeight = 46, LabelSize = 72, AboveBar = 62;
    /// <summary>Seconds for the next step: fewer from step to step, down to the least.</summary>
    const float FirstWindow = 6, Hastier = .25f, LeastWindow = 2.5f;
    Tween? draining;
    Vector2? labelSize;

    /// <summary>The ladder, its lowest step first.</summary>
    public List<ComboData> comboData { get; } = [];
    public List<ComboData> lsCurrentComboData { get; } = [];
    public FillImage progess = null!;
    public Label tvCombo = null!;
    public ComboData? CurrentCombo => lsCurrentComboData.LastOrDefault();

    /// <summary>With its whole ladder; label and bar are empty until the first step.</summary>
    public static ComboSystem Add(SceneObject parent, float x, float y) => parent.Add("combo", x, y).Add<ComboSystem>(c =>
    {
        var area = Kit.Box(0, 0, BarWidth, BarHeight);
        c.progess = c.Object.Add<FillImage>(f => (f.Amount, f.Picture) = (0, new("combo bar", area, canvas => Kit.Progress(canvas, area, 1, Pal.Honey))));
        c.tvCombo = c.Object.Title("", 0, -AboveBar, LabelSize);
        c.comboData.AddRange(Enum.GetValues<TypeCombo>().Select(t => new ComboData(t, (int)t, MathF.Max(LeastWindow, FirstWindow - Hastier * (int)t))));
    });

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

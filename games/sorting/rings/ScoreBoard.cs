namespace Tessarine.Games.Sorting.Rings;

/// <summary>What stands above the board: the running combo, the score, the best one ever, and the way to the next level.</summary>
public sealed class ScoreBoard : Component
{
    const float CountTime = .4f;
    static readonly SKRect Bar = new(92, 314, 988, 374);
    /// <summary>Share of the level bar that lies beneath the plate at each end.</summary>
    const float Hidden = .062f;

    Label txtScore = null!, txtBestScore = null!, txtCombo = null!;
    ProgressBar level_Slider = null!;
    int combo;

    protected override void OnCreated()
    {
        txtCombo = Object.Title("", 110, 236, 84, name: "combo");
        txtCombo.Colour = Pal.Honey.Light;
        txtScore = Object.Title("0", 540, 232, 96, name: "score");
        txtBestScore = Object.Title("", 1036, 240, 48, align: 1, name: "best score");
    }

    public void ShowLevel(int level) => level_Slider = LevelBar(Object, Bar, level, 0);

    /// <summary>A bar between the plates of a level and the next one.</summary>
    public static ProgressBar LevelBar(SceneObject parent, SKRect area, int level, float value)
    {
        var bar = parent.Add("level bar").Add<ProgressBar>(b => (b.Area, b.Value) = (area, value));
        Plate(parent, area.Left + 4, area.MidY, level, Pal.Fern);
        Plate(parent, area.Right - 4, area.MidY, level + 1, Pal.Grape);
        return bar;
    }

    static void Plate(SceneObject parent, float x, float y, int level, Hue hue) => parent.Add("level", x, y, o => o.Show(new($"rings level {level} {hue.Name}", Kit.Box(0, 0, 150, 150), c =>
    {
        using var p = Kit.Block(0, 0, 104, 96, 36);
        Kit.Toy(c, p, hue, 10);
        string text = Number(level);
        Kit.Title(c, text, 0, 2, MathF.Min(52, 80 / Kit.TitleWidth(text, 1)), SKColors.White, SKColors.White, Kit.Deep(hue), rim: .2f, lip: .05f);
    }), 1));

    public static string Number(int level) => level.ToString("00");

    /// <summary>The score counts up once the rings have landed; the bar runs on its own.</summary>
    public void ShowPoints(int before, int points)
    {
        txtScore.Object.Change(CountTime, t => txtScore.Text = $"{before + (int)MathF.Round(points * t)}").After(DotController.Drop);
        txtScore.Object.Punch(.15f, .25f).After(DotController.Drop);
        Progress = 100f * (before + points) / Round.PointsToWin;
    }

    /// <summary>The level bar, 0 to 100.</summary>
    public float Progress { get; set { field = Math.Clamp(value, 0, 100); level_Slider.Value = Hidden + (1 - 2 * Hidden) * field / 100; } }

    public void ShowBest(int score) => txtBestScore.Text = score > 0 ? $"Best {score}" : "";

    /// <summary>Stays as long as the next clearing would raise it.</summary>
    public void ShowCombo(int now)
    {
        if (now == combo) return;
        combo = now;
        txtCombo.Text = combo > 1 ? $"x{combo}" : "";
        txtCombo.Object.Punch(.3f, .25f);
    }
}

/*
 * Describes the glass-filling game in a GameRecord and paints its card. Its scenes are the splash
 * screen, the level list and one scene for each level, named "1" up to GlassLevels.Count. The
 * record's functions find the LevelRun or LineCreator in the session they are given, and cope when
 * there is none.
 */
namespace Tessarine.Games.Drawing.Glass;

/// <summary>Glass filling: draw one line that leads the water into the glass. Each level is a scene named by its number.</summary>
public static class GlassGame
{
    public static GameRecord Record => new()
    {
        Name = GameName.FillTheBottle,
        Title = "Fill It Up",
        Type = GameType.Puzzle,
        EventName = "FillTheBottle",
        Scenes = [(BrimwellSplashLoading.SceneName, BrimwellSplashLoading.Build), (LevelSelect.SceneName, LevelSelect.Build),
            .. Enumerable.Range(1, GlassLevels.Count).Select(n => ($"{n}", (Action<Scene>)(s => GlassScene.Build(s, n))))],
        Picture = Card,
        Ground = Pal.Guava,
        Proves = () => new(GlassLevels.Count, (_, n) => $"{n}", (_, n) => GlassLevels.Get(n).Solution, session => session.Find<LevelRun>()?.Outcome),
        IsDragging = session => session.Find<LineCreator>() is { is_drawing: true },
    };

    /// <summary>The amazed glass, half full, under a running tap.</summary>
    static void Card(SKCanvas c)
    {
        GamePicture.Floor(c, Pal.Guava, 66);
        c.Save();
        c.Translate(10, 78);
        // From here on the numbers are the glass's own, drawn at .3 of their size.
        c.Scale(.3f);
        GlassArt.Far.Paint(c);
        using (var water = Kit.Svg("M-168 -236 Q-90 -262 0 -236 T168 -236 L146 -60 Q140 -26 96 -26 L-96 -26 Q-140 -26 -146 -60 Z")) Kit.Toy(c, water, Pal.Sky, 8, 0, false);
        using (var stream = Kit.Block(0, -340, 60, 260, 26)) Kit.Toy(c, stream, Pal.Sky, 2, 0, false);
        // The white foam bubbles sit on the water's wavy top edge, so they have to come after
        // water and stream, and before the face and the near wall.
        foreach (var (x, r) in new[] { (-130, 26f), (-86, 34f), (-38, 26f), (10, 36f), (60, 28f), (106, 34f), (142, 22f) }) { using var f = Kit.Circle(x, -238, r); Kit.Fill(c, f, SKColors.White); }
        c.Save();
        c.Translate(0, -130);
        GlassArt.Face(GlassFace.Amazed).Paint(c);
        c.Restore();
        GlassArt.Near.Paint(c);
        c.Translate(0, -462);
        TapArt.Pipe(620, false).Paint(c);
        c.Restore();
    }
}

using Tessarine.Games.Drawing.OneStroke;

namespace Tessarine.Levels;

/// <summary>Which figures of One Stroke a rule of thumb wins, once it is known where to begin.</summary>
static class FigureRules
{
    [Makes("onestroke-rules")]
    public static string Run(Wanted wanted)
    {
        Tricks tricks = new("onestroke-rules", FigureCheck.Begun + 1, [.. FigurePlayers.All.Select(p => (p.Name, (int?)FigurePlayers.Most))]);
        for (int i = FigureCheck.Begun; i < FigureText.All.Count; i++) tricks.Add(i + 1, [.. FigurePlayers.All.Select(p => p.Wins(FigureText.All[i]))]);
        tricks.Save(wanted, "drawing/onestroke");
        return $"{FigurePlayers.All.Count} rules of thumb";
    }
}

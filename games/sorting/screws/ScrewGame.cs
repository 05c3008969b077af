using Tessarine.Services;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>The screw colour-sort: each level is one load of its scene.</summary>
public static class ScrewGame
{
    public static GameRecord Record => new()
    {
        Name = GameName.NutGame,
        Title = "Nut Sort",
        Type = GameType.Puzzle,
        EventName = "ScrewColorPuzzle",
        Scenes = [(ScrewScene.Name, ScrewScene.Build)],
        Picture = Picture,
        Ground = Pal.Lagoon,
    };

    /// <summary>Two posts, and the nut that completes one of them.</summary>
    static void Picture(SKCanvas c)
    {
        GamePicture.Floor(c, Pal.Lagoon, 62);
        const float size = .5f;
        (float X, int[] Nuts)[] posts = [(-52, [1, 1]), (52, [0, 2])];
        foreach (var (x, nuts) in posts)
        {
            c.Save();
            c.Translate(x, 72);
            c.Scale(size);
            PostArt.Foot.Paint(c);
            PostArt.Rod(2, 0).Paint(c);
            for (int i = 0; i < nuts.Length; i++)
            {
                c.Save();
                c.Translate(0, -5 - i * NutArt.Step - NutArt.Height / 2);
                NutArt.Resting(nuts[i], false).Paint(c);
                c.Restore();
            }
            c.Restore();
        }
    }
}

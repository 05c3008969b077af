using Tessarine.Services;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>The screw colour-sort: each level is one load of its scene.</summary>
public static class ScrewGame
{
    public static GameRecord Record => new()
    {
        Name = GameName.NutGame,
        Title = "Screw Sort",
        Type = GameType.Puzzle,
        EventName = "ScrewColorPuzzle",
        Scenes =
        [
            (ScrewScene.Name, ScrewScene.Build), (HomeScreen.Name, HomeScreen.Build),
            (StartLoading.Name, StartLoading.Build), (SceneName.GAME_PLAY, TileBarScene.Build),
        ],
        Picture = Card,
        Ground = Pal.Honey,
    };

    /// <summary>A nut flies to the post of its colour.</summary>
    static void Card(SKCanvas c)
    {
        const float size = .52f, postX = -42, postY = 76;
        const int sky = 2, cherry = 0;
        GamePicture.Floor(c, Pal.Honey, 60);
        c.Save();
        c.Translate(postX, postY);
        c.Scale(size);
        PostArt.Foot.Paint(c);
        float top = 0;
        foreach (int colour in new[] { cherry, sky })
        {
            Nut(c, colour, 0, top - 5 - NutArt.Height / 2);
            top -= NutArt.Step;
        }
        c.ClipRect(new(-60, -400, 60, top + 10));
        PostArt.Rod(2, 0).Paint(c);
        c.Restore();

        c.Save();
        c.Translate(52, -34);
        c.RotateDegrees(12);
        c.Scale(size);
        SignArt.SpinLines.Paint(c);
        Nut(c, sky, 0, 0);
        c.Restore();
    }

    static void Nut(SKCanvas c, int colour, float x, float y)
    {
        c.Save();
        c.Translate(x, y);
        NutArt.Resting(colour, false).Paint(c);
        c.Restore();
    }
}

using Tessarine.Games.Emoji.Mixer;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.TicTacToe;

/// <summary>Board, places and faces.</summary>
static class TicTacArt
{
    public const float Pitch = 314, Cell = 288;
    public static readonly Vector2 Middle = new(540, 1356);

    /// <summary>Round the middle of the board.</summary>
    public static Vector2 Place(int i) => new((i % 3 - 1) * Pitch, (i / 3 - 1) * Pitch);

    public static Picture Board { get; } = new("faces board", Box(0, 0, 1012, 1012), c =>
    {
        using (var board = Block(0, 0, 1012, 1012, 96))
        {
            Shadow(c, board, 40, 50, Pal.Sky.Shadow.A(.5f));
            Wood(c, board, 26, 34);
        }
        for (int i = 0; i < 9; i++)
        {
            using var well = Block(Place(i).X, Place(i).Y, Cell, Cell, 66);
            Well(c, well, Pal.Cream.Body, 12);
        }
    });

    /// <summary>Behind the face whose turn it is.</summary>
    public static Picture Light { get; } = new("faces turn", Box(0, 0, 620, 620), c => { using var halo = Circle(0, 0, 210); Fill(c, halo, Pal.Honey.Light.A(.95f), 90); }) { Shrink = 4 };

    /// <summary>Beneath a big face; it stays where it is when the face leans over the board.</summary>
    public static Picture Ground { get; } = new("faces ground", Box(0, 0, 360, 70), c => { using var shade = Oval(0, 0, 150, 26); Fill(c, shade, Pal.Ink.Shadow.A(.35f), 24); });

    public static Picture Sweat { get; } = new("faces sweat", Box(0, 0, 50, 60), c =>
        Sketch.Paint(c, "sky M0 -46 C12 -20 34 2 34 20 C34 38 18 48 0 48 C-18 48 -34 38 -34 20 C-34 2 -12 -20 0 -46 Z; shine -12 16 6 10 20", 0, 0, .5f)) { Margin = 8 };

    /// <summary>A face of the mixer with its shadow; <paramref name="r"/> is half its height.</summary>
    public static Picture Face(string body, string mood, float r) => new($"faces {body} {mood} {r}", Box(0, 0, 2.1f * r, 2.3f * r), c =>
    {
        using (var shade = Oval(0, r * .96f, r * .8f, r * .14f)) Fill(c, shade, Pal.Ink.Shadow.A(.35f), r * .13f);
        Faces.Draw(c, Faces.BodyCalled(body), Faces.MoodCalled(mood), 0, 0, r);
    });

    public static readonly Coat[] WinLine = [new(Pal.Honey.Lip) { Down = .09f }, new(Pal.Honey.Body), new(Pal.Honey.Light, .42f)];
    public static readonly Coat[] LossLine = [new(Pal.Cherry.Lip) { Down = .09f }, new(Pal.Cherry.Body), new(Pal.Cherry.Light, .42f)];
}

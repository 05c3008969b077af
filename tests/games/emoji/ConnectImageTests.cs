/*
 * Checks the picture puzzle on a stage: pieces are dragged from the tray to their holes, and the
 * saved numbers are read afterwards. Open writes the saved state with the wanted level before the
 * scene starts, Drag moves one piece with one stroke, and Loose gives the pieces not yet placed.
 * Positions of pieces and holes are relative to ConnectImage.Middle, so the helpers add it to get
 * a place on the stage.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Emoji.Connect;

namespace Tessarine.Tests.Emoji;

public class ConnectImageTests
{
    static Stage Open(int level) => Stage.Open("EmojiPuzzle", "ConnectImage", s =>
    {
        s.Common.Set("AgePanelPuzzle", 1);
        s.Section("EmojiPuzzle").Set("ConnectImageLevel", level);
        s.Section("EmojiPuzzle").Set("IsConnectImageLevel", 1);
        s.Section("EmojiPuzzle").Set("MatchGameLevel", 4);
    });

    static Section Saved(Stage stage) => stage.Store.Section("EmojiPuzzle");

    static void Drag(Stage stage, ConnectImageDrag piece, Vector2 to)
    {
        // Starts at the piece's place in the tray, so the piece must lie there and not be on its
        // way. The run afterwards lets it settle before anything is checked.
        stage.Stroke([piece.initialPos + ConnectImage.Middle, to], .25f);
        stage.Run(.5f);
    }

    static Vector2 Hole(ConnectImageDrag piece) => ConnectImage.Middle + piece.targetImg.Position + new Vector2(0, 43);

    [Fact]
    public void EveryPictureCanBePutTogetherInAnyOrder()
    {
        Assert.Equal(Levels.Count, Levels.All.Count);
        for (int level = 0; level < Levels.Count; level++)
        {
            using var stage = Open(level);
            stage.Run(.5f);
            var game = stage.Find<ConnectImage>()!;
            int pieces = game.Level.coloredLayers.Count + game.Level.coloredLayers_2.Count;
            for (int n = 0; n < pieces; n++)
            {
                Assert.False(game.IsComplete);
                // Seven steps through a shrinking list mix the order the same way on each run:
                // with 5 pieces loose and n = 1 it is piece 2. The check before it ensures that a
                // piece is left, or the remainder would divide by zero.
                var piece = game.Loose.ElementAt(n * 7 % game.Loose.Count());
                Drag(stage, piece, Hole(piece));
            }
            // The last picture leads back to level 0, and the flag that Open set to 1 is cleared.
            Assert.Equal((true, 10, 1, (level + 1) % Levels.Count, 0),
                (game.IsComplete, Saved(stage).GetInt("coins"), Saved(stage).GetInt("MatchAndMiniGames"), Saved(stage).GetInt("ConnectImageLevel"), Saved(stage).GetInt("IsConnectImageLevel")));
            // each lies at its own depth
            var order = game.Level.coloredLayers.Concat(game.Level.coloredLayers_2).Select(l => stage.All<ConnectImageDrag>().Single(p => p.Layer == l).Object.Order).ToArray();
            // The array equals its own sorted copy only if the depths never fall from the first
            // layer to the last.
            Assert.Equal(order.Order(), order);
        }
    }

    [Fact]
    public void APieceBesideItsHoleGoesBackToTheTray()
    {
        using var stage = Open(3);
        stage.Run(.5f);
        var piece = stage.Find<ConnectImage>()!.Loose.First();
        // The piece passes over its hole and even rests there, but the finger lets go at (120,
        // 1300); only the place of the release counts.
        stage.Stroke([piece.initialPos + ConnectImage.Middle, Hole(piece), Hole(piece), new(120, 1300)], 2);
        stage.Run(.6f);
        Assert.Equal((piece.initialPos, true), (piece.Object.Position, piece.isDragable));
        Drag(stage, piece, Hole(piece));
        Assert.DoesNotContain(piece, stage.Find<ConnectImage>()!.Loose);
    }

    /// <summary>Nobody can tell one wheel from the other, so both fit in both places.</summary>
    [Fact]
    public void EitherPieceOfAPairFitsInEitherHole()
    {
        using var stage = Open(4);
        stage.Run(.5f);
        var game = stage.Find<ConnectImage>()!;
        var (back, front) = (game.Loose.Single(p => p.Layer.Name == "wheel back"), game.Loose.Single(p => p.Layer.Name == "wheel front"));
        Drag(stage, back, Hole(front));
        // The two pieces have exchanged their layers, so the hole asked for front below is the one
        // still empty.
        Assert.Equal(("wheel front", "wheel back"), (back.Layer.Name, front.Layer.Name));
        Assert.DoesNotContain(back, game.Loose);
        Drag(stage, front, Hole(front));
        Assert.DoesNotContain(front, game.Loose);
    }

    [Fact]
    public void ASkipPassesThePictureAndPaysNothing()
    {
        using var stage = Open(14);
        stage.Run(.2f);
        var game = stage.Find<ConnectImage>()!;
        game.SkipLevelFunc();
        // The second call must do nothing. Level 14 is the last, so one skip gives 0 and a counter
        // of 1; another would move both on.
        game.SkipLevelFunc();
        stage.Run(.2f);
        Assert.Equal(("MiniGameMatch", 0, 0, 1, 0),
            (stage.SceneName, Saved(stage).GetInt("ConnectImageLevel"), Saved(stage).GetInt("coins"), Saved(stage).GetInt("MatchAndMiniGames"), Saved(stage).GetInt("IsConnectImageLevel")));
    }
}

/*
 * Solves a level by touch: Solution drags each piece that the board needs from its tray cell to
 * its own place in the solution, and Rests tells whether gift and pieces are still enough for
 * that.
 */
using Tessarine.Games.Template;

namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>Every piece is dragged from its print to where it belongs; a gift that lies above the board is opened first.</summary>
static class HexagonProof
{
    public static Proof Of(LevelRules rules) => Proof.Of(GameName.HexaPuzzle, HexagonScene.SceneName, rules, Solution) with { Rests = Rests };

    /// <summary>
    /// With no controller in the session the pattern fails, and the answer is false.
    /// </summary>
    static bool Rests(Session session) => session.Find<MainController>() is { AwaitsGift: false } game && game.Board.pieces.All(p => p.status != Piece.Status.OnTween);

    static Solution Solution(Session session, int level)
    {
        var game = session.Find<MainController>()!;
        var layout = game.Comb.Layout;
        List<Gesture> touches = [];
        if (DialogController.instance.IsDialogShowing(DialogType.LevelGift)) touches.AddRange([new(new Vector2(540, 940)) { Pause = .5f }, new(new Vector2(540, 1240)) { Pause = 1.6f }]);
        // PointerFor adds the lift of a held piece, so that the piece, not the pointer, hangs over
        // its cells.
        foreach (var piece in game.Board.pieces.Where(p => !p.isRedundant))
            touches.Add(new(layout.InTray(piece.bottomPosition), PieceView.PointerFor(piece, piece.center, layout)) { Pause = .5f });
        return new([.. touches]);
    }
}

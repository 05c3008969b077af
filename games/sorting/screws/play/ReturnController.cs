namespace Tessarine.Games.Sorting.Screws;

/// <summary>Takes moves back. The board remembers them; this sends the screws home.</summary>
public sealed class ReturnController : Component
{
    PlayerContain contain = null!;

    public void Init(PlayerContain playerContain) => contain = playerContain;

    /// <summary>There is a move, the level goes on, and nothing flies.</summary>
    public bool CanReturn => contain.Board.CanTakeBack && !contain.IsAnyMoving;

    public void HandleReturn()
    {
        if (!CanReturn) return;
        contain.HandleShowTutXV(false);
        contain.HandleCallAllSort();
        contain.currentPile = null;
        var move = contain.Board.TakeBack()!;
        var piles = contain.currentPileInGame;
        piles[move.From].BackTurn(piles[move.To], move);
    }
}

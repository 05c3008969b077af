namespace Tessarine.Games.Sorting.Screws;

/// <summary>Takes moves back. The board remembers them; this sends the screws home.</summary>
public sealed class ReturnController : Component
{
    PlayerContain contain = null!;

    public void Init(PlayerContain playerContain) => contain = playerContain;

    /// <summary>No move is taken back while pieces fly.</summary>
    public bool IsLockReturn => contain.IsAnyMoving;
    /// <summary>There is a move, and the level goes on.</summary>
    public bool CanReturn => !IsLockReturn && contain.Board.CanTakeBack;
    /// <summary>What was done so far stays.</summary>
    public void ResetReturn() => contain.Board.ForgetMoves();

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

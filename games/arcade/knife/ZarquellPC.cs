/*
 * Boils the game's state down to prepare, living or dead and tells listeners when that changes.
 * Only Prepare and Playing are followed; any other game state leaves the last value, so death
 * comes through PlayerDie alone.
 */
namespace Tessarine.Games.Arcade.Knives;

public enum PlayerState { Prepare, Living, Die }

/// <summary>How the player fares, for whoever needn't know the stage.</summary>
public sealed class ZarquellPC : Component
{
    /// <summary>
    /// Starting as Die, a PlayerDie before the first Prepare raises nothing.
    /// </summary>
    PlayerState state = PlayerState.Die;

    public event Action<PlayerState> PlayerStateChanged = _ => { };
    public required KnifeGameManager Game { get; set; }

    public PlayerState playerState
    {
        get => state;
        private set { if (state == value) return; state = value; PlayerStateChanged(value); }
    }

    protected override void OnCreated()
    {
        // Read once by hand, since the event only tells of later changes.
        Follow(Game.State);
        Game.GameStateChanged += Follow;
    }

    void Follow(KnifeGameState game)
    {
        if (game == KnifeGameState.Prepare) PlayerPrepare();
        if (game == KnifeGameState.Playing) PlayerLiving();
    }

    public void PlayerPrepare() => playerState = PlayerState.Prepare;
    public void PlayerLiving() => playerState = PlayerState.Living;
    public void PlayerDie() => playerState = PlayerState.Die;
}

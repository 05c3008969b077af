/*
 * Copies the card's game and order into the static members of EventsManager, which have to be
 * filled before SendGameStarted, then passes the game's key and its ad interval on to AdCaller.
 */
using Tessarine.Services;

namespace Tessarine.App;

/// <summary>Sits on a game's card and tells the services which game is being opened.</summary>
public sealed class SelectGame : Component
{
    public int num, OrderId;
    public required GameRecord Game;

    public void SetDataLenseEventParameters()
    {
        EventsManager.gameName = Game.Name;
        EventsManager.gameType = Game.Type;
        EventsManager.gameCategory = Game.Category;
        EventsManager.badgeType = Game.Badge;
        EventsManager.orderId = OrderId;
        EventsManager.SendGameStarted();
        // Looked up by key, not by name; the log gives it in seconds.
        float gap = TimerSetter.instance.AdTimer(Game.Key);
        (AdCaller._inst.current_scene_name, AdCaller._inst.time) = (Game.Key, gap);
        Log.Info($"Game Start Events Data: {Game.Key}, {gap} s between interstitials");
    }
}

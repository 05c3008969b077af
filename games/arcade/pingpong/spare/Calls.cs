/*
 * Extends a match to play the win sound through its session.
 */
namespace Tessarine.Games.Arcade.PingPong;

public static class MatchCalls
{
    public static void PlayWin(this PingPongMatch match) => match.Session.Play(Sounds.Win);
}

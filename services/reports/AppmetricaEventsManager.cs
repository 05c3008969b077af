/*
 * Nests a value under the game and its variant, and queues the event for the main thread.
 */
namespace Tessarine.Services;

/// <summary>Reports which variant of its advertising rules a game was given.</summary>
public static class AppmetricaEventsManager
{
    public const string LEVEL_EVENT = "METICA_TEST_AB_RESULT";

    public static void ComaparisonTestAB(string game, string test, string data) => SendTree(game, test, data);

    /// <summary>
    /// The table is built only when the queue runs, so an object changed meanwhile goes out
    /// changed; test "B" gives {game: {"Variant_B": value}}.
    /// </summary>
    public static void SendTree(string game, string test, object value) => ThreadDispatcher.Instance.Enqueue(() =>
        Backends.Here.Send(Backend.Mobile, LEVEL_EVENT, new Dictionary<string, object>
        {
            [game] = new Dictionary<string, object> { [$"Variant_{test}"] = value },
        }));
}

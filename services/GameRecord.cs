using SkiaSharp;

namespace Tessarine.Services;

/// <summary>
/// All that hub and services need to know of a game. The game hands it over; the app lists it.
/// The text of <see cref="Name"/> is also the game's section in the store and the game of its scenes.
/// </summary>
public sealed record GameRecord
{
    public required GameName Name { get; init; }
    /// <summary>What the player reads on the card.</summary>
    public required string Title { get; init; }
    public required GameType Type { get; init; }
    public GameCategory Category { get; init; } = GameCategory.Level;
    public BadgeType Badge { get; init; }

    /// <summary>The first one is the scene that the hub opens.</summary>
    public required IReadOnlyList<(string Name, Action<Scene> Build)> Scenes { get; init; }
    /// <summary>The small scene on the card, around 0,0: the subject within 95 to each side, decoration within 150.</summary>
    public required Action<SKCanvas> Picture { get; init; }
    public required Hue Ground { get; init; }

    /// <summary>The game's name in the event "GameSelection".</summary>
    public string EventName { get; init; } = "";
    /// <summary>Seconds between two interstitials, and the levels before one may come.</summary>
    public float Gap { get; init; } = 10;
    public int LevelsForGap { get; init; }
    /// <summary>The scene whose panels count retries themselves, by <see cref="LevelFinishEvents.RetryEvent"/>.</summary>
    public string? CountsRetriesIn { get; init; }
    /// <summary>Ended levels until its first interstitial, for a game whose number is changed from afar by itself.</summary>
    public Func<long>? LevelsBeforeAd { get; init; }
    /// <summary>True while the player is dragging something, so that nothing may come between.</summary>
    public Func<Session, bool> IsDragging { get; init; } = _ => false;

    /// <summary>What the game does when the program starts, long before it is opened.</summary>
    public Action<Session>? Starts { get; init; }

    /// <summary>How its levels are won, for games that have levels.</summary>
    public Proof? Proof => proof?.Value;
    /// <summary>Called when somebody asks for the first time: it reads the game's levels, which the menu doesn't need.</summary>
    public Func<Proof>? Proves { init => proof = value == null ? null : new(value); }
    readonly Lazy<Proof>? proof;

    public string Key => Name.ToString();
}

/// <summary>The games of this program, in the order of their shelves.</summary>
public sealed class GameTable
{
    public IReadOnlyList<GameRecord> Games { get; set; } = [];
    public static GameTable Of(Session session) => session.State<GameTable>();
    /// <summary>The game whose scene runs; nothing in hub and splash.</summary>
    public static GameRecord? Running(Session session) => Of(session).Games.FirstOrDefault(g => g.Key == session.Scene.Game);
}

using Tessarine.Common;
using Tessarine.Games.Antistress;
using Tessarine.Games.Arcade;
using Tessarine.Games.Blocks;
using Tessarine.Games.Drawing;
using Tessarine.Games.Duels;
using Tessarine.Games.Emoji;
using Tessarine.Games.Numbers;
using Tessarine.Games.Rescue;
using Tessarine.Games.Sorting;
using Tessarine.Games.Tiles;
using Tessarine.Games.Words;
using Tessarine.Services;
using static Tessarine.Services.GameName;

namespace Tessarine.App;

/// <summary>Every game of the program, in the order of its shelf. A game that the order misses comes last.</summary>
public static class Collection
{
    static readonly GameName[] Order =
    [
        // casual
        CandyDrop, Zarquell, Garrowby, Billiard, VovaZarud, Ludo,
        FourInARow, Zephyrine, Skellion, EmojiPuzzle, Ophrent, ReraZirUrura,
        Veskarn, PingPong, TicTacToe, EmojiEscape, VurirodIvododa, RidizOrerav,
        // puzzle
        NutGame, WaterSort, TileMatch, Quorbel, RingPuzzle, FillTheBottle,
        WoodScrew, VivevuVeved, PinPulling, DrawPuzzle, WordSearch, FillNumber,
        NumberFall, DudovUraz, OneLineDraw, HexaPuzzle, DrawBridge, ConnectBall,
        MergeNumber, RuruVoverav, CrossSum, Lissandre, MergeByLine,
        // antistress
        BubbleBoard, CrocodileTeeth, CandyCutting, SoapCutting, GunSound, VegetableCut,
        Sequin, MurrowelCandyCutting, Keyboard,
    ];

    /// <summary>One of each on every shelf: where all are marked, none is. A badge on the first card would touch the shelf's name.</summary>
    static readonly (GameName Game, BadgeType Badge)[] Badges =
    [
        (Zarquell, BadgeType.Hot), (WaterSort, BadgeType.Hot), (CrocodileTeeth, BadgeType.Hot),
        (Ophrent, BadgeType.New), (DrawBridge, BadgeType.New), (Sequin, BadgeType.New),
    ];

    public static IReadOnlyList<GameRecord> All { get; } = [.. InOrder(
    [
        .. SortingGames.All, .. TilesGames.All, .. NumbersGames.All, .. RescueGames.All, .. DrawingGames.All, .. BlocksGames.All,
        .. ArcadeGames.All, .. DuelsGames.All, .. EmojiGames.All, .. WordsGames.All, .. AntistressGames.All,
    ])];

    /// <summary>The whole program: splash, hub, all games, and the services behind them.</summary>
    public static Engine.Program Program(IReadOnlyList<GameRecord>? games = null) => GameProgram.Of(games ?? All, SplashScene.Build, HubScene.Build) with
    {
        Icon = (canvas, size) => Kit.Tess(canvas, size * .47f, size * .6f, size * .36f, Mood.Happy),
    };

    static IEnumerable<GameRecord> InOrder(GameRecord[] games) =>
        from game in games
        let place = Array.IndexOf(Order, game.Name)
        orderby place < 0 ? Order.Length : place
        select game with { Badge = Badges.FirstOrDefault(b => b.Game == game.Name).Badge };
}

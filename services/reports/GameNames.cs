namespace Tessarine.Services;

/// <summary>
/// Every game that the hub can open. These texts are kept in stored files and reports, so they stay as they are,
/// also where the player reads another title: `dotnet run --project tools/shot` lists both.
/// </summary>
public enum GameName
{
    OneLineDraw, VovaZarud, DrawPuzzle, DrawBridge, FillTheBottle, Garrowby, EmojiEscape, Skellion, EmojiPuzzle, VurirodIvododa,
    ConnectBall, ReraZirUrura, Quorbel, Lissandre, TileMatch, Ophrent, RingPuzzle, WaterSort, WoodScrew, DudovUraz,
    HexaPuzzle, VivevuVeved, FillNumber, NumberFall, NutGame, MergeByLine, Zarquell, Veskarn, PinPulling, TicTacToe,
    FourInARow, CandyDrop, Billiard, Ludo, CrossSum, MergeNumber, Keyboard, VegetableCut, SoapCutting, CrocodileTeeth,
    CandyCutting, BubbleBoard, GunSound, Sequin, MurrowelCandyCutting, Zephyrine, WordSearch, RuruVoverav, RidizOrerav, PingPong,
}

/// <summary>The hub's three shelves.</summary>
public enum GameType { Casual, Puzzle, Antistress }
public enum GameCategory { Level, Score, Default }
public enum BadgeType { None, New, Hot }

public enum LevelStatus { Win, Fail, Exit }
/// <summary>Not in the order of <see cref="LevelStatus"/>.</summary>
public enum GameStatus { Exit, Win, Fail }
/// <summary>Where an advertisement was seen: in hub and splash, or in a game.</summary>
public enum SceneNameDataLense { Idle, Game }

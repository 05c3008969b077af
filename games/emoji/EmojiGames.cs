/*
 * Lists the family's single game record: its named scenes with the methods that build them, its
 * card and its hooks.
 */
namespace Tessarine.Games.Emoji;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class EmojiGames
{
    public const string Title = "Happy Pairs";

    /// <summary>
    /// Built once and then shared, so whatever changes during play is given as a function:
    /// IsDragging reads the pointer of the session it is handed at each call. The scenes in
    /// MiniGames.Scenes are spliced in among those named here.
    /// </summary>
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        new()
        {
            Name = GameName.EmojiPuzzle,
            Title = Title,
            Type = GameType.Casual,
            Scenes =
            [
                (MiniGames.Match, Match.MatchScene.Build), (MiniGames.Mixer, Mixer.MixerScene.Build), (MiniGames.Draw, Draw.DrawScene.Build),
                (MiniGames.ConnectImage, Connect.ConnectScene.Build), .. MiniGames.Scenes,
                (SplashScene.Name, SplashScene.Build), (Splash.Name, Splash.Build),
            ],
            Picture = HubCard.Paint,
            Ground = Pal.Guava,
            EventName = "EmojiPuzzle",
            IsDragging = session => session.Input.Pointer.Down,
            Starts = SettingScript.Reset,
            Proves = () => Match.MatchScene.Proof,
        },
    ];
}

namespace Tessarine.Games.Emoji;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class EmojiGames
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        new()
        {
            Name = GameName.EmojiPuzzle,
            Title = "Face Mixer",
            Type = GameType.Casual,
            Scenes = [(MiniGames.Match, Match.MatchScene.Build), (MiniGames.Mixer, Mixer.MixerScene.Build), (MiniGames.Draw, Draw.DrawScene.Build), (MiniGames.ConnectImage, Connect.ConnectScene.Build), .. MiniGames.Scenes],
            Picture = HubCard.Paint,
            Ground = Pal.Guava,
            EventName = "EmojiPuzzle",
            Starts = SettingScript.Reset,
            Proof = Match.MatchScene.Proof,
        },
    ];
}

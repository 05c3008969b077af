namespace Tessarine.Games.Arcade.PingPong;

/// <summary>Table tennis from above, against a bot that never tires: first to seven.</summary>
public static class PingPongScene
{
    public const string Title = "Ping-Pong";
    const float TableUnit = 149;

    public static GameRecord Record => new()
    {
        Name = GameName.PingPong,
        Title = Title,
        Type = GameType.Casual,
        Category = GameCategory.Level,
        Scenes = [("PingPong", Build)],
        Picture = PingPongArt.Card,
        Ground = Pal.Honey,
        EventName = "PingPong",
        IsDragging = s => s.Find<PingPongMatch>()?.Rules.isCompleted == false,
    };

    /// <summary>Since the player came in.</summary>
    public sealed class Matches
    {
        /// <summary>Won in a row; below 0 so many were lost in a row.</summary>
        public int Won;
        public int Played, LongestRally;
        /// <summary>Who watches: the player's friends and the bot's.</summary>
        public int[] Fans { get; } = [3, 3];
    }

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        (scene.Camera.Unit, scene.Camera.Place) = (TableUnit, new(0, (PingPongArt.Middle - Camera.StageHeight / 2) / TableUnit));
        GameSound.Add(scene);
        var visit = scene.Session.GameState<Matches>();
        var place = PingPongArt.Places[visit.Played++ % PingPongArt.Places.Length];
        PlayField.Add(scene, $"ping-pong at {place.Table.Name}", c => PingPongArt.Hall(c, place), bottom: 1862);
        scene.World.Add("match", o =>
        {
            var view = o.Add(new PingPongView { Visit = visit });
            var match = o.Add(new PingPongMatch { View = view });
            match.Bar = TopBar.Add(scene, $"First to {PingPongManager.maxScore}", gear: () => PausePanel.Show(scene, scene.Session.Reload), tokens: false)
                .AskFirst(() => !match.Rules.isCompleted);
        });
    }
}

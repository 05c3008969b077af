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
    internal sealed class Matches { public int Played, Won; }

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        (scene.Camera.Unit, scene.Camera.Place) = (TableUnit, new(0, (PingPongArt.Middle - Camera.StageHeight / 2) / TableUnit));
        GameSound.Add(scene);
        var table = PingPongArt.Tables[scene.Session.GameState<Matches>().Played++ % PingPongArt.Tables.Length];
        PlayField.Add(scene, $"ping-pong hall {table.Name}", c => PingPongArt.Hall(c, table), bottom: 1862);
        scene.World.Add("match", o =>
        {
            var view = o.Add<PingPongView>();
            o.Add(new PingPongMatch { View = view }).Bar = TopBar.Add(scene, $"First to {PingPongManager.maxScore}", gear: () => PausePanel.Show(scene, scene.Session.Reload), tokens: false);
        });
    }
}

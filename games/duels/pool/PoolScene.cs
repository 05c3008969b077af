/*
 * Puts the pool game together: Record hands the game list its title, picture and way of building,
 * and Build fills the stage when the scene is made. The two managers come first because the view
 * and the cue take the turn manager as they are made. It gets both of them back through its own
 * View and Cue.
 */
namespace Tessarine.Games.Duels.Pool;

/// <summary>Green cloth, wooden rails, fifteen balls: pull back from the cue ball and let go.</summary>
public static class PoolScene
{
    public const string Title = "Pool Table";

    public static GameRecord Record => new()
    {
        Name = GameName.Billiard,
        Title = Title,
        Type = GameType.Casual,
        Scenes = [("Billiard", Build)],
        Picture = PoolArt.Card,
        Ground = Pal.Fern,
        EventName = "Billiard",
        IsDragging = s => s.Find<BilliardCue>()?.isAiming == true,
    };

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        GameSound.Add(scene, Tunes.Duels);
        scene.Stage.Add("game", game =>
        {
            var manager = game.Add<BilliardManager>();
            // View and Cue are still unset here and are filled in below, once the table and cloth
            // they need exist.
            var turns = game.Add(new BilliardTurnManager { Manager = manager });
            var table = game.Add("table", o => o.Order = 5);
            var cloth = table.Add("cloth").Add<Sprite>();
            turns.View = game.Add(new PoolView { Turns = turns, Table = table, Cloth = cloth });
            turns.Cue = table.Add(new BilliardCue { Turns = turns, View = turns.View, Table = table });
        });
        scene.Stage.Add("breaks").Add<AdsTimer>(t => t.GameOfTurns = "billiard");
        Match.AddBar(scene, "");
    }
}

namespace Tessarine.Games.Duels.Ludo;

/// <summary>A tall cross of cells, four tokens a side, a die that tumbles out of the player's corner.</summary>
public static class LudoScene
{
    public const string Title = "Ludo";
    /// <summary>What the match is about, as long as no single throw can win it.</summary>
    public const string Goal = "First home wins!";
    static readonly SKRect Board = new(36, 186, 1044, 1868);

    public static GameRecord Record => new()
    {
        Name = GameName.Ludo,
        Title = Title,
        Type = GameType.Casual,
        Scenes = [("Ludo", Build)],
        Picture = LudoArt.Card,
        Ground = Pal.Fern,
        EventName = "Ludo",
    };

    static void Build(Scene scene)
    {
        scene.Ground = DuelGround.Of(scene, Pal.Fern);
        GameSound.Add(scene, Tunes.Duels);
        LudoView view = null!;
        scene.Stage.Add("game", game =>
        {
            game.Add("board").Show(new("ludo board", Board, LudoArt.Board));
            var manager = game.Add<LudoManager>();
            manager.View = view = game.Add(new LudoView { Manager = manager });
        });
        scene.Stage.Add("breaks").Add<AdsTimer>(t => t.GameOfTurns = "Ludo");
        view.Bar = Match.AddBar(scene, Goal);
    }
}

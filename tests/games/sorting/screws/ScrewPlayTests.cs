using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws;

public class ScrewPlayTests
{
    internal static Stage Open(int level, Action<Section>? fill = null, int seed = 1) => Stage.Open("NutGame", "ScrewColorPuzzle", store =>
    {
        var s = store.Section("NutGame");
        s.Set("CURRENT_LEVEL", level);
        foreach (string lesson in new[] { "Boom", "Lock" }) s.Set($"is_done_tutTutorial_Extra_{lesson}_Step_1", 1);
        fill?.Invoke(s);
    }, seed);

    internal static PlayerContain Ready(Stage stage)
    {
        var board = stage.Find<PlayerContain>();
        Assert.True(stage.RunUntil(() => board.allScewInitDone, 5));
        return board;
    }

    [Fact]
    public void The_first_level_is_won_and_leads_to_the_second()
    {
        using var stage = Open(1);
        var board = Ready(stage);
        board.currentPileInGame[0].OnPress();
        stage.Run(.3f);
        board.currentPileInGame[1].OnPress();
        Assert.Equal(2, UseProfile.CurrentLevel);
        Assert.True(stage.RunUntil(() => stage.Scene.Child("next") != null, 5));
        stage.Run(2);
        stage.Press("next");
        Assert.Equal(2, Ready(stage).Level);
    }
}

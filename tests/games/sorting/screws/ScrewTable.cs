using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws;

/// <summary>A level on the test stage: a shipped one, or piles written as digits from the bottom, such as "0012".</summary>
sealed class ScrewTable : IDisposable
{
    public Stage Stage { get; }
    public PlayerContain Board { get; }
    public GamePlayController Play => Board.Play;
    public PileBase this[int pile] => Board.currentPileInGame[pile];

    ScrewTable(Stage stage)
    {
        Stage = stage;
        Board = stage.Find<PlayerContain>();
        Assert.True(stage.RunUntil(() => Board.allScewInitDone, 5));
    }

    public static ScrewTable Shipped(int level, Action<Store>? fill = null, int seed = 1) =>
        new(Stage.Open("NutGame", ScrewScene.Name, s => Fill(s, level, fill), seed));

    public static ScrewTable Of(string piles, int level = 20, Action<Store>? fill = null, params ExtralPlayData[] extrals) => new(Stage.Of(scene =>
    {
        ScrewScene.Build(scene);
        scene.Find<PlayerContain>()!.levelConfig = new()
        {
            standConfig = [.. piles.Split(' ').Select(p => new PileConfig { idBirds = [.. p.Where(char.IsDigit).Select(c => c - '0')] })],
            extralsConfig = [.. extrals],
        };
    }, s => Fill(s, level, fill)));

    static void Fill(Store store, int level, Action<Store>? more)
    {
        var s = store.Section("NutGame");
        s.Set("CURRENT_LEVEL", level);
        // the lessons about obstacles would lie over the board
        foreach (string lesson in new[] { "Boom", "Lock" })
            foreach (string section in new[] { "NutGame", "Test" }) store.Section(section).Set($"is_done_tutTutorial_Extra_{lesson}_Step_1", 1);
        more?.Invoke(store);
    }

    public static ExtralPlayData Bomb(int pile, int fromTop, int moves) => Extral(ExtralPlayType.Boom, pile, fromTop, moves);
    public static ExtralPlayData Lock(int pile, int fromTop, int key) => Extral(ExtralPlayType.LockBird, pile, fromTop, key);
    static ExtralPlayData Extral(ExtralPlayType type, int pile, int fromTop, int value) =>
        new() { type = type, positionData = new() { indexPile = pile, indexScew = fromTop }, extralValues = [value] };

    /// <summary>A press, and the time until the next one counts.</summary>
    public void Tap(int pile)
    {
        this[pile].OnPress();
        Stage.Run(.32f);
    }

    /// <summary>Both presses of a move, until everything has landed.</summary>
    public void Move(int from, int to)
    {
        Tap(from);
        Tap(to);
        Assert.True(Stage.RunUntil(() => !Board.IsAnyMoving, 5));
    }

    /// <summary>Plays a shipped level as its solution says; <paramref name="won"/> is told with the last press.</summary>
    public void Solve(Action? won = null)
    {
        foreach (var step in ScrewLevels.Solution(Board.Level))
        {
            // a screw whose key is on its way is free a little later
            Stage.RunUntil(() => this[step.From].scewOnArray is [{ isLockMove: false }, ..], 4);
            Tap(step.From);
            this[step.To].OnPress();
            if (Play.isLevelEnd) won?.Invoke();
            Assert.True(Stage.RunUntil(() => !Board.wasTouchPile && !Board.IsAnyMoving, 5));
        }
    }

    public int? Selected => Board.currentPile?.Index;
    /// <summary>Piles whose screw is lifted.</summary>
    public int[] Lifted => [.. Board.currentPileInGame.Where(p => p.GetIndexScewInFirstPost >= 0).Select(p => p.Index)];
    /// <summary>What stands where, as it is written.</summary>
    public string Piles => string.Join(' ', Board.currentPileInGame.Select(p => p.scewOnArray is { Length: > 0 } s ? string.Concat(s.Reverse().Select(x => x.id)) : "-"));

    /// <summary>Every screw that isn't lifted sits exactly in its slot, the lowest ones filled first.</summary>
    public void AssertSeated()
    {
        foreach (var pile in Board.currentPileInGame)
        {
            var scews = pile.scewOnArray;
            for (int i = 0; i < scews.Length; i++)
            {
                int slot = pile.lsPost.Length - scews.Length + i;
                Assert.Equal(slot, scews[i].idIndex);
                if (!scews[i].inFirstPost) Assert.True(System.Numerics.Vector2.Distance(pile.lsPost[slot], scews[i].Object.Position) < .01f, $"screw {i} of pile {pile.Index}");
            }
        }
    }

    public void Dispose() => Stage.Dispose();
}

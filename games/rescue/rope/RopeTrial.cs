using Tessarine.Engine.Testing;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>Plays a level with any cuts, without a window: for the maker and for tests.</summary>
public static class RopeTrial
{
    /// <summary>Seconds from the last cut until the level has to be decided.</summary>
    const float Longest = 11, Brief = 2.5f;
    /// <summary>A cut crosses its chain so far below the ring, and reaches so far to each side, that it also meets a swinging one.</summary>
    const float Below = .26f, Reach = .44f;

    /// <summary>The swipe that cuts one chain beneath its ring, wherever it swings or travels.</summary>
    public static Swipe Cut(ChainLine chain, float at)
    {
        // a balloon's chain goes up from its ring
        float y = chain.Y < 0 ? .5f : -Below;
        float left = MathF.Min(chain.X, chain.EndPoint?.X ?? chain.X) - Reach, right = MathF.Max(chain.X, chain.EndPoint?.X ?? chain.X) + Reach;
        return new(MathF.Round(at, 2), MathF.Round(left, 2), MathF.Round(chain.Y + y + .03f, 2), MathF.Round(right, 2), MathF.Round(chain.Y + y - .03f, 2));
    }

    /// <summary>One swipe along the whole beam; what is tied to the ground goes first.</summary>
    public static IReadOnlyList<Swipe> AllAtOnce(Levels level, float at = 1)
    {
        var beam = level.Chains.Where(c => c.Y > 0).ToArray();
        return [.. level.Chains.Where(c => c.Y <= 0).Select((c, i) => Cut(c, at - .2f * (i + 1))).Reverse(), Cut(beam, at)];
    }

    /// <summary>Chains side by side go in one swipe.</summary>
    public static Swipe Cut(IReadOnlyList<ChainLine> chains, float at)
    {
        Swipe first = Cut(chains.MinBy(c => c.X)!, at), last = Cut(chains.MaxBy(c => c.X)!, at);
        return first with { X1 = last.X1, Y1 = last.Y1 };
    }

    public static Stage Open(Levels level) => Stage.Of(scene => RopeScene.Build(scene, level));

    /// <summary>True for a win, false for a loss, nothing when it isn't decided: he still hangs, or it never ends.</summary>
    /// <param name="brief">Ask soon after the last cut.</param>
    /// <param name="aside">Stage units by which every swipe misses its place.</param>
    public static bool? Wins(Levels level, IReadOnlyList<Swipe> swipes, float late = 0, bool brief = false, Vector2 aside = default)
    {
        using var stage = Open(level);
        stage.Play((level with { Swipes = [.. swipes] }).Solution(late), aside: aside);
        return End(stage, brief ? Brief : Longest);
    }

    /// <summary>A player who cuts any chain that still holds something, at any time.</summary>
    public static bool? Blindly(Levels level, Random chance)
    {
        using var stage = Open(level);
        var game = stage.Find<RopeGameManager>();
        while (true)
        {
            if (End(stage, .25f + chance.NextSingle() * 2) is { } early) return early;
            var live = game.AllChains.Where(c => !c.disconnected && c.Chains.Count > 0).ToArray();
            if (live.Length == 0 || game.disableMouse)
            {
                // something may still take hold of him
                if (End(stage, Longest) is { } end) return end;
                if (game.disableMouse || !game.Player.Hangs) return null;
                continue;
            }
            var chain = live[chance.Next(live.Length)];
            var cut = Cut(new ChainLine(chain.Object.X, chain.Object.Y), 0);
            stage.Play(new(new Gesture(new Vector2(cut.X0, cut.Y0), new Vector2(cut.X1, cut.Y1)) { Seconds = RopeField.SwipeTime }) { InWorld = true });
        }
    }

    /// <summary>A fight is always lost, so nobody waits for its end.</summary>
    static bool? End(Stage stage, float patience)
    {
        var game = stage.Find<RopeGameManager>();
        stage.RunUntil(() => game.Play.Outcome != null || game.hasFought, patience);
        return game.hasFought ? false : game.Play.Outcome is { } end ? end == LevelStatus.Win : null;
    }
}

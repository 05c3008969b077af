using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>Plays a level with any cuts, without a window: for the maker and for tests.</summary>
public static class RopeTrial
{
    /// <summary>Seconds from the last cut until the level has to be decided.</summary>
    const float Longest = 11, Brief = 2.5f;
    /// <summary>A cut crosses its chain so far below the ring, and reaches so far to each side, that it also meets a swinging one.</summary>
    const float Below = .26f, Reach = .44f, ReachMoving = .6f;

    /// <summary>The swipe that cuts one chain beneath its ring, wherever this is at that moment.</summary>
    public static Swipe Cut(ChainLine chain, float at)
    {
        // a balloon's chain goes up from its ring
        float y = chain.Y < 0 ? .5f : -Below, x = RingAt(chain, at), reach = chain.EndPoint == null ? Reach : ReachMoving;
        return new(MathF.Round(at, 2), MathF.Round(x - reach, 2), MathF.Round(chain.Y + y + .03f, 2), MathF.Round(x + reach, 2), MathF.Round(chain.Y + y - .03f, 2));
    }

    /// <summary>A travelling ring goes there and back, with a rest at each end.</summary>
    static float RingAt(ChainLine chain, float at)
    {
        if (chain.EndPoint is not { } end) return chain.X;
        float way = Vector2.Distance(chain.Anchor, end) / chain.Speed, turn = at / (way + chain.WaitTime), gone = MathF.Min(1, turn % 1 * (way + chain.WaitTime) / way);
        return float.Lerp(chain.X, end.X, (int)turn % 2 == 0 ? gone : 1 - gone);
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

    /// <summary>
    /// A player who knows what to cut, and looks for the moment of the last cut: until the hero would come down well for some
    /// steps on end.
    /// </summary>
    /// <param name="last">The last swipe, when the finger is lifted at that moment.</param>
    public static bool? Watching(Levels level, IReadOnlyList<Swipe> before, Func<float, Swipe> last, Random chance)
    {
        const int steady = 5;
        using var stage = Open(level);
        var game = stage.Find<RopeGameManager>();
        stage.Play((level with { Swipes = [.. before] }).Solution());
        stage.Run(.15f + .25f * chance.NextSingle());
        int seen = 0;
        if (!stage.RunUntil(() => (seen = LandsWell(game) ? seen + 1 : 0) >= steady || game.IsDecided, Longest)) return null;
        const float quick = .05f;
        stage.Run(.13f * chance.NextSingle());
        var cut = last((float)game.Age + quick);
        stage.Play(new(new Gesture(new Vector2(cut.X0, cut.Y0), new Vector2(cut.X1, cut.Y1)) { Seconds = quick }) { InWorld = true });
        return End(stage, Longest);
    }

    /// <summary>On the door's ground, or on what leads there.</summary>
    static bool LandsWell(RopeGameManager game) => Landing.Of(game).On is { } on && on.Look switch
    {
        Look.Spring => true,
        Look.Plank or Look.Ferry => game.Level.Enemy == null,
        Look.Stand => on.Y == game.Level.Door.Y && MathF.Abs(game.Level.Door.X - on.X) <= on.W / 2,
        _ => false,
    };

    /// <summary>After those cuts, in even steps: whether he would land well.</summary>
    public static IReadOnlyList<bool> Lights(Levels level, IReadOnlyList<Swipe> before, float step, int count)
    {
        using var stage = Open(level);
        stage.Play((level with { Swipes = [.. before] }).Solution());
        var game = stage.Find<RopeGameManager>();
        List<bool> seen = [];
        for (int i = 1; i <= count; i++)
        {
            stage.RunUntil(() => game.Age >= before[^1].At + i * step);
            seen.Add(LandsWell(game));
        }
        return seen;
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
            stage.Play(new(Stroke(live[chance.Next(live.Length)])) { InWorld = true });
        }
    }

    /// <summary>The swipe through a chain where it hangs now.</summary>
    public static Gesture Stroke(ChainHandler chain)
    {
        var cut = Cut(new ChainLine(chain.Object.X, chain.Object.Y), 0);
        return new(new Vector2(cut.X0, cut.Y0), new Vector2(cut.X1, cut.Y1)) { Seconds = RopeField.SwipeTime };
    }

    /// <summary>A fight that has begun in earnest is always lost, so nobody waits for its end.</summary>
    public static bool? End(Stage stage, float patience)
    {
        var game = stage.Find<RopeGameManager>();
        stage.RunUntil(() => game.Play.Outcome != null || game.ishit, patience);
        return game.ishit ? false : game.Play.Outcome is { } end ? end == LevelStatus.Win : null;
    }
}

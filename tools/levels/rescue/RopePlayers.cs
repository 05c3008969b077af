using Tessarine.Engine.Testing;
using Tessarine.Games.Rescue.Rope;

namespace Tessarine.Levels;

/// <summary>
/// Cheap players of the rope rescue, each with one trick and no thought: no trick may win many rooms. And two who have to win
/// each: one who looks, and one whose hand trembles. All begin a second after the start.
/// </summary>
static class RopePlayers
{
    const float Start = 1;
    /// <summary>Seconds between the cuts, and before the last one: the rhythms that could go round a schoolyard.</summary>
    static readonly float[] between = [1, 1.5f, 2], beforeLast = [.3f, .5f, .7f, .9f, 1.1f, 1.4f, 1.7f, 2, 2.5f, 3];
    public static readonly IReadOnlyList<(float Between, float Last)> Rhythms = [.. from b in between from l in beforeLast select (b, l)];
    /// <summary>The one that everybody finds: 1.5 s, and 0.5 s before the last.</summary>
    public static readonly int Known = Rhythms.ToList().IndexOf((1.5f, .5f));
    /// <summary>Of the trembling hand: seconds by which a pause may be longer or shorter, and stage units beside the chain.</summary>
    const float Shaky = .15f, Beside = 25;

    public static bool Rhythm(RopeRoom room, (float Between, float Last) rhythm)
    {
        int n = room.Answer.Count;
        return Wins(room, room.At(Enumerable.Range(0, n).Select(i => Start + i * rhythm.Between - (i > 0 && i == n - 1 ? rhythm.Between - rhythm.Last : 0))));
    }

    public static bool AllAtOnce(RopeRoom room) => Wins(room, RopeTrial.AllAtOnce(room.Level));

    /// <summary>Everything that hangs at the beam, one chain a second.</summary>
    public static bool Sweeper(RopeRoom room, bool leftwards) =>
        Wins(room, [.. room.Level.Chains.Where(c => c.Y > 0).OrderBy(c => leftwards ? -c.X : c.X).Select((c, i) => RopeTrial.Cut(c, Start + i))]);

    /// <summary>The answer's cuts at its moments, in any other order.</summary>
    public static bool WrongOrder(RopeRoom room) => Orders(room.Answer.Count).Skip(1).Any(order => Wins(room, [.. order.Select((cut, i) => room.Answer[cut].Swipe(room.Answer[i].At))]));

    /// <summary>When somebody who swings towards the door lets go, whatever the room shows.</summary>
    public static readonly IReadOnlyList<(string Name, Action<Stage, RopeGameManager> Waits)> LetsGo =
    [
        .. new[] { .55f, .7f, .85f, 3 }.Select(s => (FormattableString.Invariant($"tidy {s}s"), (Action<Stage, RopeGameManager>)((stage, _) => stage.Run(s)))),
        ("tidy when he turns", (stage, game) =>
        {
            stage.Run(.25f);
            int way = MathF.Sign(game.Player.Body.Velocity.X);
            stage.RunUntil(() => game.IsDecided || MathF.Sign(game.Player.Body.Velocity.X) != way, Patience);
        }),
        ("tidy above ground", (stage, game) => stage.RunUntil(() => game.IsDecided || game.Level.Arena.Any(p => p.Look == Look.Stand && p.Y == game.Level.Door.Y
            && MathF.Abs(p.X - game.Level.Door.X) <= p.W / 2 && MathF.Abs(p.X - game.Player.Place.X) < p.W / 2), Patience)),
    ];
    const float Patience = 5;

    /// <summary>Drops everybody else first, what is nearest to the hero before the rest; then he swings towards the door and lets go, as often as something holds him.</summary>
    public static bool Tidy(RopeRoom room, Action<Stage, RopeGameManager> waits)
    {
        const float rest = 2.5f, breath = .3f, longest = 25;
        using var stage = RopeTrial.Open(room.Level);
        var game = stage.Find<RopeGameManager>();
        var hero = game.Player;
        float door = room.Level.Door.X;
        stage.Run(Start);
        while (!game.IsDecided && !game.ishit && game.Age < longest)
        {
            var live = game.AllChains.Where(c => !c.disconnected && c.Chains.Count > 0).ToArray();
            ChainHandler[] his = [.. live.Where(hero.Held.Contains).OrderBy(c => -MathF.Abs(c.Object.X - door))];
            if (live.Except(his).MinBy(c => MathF.Abs(c.Object.X - hero.Place.X)) is { } other) Cut(other, rest);
            else if (his.Length > 1) Cut(his[0], .05f);
            else if (his.Length == 0) stage.Run(breath);
            else { waits(stage, game); Cut(his[0], breath); }
        }
        return RopeTrial.End(stage, Patience) == true;

        void Cut(ChainHandler chain, float then)
        {
            if (!game.IsDecided) stage.Play(new(RopeTrial.Stroke(chain)) { InWorld = true });
            stage.Run(then);
        }
    }

    /// <summary>All orders of so many things; the right one comes first.</summary>
    static IEnumerable<int[]> Orders(int count)
    {
        if (count == 0) return [[]];
        return Enumerable.Range(0, count).SelectMany(first => Orders(count - 1).Select(rest => (int[])[first, .. rest.Select(i => i < first ? i : i + 1)]));
    }

    /// <summary>Cuts any chain, at any time; and whether a play had no end.</summary>
    public static (float Share, bool Endless) Careless(RopeRoom room, int tries)
    {
        bool endless = false;
        float share = Share(tries, room, chance => { bool? end = RopeTrial.Blindly(room.Level, chance); endless |= end == null; return end; });
        return (share, endless);
    }

    /// <summary>Knows what to cut after what, and shuts his eyes.</summary>
    public static float Blindfold(RopeRoom room, int tries) => Share(tries, room, chance =>
    {
        float now = 0;
        return RopeTrial.Wins(room.Level, room.At([.. room.Answer.Select(_ => now += .5f + 2.1f * chance.NextSingle())]));
    });

    /// <summary>Nothing where there is no time to look, or nothing to look for.</summary>
    public static float? Watcher(RopeRoom room, int tries) => room.Unseen || room.Answer.Count < 2 ? null : Share(tries, room, chance =>
        RopeTrial.Watching(room.Level, room.At(room.Answer.SkipLast(1).Select(c => c.At)), room.Answer[^1].Swipe, chance));

    public static float Trembling(RopeRoom room, int tries) => Share(tries, room, chance =>
    {
        float unit = RopeField.Unit * room.Level.Zoom, now = 0, before = 0;
        return RopeTrial.Wins(room.Level, [.. room.Answer.Select(cut =>
        {
            now += cut.At - before + (2 * chance.NextSingle() - 1) * Shaky;
            before = cut.At;
            var (sin, cos) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
            float x = cos * Beside / unit, y = sin * Beside / unit;
            return cut.Swipe(now) is var s ? s with { X0 = s.X0 + x, X1 = s.X1 + x, Y0 = s.Y0 + y, Y1 = s.Y1 + y } : s;
        })]);
    });

    /// <summary>For whoever changes a room: from 0.1 to 3.6 s after the cut before, when the last one wins, and when the light says so.</summary>
    public static string Moments(RopeRoom room)
    {
        const int count = 36;
        Swipe[] before = [.. room.Answer.SkipLast(1).Select(c => c.Swipe(c.At))];
        float last = before.Length > 0 ? before[^1].At : 0;
        string wins = string.Concat(Enumerable.Range(1, count).Select(i => Wins(room, [.. before, room.Answer[^1].Swipe(last + i * .1f)]) ? '#' : '.'));
        return before.Length == 0 ? $"\n    wins {wins}" : $"\n    wins {wins}\n    gold {string.Concat(RopeTrial.Lights(room.Level, before, .1f, count).Select(l => l ? 'o' : '.'))}";
    }

    static bool Wins(RopeRoom room, IReadOnlyList<Swipe> swipes) => RopeTrial.Wins(room.Level, swipes) == true;
    static float Share(int tries, RopeRoom room, Func<Random, bool?> play) => Enumerable.Range(0, tries).Count(i => play(new(room.Number * 1000 + i)) == true) / (float)tries;
}

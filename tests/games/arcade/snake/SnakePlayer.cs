using Tessarine.Games.Arcade.Snake;

namespace Tessarine.Tests.Games.Arcade;

/// <summary>A simple player: he looks as far as the screen shows and steers for the lane that costs least.</summary>
sealed class SnakePlayer(Random chance)
{
    /// <summary>From the head to a block whose number just comes into sight; a hand's speed on the track; seconds between two looks.</summary>
    const float Sight = 5, Hand = 15, Thinks = .1f;
    const float LongestRun = 900;
    float goal, thinks;

    public float Finger(SnakeTrack track, float seconds)
    {
        if ((thinks -= seconds) <= 0) { goal = Choose(track); thinks = Thinks * (.7f + .6f * chance.NextSingle()); }
        return Math.Clamp(goal - track.SM.Head.X, -Hand * seconds, Hand * seconds);
    }

    /// <summary>The cheapest way through what he sees, lane by lane and row by row.</summary>
    static float Choose(SnakeTrack track)
    {
        var head = track.SM.Head;
        var things = track.BM.Blocks.Where(b => b.life > 0).Select(b => (b.At, Cost: (float)b.life)).Concat(track.Food.Items.Select(f => (f.At, Cost: -f.foodAmount * .95f)))
            .Where(t => t.At.Y > head.Y + .3f && t.At.Y < head.Y + Sight).GroupBy(t => MathF.Round(t.At.Y * 2)).OrderByDescending(g => g.Key);
        var cost = new float[SnakeTrack.Lanes];
        foreach (var row in things)
        {
            var own = new float[SnakeTrack.Lanes];
            foreach (var t in row) own[Lane(t.At.X)] += t.Cost;
            cost = [.. Enumerable.Range(0, SnakeTrack.Lanes).Select(l => own[l] + Enumerable.Range(0, SnakeTrack.Lanes).Min(next => cost[next] + Way(l, next)))];
        }
        int at = Lane(head.X);
        return SnakeTrack.LaneAt(Enumerable.Range(0, SnakeTrack.Lanes).MinBy(l => cost[l] + Way(at, l) + (IsOpen(l) ? 0 : 1000)) - 2);

        // a post or a block beside the head bars the way
        bool IsOpen(int lane)
        {
            var (low, high) = (MathF.Min(head.X, SnakeTrack.LaneAt(lane - 2)), MathF.Max(head.X, SnakeTrack.LaneAt(lane - 2)));
            return !track.BM.Posts.Any(p => p.X > low && p.X < high && p.High > head.Y - .3f && p.Low < head.Y + .5f)
                && !track.BM.Blocks.Any(b => b.life > 0 && b.At.X > low - .2f && b.At.X < high + .2f && MathF.Abs(b.At.X - head.X) > .7f && MathF.Abs(b.At.Y - head.Y - .2f) < .9f);
        }

        static int Lane(float x) => Math.Clamp((int)MathF.Round(x / SnakeTrack.Lane) + 2, 0, SnakeTrack.Lanes - 1);
        static float Way(int from, int to) => .15f * (from - to) * (from - to);
    }

    /// <summary>Plays the whole cycle; gives the failures on the way, and the beads at its end.</summary>
    public (int Failures, int Beads) Cycle(Action<int, SnakeTrack>? ended = null)
    {
        int failures = 0, beads = 4, score = 0;
        for (int level = 1; level <= LevelManager.Cycle;)
        {
            var track = new SnakeTrack(new(chance.Next()), level, 30 + level * 10, score, beads);
            for (int step = 0; !track.IsOver && !track.IsFinished; step++)
            {
                track.Step(1 / 60f, Finger(track, 1 / 60f));
                if (step > LongestRun * 60) throw new InvalidOperationException($"Stuck in level {level} at {track.SM.Head}.");
            }
            ended?.Invoke(level, track);
            if (track.IsFinished) (beads, score, level) = (track.SM.BodyParts.Count, track.Score, level + 1);
            else (beads, score, failures) = (4, 0, failures + 1);
            if (failures > 200) break;
        }
        return (failures, beads);
    }
}

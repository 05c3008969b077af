namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Plays a room with a way of the hand, without a scene.</summary>
public static class HandTrial
{
    /// <summary>Units a second at which a player draws, and how long he waits before.</summary>
    public const float Pace = 7, Begins = .5f;
    const float Frame = 1 / 60f, Longest = 20;

    public static Solution Write(IReadOnlyList<Vector2> way, float begins = Begins) =>
        new(new Gesture(way) { Pause = begins, Seconds = MathF.Round(Length(way) / Pace, 2) }) { InWorld = true };

    public static bool Wins(HandRoom room, float late = 0, Vector2 aside = default) => Play(room, room.Way.Touches[0], late, aside).Outcome == true;

    /// <param name="aside">The whole way but its beginning lies so far beside.</param>
    public static HandPlay Play(HandRoom room, Gesture way, float late = 0, Vector2 aside = default)
    {
        var play = new HandPlay(room);
        Vector2[] points = [way.Way[0], .. way.Way.Skip(1).Select(p => p + aside)];
        float begins = way.Pause + late, takes = way.Seconds ?? Length(way.Way) / Pace;
        for (float t = 0; play.Outcome == null && t < begins + takes + Longest; t += Frame)
            play.Step(Frame, t < begins || t > begins + takes ? null : Along(points, (t - begins) / takes));
        return play;
    }

    public static float Length(IReadOnlyList<Vector2> way)
    {
        float all = 0;
        for (int i = 1; i < way.Count; i++) all += Vector2.Distance(way[i - 1], way[i]);
        return all;
    }

    public static Vector2 Along(IReadOnlyList<Vector2> way, float share)
    {
        float left = share * Length(way);
        for (int i = 1; i < way.Count; i++)
        {
            float piece = Vector2.Distance(way[i - 1], way[i]);
            if (left <= piece && piece > 0) return Vector2.Lerp(way[i - 1], way[i], left / piece);
            left -= piece;
        }
        return way[^1];
    }
}

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>A way of the hand through a room, drawn without a scene: what a hint shows, and how long it takes.</summary>
public static class HandWay
{
    /// <summary>Units a second at which a player draws.</summary>
    public const float Pace = 7;
    const float Frame = 1 / 60f, Longest = 20;

    /// <param name="aside">The whole way but its beginning lies so far beside.</param>
    /// <param name="each">Sees the room after each step.</param>
    public static HandPlay Play(HandRoom room, Gesture way, float late = 0, Vector2 aside = default, Action<HandPlay>? each = null)
    {
        var play = new HandPlay(room);
        Vector2[] points = [way.Way[0], .. way.Way.Skip(1).Select(p => p + aside)];
        float begins = way.Pause + late, takes = way.Seconds ?? Length(way.Way) / Pace;
        for (float t = 0; play.Outcome == null && t < begins + takes + Longest; t += Frame)
        {
            play.Step(Frame, t < begins || t > begins + takes ? null : Along(points, (t - begins) / takes));
            each?.Invoke(play);
            // let go beside the loot: nothing more will come
            if (t > begins + takes + Frame && play.Back == null) break;
        }
        return play;
    }

    /// <summary>How the arm of the way that wins lies when the hand grabs, from there to the thief.</summary>
    public static IReadOnlyList<Vector2> Arm(HandRoom room)
    {
        Vector2[] arm = [];
        Play(room, room.Way.Touches[0], each: play => { if (play.Back == null) arm = [.. play.Rope.Line]; });
        return arm;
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

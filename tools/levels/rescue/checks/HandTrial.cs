using System.Numerics;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Judges a room by its way.</summary>
public static class HandTrial
{
    /// <summary>Seconds that a player waits before he draws.</summary>
    public const float Begins = .5f;

    public static Solution Write(IReadOnlyList<Vector2> way, float begins = Begins, float pace = HandWay.Pace) =>
        new(new Gesture(way) { Pause = begins, Seconds = MathF.Round(HandWay.Length(way) / pace, 2) }) { InWorld = true };

    public static bool Wins(HandRoom room, float late = 0, Vector2 aside = default) => HandWay.Play(room, room.Way.Touches[0], late, aside).Outcome == true;

    /// <summary>How near hand or arm come to any trap before the loot is grabbed.</summary>
    public static float Clearance(HandRoom room)
    {
        float least = float.MaxValue;
        HandWay.Play(room, room.Way.Touches[0], each: play =>
        {
            if (play.Back != null) return;
            foreach (var p in play.Pieces)
            {
                least = MathF.Min(least, p.Distance(play.Hand.Place, play.Hand.Place) - BasicDrag.Radius);
                for (int i = 1; i < play.Rope.Line.Count; i++) least = MathF.Min(least, p.Distance(play.Rope.Line[i - 1], play.Rope.Line[i]) - RopeWrapController.Width / 2);
            }
        });
        return least;
    }
}

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>At the start the arm's end flies from the hand to the thief and holds on to his sleeve.</summary>
public sealed class RopeShootController(RopeWrapController rope, Shape sleeve)
{
    const float ropeShootVelocity = 24, pushOutIncrement = RopeWrapController.Width / 100;
    const int MostPushes = 400;
    Vector2 end;

    public bool isRopeShot { get; private set; }

    public void ShootTheRope(Vector2 hand)
    {
        isRopeShot = true;
        end = hand;
        rope.RopeIsJustShot(hand);
    }

    public void Step(Vector2 hand, float seconds)
    {
        if (!isRopeShot || rope.isRopeAnchored) return;
        // in short pieces, so that it cannot fly through the sleeve
        for (float left = ropeShootVelocity * seconds; left > 0; left -= .05f)
        {
            var away = sleeve.Middle - end;
            if (sleeve.Contains(end) || away.Length() < 1e-5f) { AnchorTheRope(hand); return; }
            end += away * MathF.Min(1, .05f / away.Length());
        }
        rope.SetRopeEndPoints(hand, end);
    }

    void AnchorTheRope(Vector2 hand)
    {
        end = PushAnchorOutOfColliderBoundaries(sleeve, end, hand);
        rope.RopeIsAnchored(end);
        rope.SetRopeEndPoints(hand, end);
    }

    /// <summary>Towards the hand; where that leads nowhere, because the hand is inside too, over the nearest edge.</summary>
    public static Vector2 PushAnchorOutOfColliderBoundaries(Shape polygon, Vector2 end, Vector2 hand)
    {
        for (int i = 0; i < MostPushes && polygon.Contains(end); i++)
        {
            var way = hand - end;
            if (way.Length() <= pushOutIncrement) break;
            end += way / way.Length() * pushOutIncrement;
        }
        if (!polygon.Contains(end)) return end;
        var edge = polygon.Nearest(end);
        return edge + Vector2.Normalize(edge - polygon.Middle) * pushOutIncrement;
    }
}

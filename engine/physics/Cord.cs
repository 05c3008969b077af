using nkast.Aether.Physics2D.Dynamics.Joints;
using NativeBody = nkast.Aether.Physics2D.Dynamics.Body;

namespace Tessarine.Engine;

/// <summary>Keeps two points from moving further apart than its length, but lets them come nearer: a rope without weight.</summary>
public sealed class Cord : Tie
{
    float? length;

    /// <summary>Nothing is the distance at which it takes hold.</summary>
    public float? Length { get => length; set { length = value; Renew(); } }

    private protected override Joint Make(NativeBody other, NativeBody own, Vector2 there, Vector2 here) =>
        new RopeJoint(other, own, other.GetLocalPoint(there.Theirs()), own.GetLocalPoint(here.Theirs()), false) { MaxLength = length ?? Vector2.Distance(there, here) };
}

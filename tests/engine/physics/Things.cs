/*
 * Supplies the listening ball and the floor that the physics tests share. Ball puts an Ear beside
 * the body and collider, and the Ear turns contact and sensor callbacks into short texts in the
 * order they arrive. Tests compare those texts literally, so a changed word or object name breaks
 * them.
 */
namespace Tessarine.Tests.Engine.Physics;

/// <summary>What the physics tests build their scenes from.</summary>
static class Things
{
    public sealed class Ear : Component, IContacts, ISensing
    {
        public List<string> Heard = [];
        public Contact First;
        /// <summary>
        /// First is kept only if nothing at all was heard before; after a sensor message it stays
        /// at its default.
        /// </summary>
        public void ContactEnter(Contact c) { if (Heard.Count == 0) First = c; Heard.Add($"touches {c.Other.Object.Name}"); }
        public void ContactExit(Contact c) => Heard.Add($"leaves {c.Other.Object.Name}");
        public void SensorEnter(Collider own, Collider other) => Heard.Add($"notices {other.Object.Name}");
        public void SensorExit(Collider own, Collider other) => Heard.Add($"misses {other.Object.Name}");
    }

    public static SceneObject Ball(SceneObject parent, string name, float x, float y, BodyKind kind = BodyKind.Dynamic, float radius = .5f, bool sensor = false) =>
        parent.Add(name, x, y, o =>
        {
            o.Add<Ear>();
            o.Add<Body>(b => b.Kind = kind);
            o.Add<CircleCollider>(c => (c.Radius, c.IsSensor) = (radius, sensor));
        });

    /// <summary>Its top lies half a unit above its place.</summary>
    public static SceneObject Floor(SceneObject parent, float y = 0) => parent.Add("floor", 0, y, o => o.Add<BoxCollider>(b => b.Size = new(20, 1)));
}

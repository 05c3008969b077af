/*
 * Turns the touches of a step into news of enter, stay and exit, for solid contacts or, in a
 * second instance, for sensor overlaps. During the step See, Meet and Press gather into one record
 * for two colliders and mark it as seen. Tell comes after them: it weighs that mark against what
 * was told before, calls the components and clears the mark. Part does not wait for Tell when a
 * collider goes.
 */
using NativeContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;

namespace Tessarine.Engine;

/// <summary>Which colliders touch, and the news about them: who came, who stays, who left.</summary>
sealed class Pairs(bool sensors)
{
    sealed class Pair(Collider a, Collider b)
    {
        public readonly Collider A = a, B = b;
        /// <summary>
        /// Normal points from B towards A, so B is told the reverse.
        /// </summary>
        public Vector2 Point, Normal;
        public float Speed, Force;
        public bool Told, Seen, Parted;
    }

    readonly Dictionary<long, Pair> all = [];
    readonly List<Pair> round = [];

    public static long Key(Collider a, Collider b) => Key(a.Number, b.Number);
    /// <summary>
    /// The smaller number takes the upper half, so order does not matter: 7, 3 and 3, 7 both give 3
    /// &lt;&lt; 32 | 7.
    /// </summary>
    public static long Key(int a, int b) => a < b ? (long)a << 32 | (uint)b : (long)b << 32 | (uint)a;

    Pair Of(Collider a, Collider b)
    {
        long key = Key(a, b);
        if (!all.TryGetValue(key, out var pair)) all[key] = pair = new(a, b);
        pair.Seen = true;
        return pair;
    }

    public void See(Collider a, Collider b) => Of(a, b);

    /// <summary>The speed at which two things meet is known only at the moment they do.</summary>
    public void Meet(Collider a, Collider b, float speed)
    {
        var pair = Of(a, b);
        pair.Speed = MathF.Max(pair.Speed, speed);
    }

    public void Press(Collider a, Collider b, float force)
    {
        // Each force is an impulse divided by the whole step, so the sum over sub-steps is the
        // mean force of that step.
        if (a.Hears(sensors) || b.Hears(sensors)) Of(a, b).Force += force;
    }

    public void See(NativeContact contact)
    {
        var pair = Of((Collider)contact.FixtureA.Tag, (Collider)contact.FixtureB.Tag);
        if (!pair.A.Hears(sensors) && !pair.B.Hears(sensors)) return;
        contact.GetWorldManifold(out var normal, out var points);
        pair.Point = contact.Manifold.PointCount > 1 ? (points[0].Ours() + points[1].Ours()) / 2 : points[0].Ours();
        // the library's normal leads from the first to the second
        pair.Normal = contact.FixtureA.Tag == pair.A ? -normal.Ours() : normal.Ours();
    }

    public void Tell()
    {
        round.Clear();
        // A copy, because a callback can part colliders and so change the dictionary during the
        // walk.
        round.AddRange(all.Values);
        foreach (var p in round)
        {
            if (p.Parted) continue; // by an earlier callback
            if (!p.Seen) { Remove(p); Both(p, News.Exit); continue; }
            bool first = !p.Told;
            (p.Seen, p.Told) = (false, true);
            // Two that met and flew apart within one step still get Enter here, and Exit at the
            // next Tell.
            Both(p, first ? News.Enter : News.Stay);
            (p.Speed, p.Force) = (0, 0);
        }
    }

    /// <summary>A collider is gone: those it touched hear of it at once.</summary>
    public void Part(Collider c)
    {
        List<Pair>? parted = null;
        foreach (var p in all.Values) if (p.A == c || p.B == c) (parted ??= []).Add(p);
        if (parted == null) return;
        foreach (var p in parted)
        {
            if (p.Parted) continue; // a callback has parted others in turn
            Remove(p);
            // Without an Enter before it, no Exit is told.
            if (p.Told) Both(p, News.Exit);
        }
    }

    /// <summary>
    /// A list being walked may still hold the pair, and the flag makes it skip it.
    /// </summary>
    void Remove(Pair p) { (p.Parted, p.Speed, p.Force) = (true, 0, 0); all.Remove(Key(p.A, p.B)); }

    // ------------------------------------------------------------------ telling

    enum News { Enter, Stay, Exit }

    void Both(Pair p, News news)
    {
        if (p.A.Hears(sensors)) Tell(p.A, p.B, new(p.A, p.B, p.Point, p.Normal, p.Speed, p.Force), news);
        if (p.B.Hears(sensors)) Tell(p.B, p.A, new(p.B, p.A, p.Point, -p.Normal, p.Speed, p.Force), news);
    }

    void Tell(Collider own, Collider other, Contact contact, News news)
    {
        Tell(own.Object, own, other, contact, news);
        if (own.Body?.Object is { } body && body != own.Object) Tell(body, own, other, contact, news);
    }

    void Tell(SceneObject o, Collider own, Collider other, Contact contact, News news)
    {
        for (int i = 0; i < o.Components.Count; i++)
        {
            var c = o.Components[i];
            // What is switched off still hears Exit, even if it missed the Enter.
            if (!c.On && news != News.Exit) continue;
            if (sensors && c is ISensing s)
            {
                if (news == News.Enter) s.SensorEnter(own, other); else if (news == News.Stay) s.SensorStay(own, other); else s.SensorExit(own, other);
            }
            else if (!sensors && c is IContacts t)
            {
                if (news == News.Enter) t.ContactEnter(contact); else if (news == News.Stay) t.ContactStay(contact); else t.ContactExit(contact);
            }
        }
    }
}

using NativeContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;

namespace Tessarine.Engine;

/// <summary>Which colliders touch, and the news about them: who came, who stays, who left.</summary>
sealed class Pairs(bool sensors)
{
    sealed class Pair(Collider a, Collider b)
    {
        public readonly Collider A = a, B = b;
        public Vector2 Point, Normal;
        public bool Told, Seen;
    }

    readonly Dictionary<long, Pair> all = [];
    readonly List<Pair> round = [];

    public static long Key(Collider a, Collider b) => a.Number < b.Number ? (long)a.Number << 32 | (uint)b.Number : (long)b.Number << 32 | (uint)a.Number;

    public void See(Collider a, Collider b, NativeContact? contact = null)
    {
        long key = Key(a, b);
        if (!all.TryGetValue(key, out var pair)) all[key] = pair = new(a, b);
        pair.Seen = true;
        if (contact == null) return;
        contact.GetWorldManifold(out var normal, out var points);
        int count = contact.Manifold.PointCount;
        pair.Point = count > 1 ? (points[0].Ours() + points[1].Ours()) / 2 : points[0].Ours();
        // the library's normal leads from the first to the second
        pair.Normal = contact.FixtureA.Tag == pair.A ? -normal.Ours() : normal.Ours();
    }

    public void Tell(Dictionary<long, float> impacts)
    {
        round.Clear();
        round.AddRange(all.Values);
        foreach (var p in round)
        {
            if (!all.ContainsKey(Key(p.A, p.B))) continue; // parted by an earlier callback
            if (!p.Seen) { all.Remove(Key(p.A, p.B)); Both(p, News.Exit, 0); continue; }
            p.Seen = false;
            bool first = !p.Told;
            p.Told = true;
            Both(p, first ? News.Enter : News.Stay, impacts.GetValueOrDefault(Key(p.A, p.B)));
        }
    }

    /// <summary>A collider is gone: those it touched hear of it at once.</summary>
    public void Part(Collider c)
    {
        if (all.Count == 0) return;
        foreach (var (key, p) in all.ToArray())
        {
            if (p.A != c && p.B != c) continue;
            all.Remove(key);
            if (p.Told) Both(p, News.Exit, 0);
        }
    }

    enum News { Enter, Stay, Exit }

    void Both(Pair p, News news, float speed)
    {
        Tell(p.A, p.B, new(p.A, p.B, p.Point, p.Normal, speed), news);
        Tell(p.B, p.A, new(p.B, p.A, p.Point, -p.Normal, speed), news);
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

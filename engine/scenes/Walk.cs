namespace Tessarine.Engine;

/// <summary>One component on its way to the canvas (or under a finger), with all that its parents add.</summary>
readonly record struct Seen(long Key, Component What, Matrix3x2 ToStage, float Alpha, Mask? Mask) : IComparable<Seen>
{
    public int CompareTo(Seen other) => Key.CompareTo(other.Key);
}

/// <summary>Goes through a scene and lists its components of one kind from back to front.</summary>
sealed class Walk<T>(Func<T, int> order) where T : Component
{
    readonly List<Seen> seen = [];
    int count;

    public List<Seen> Of(params ReadOnlySpan<Scene> scenes)
    {
        seen.Clear();
        count = 0;
        int plane = 0;
        foreach (var s in scenes)
        {
            // pieces in the world are drawn in stage units, y down, around their place
            float u = 1 / s.Camera.Unit;
            Visit(s.Behind, Matrix3x2.Identity, Matrix3x2.Identity, plane++, 0, 0, 1, null);
            Visit(s.World, s.Camera.Matrix, Matrix3x2.CreateScale(u, -u), plane++, 0, 0, 1, null);
            Visit(s.Stage, Matrix3x2.Identity, Matrix3x2.Identity, plane++, 0, 0, 1, null);
        }
        seen.Sort();
        return seen;
    }

    void Visit(SceneObject o, in Matrix3x2 parent, Matrix3x2 drawing, int plane, int layer, int ord, float alpha, Mask? clip)
    {
        if (!o.ActiveSelf) return;
        if (o.Staged) drawing = Matrix3x2.Identity;
        var m = o.ShownMatrix * parent;
        var local = drawing * m;
        layer += o.Layer;
        ord += o.Order;
        alpha *= o.Alpha;
        var components = o.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is Mask { On: true } c) { c.Outer = clip; c.Place = c.Still ? Matrix3x2.Identity : local; clip = c; }
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T { On: true } t)
                seen.Add(new(Key(plane, layer, ord + order(t), count++), t, local, alpha, clip));
        var children = o.Children;
        for (int i = 0; i < children.Count; i++) Visit(children[i], m, drawing, plane, layer, ord, alpha, clip);
    }

    static long Key(int plane, int layer, int order, int count) =>
        (long)plane << 60 | (long)(Math.Clamp(layer, -2000, 2000) + 2048) << 46 | (long)(Math.Clamp(order, -100000, 100000) + 131072) << 26 | (uint)count;
}

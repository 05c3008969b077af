namespace Tessarine.Games.Rescue.Rope;

/// <summary>A shutter that a weight or a bomb can break.</summary>
public sealed class BarrierDestroyer : Component
{
    public required RopeGameManager Game;
    public void Destroy(TriggerManager by)
    {
        Object.Shatter(7);
        Object.SetActive(false);
        if (by.isBomb) by.ExplodeBomb();
        Game.SetBarrierFalse();
    }
}

/// <summary>Carries its body from point to point, with a rest at each.</summary>
public sealed class RigidBodyMover : Component
{
    const float Near = .01f;
    public IReadOnlyList<Spot> points = [];
    public float speed = 1, waitTime = 1;
    public int currentPointIndex;
    float rests;

    protected override void OnStep()
    {
        if (points.Count == 0 || Time.Delta == 0 || (rests -= Time.Delta) > 0) return;
        Vector2 way = points[currentPointIndex] - Object.Position;
        if (way.Length() < Near) { (currentPointIndex, rests) = ((currentPointIndex + 1) % points.Count, waitTime); return; }
        Object.Position += way * MathF.Min(1, speed * Time.Delta / way.Length());
    }
}

/// <summary>Lets the finger pull bodies of some layers about, as on a rubber band.</summary>
public sealed class DragTarget : Component
{
    public uint m_DragLayers;
    public float m_Damping = 1, m_Frequency = 5;
    SceneObject? hold;

    /// <summary>What a press there would take.</summary>
    public Body? Under(Vector2 place) => m_DragLayers == 0 ? null : Scene.Physics().At(place, m_DragLayers).FirstOrDefault(c => c.Body is { Kind: BodyKind.Dynamic })?.Body;

    protected override void OnStep()
    {
        var pointer = Input.Pointer;
        if (pointer.Pressed && Under(pointer.World) is { } body)
        {
            hold = body.Object.Add("hold", body.Object.ToLocal(pointer.World));
            hold.Add<Rod>(r => (r.Place, r.Length, r.Swings, r.Damping) = (pointer.World, 0, m_Frequency, m_Damping));
        }
        if (hold.OrGone() == null) return;
        if (pointer.Held) hold!.Need<Rod>().Place = pointer.World; else hold!.Destroy();
    }
}

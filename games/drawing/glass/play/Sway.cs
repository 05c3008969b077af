namespace Tessarine.Games.Drawing.Glass;

/// <summary>What will fall sways until the pencil lifts, so that one sees it. Only the picture moves.</summary>
public sealed class Sway : Component
{
    const float Lean = 2, Round = 1.9f, Rest = .8f;
    /// <summary>Something firm below it, no farther than that, carries it.</summary>
    const float Gap = .25f;

    public required SceneObject Picture;
    /// <summary>From the object's place down to its underside.</summary>
    public float Foot;
    public float Width;

    bool? hangs;
    float age;

    /// <summary>Nothing carries it, or only what will fall or tip itself.</summary>
    public bool Hangs => hangs ??= !Scene.Physics().Box(Object.WorldPosition - new Vector2(0, Foot + Gap / 2), new(.8f * Width, Gap), 0, 1u << Field.Obstacle, sensors: false)
        .Any(c => c.Body?.Object is { } below && below != Object && below.Get<Hinge>() == null && below.Get<Sway>() is not { Hangs: true });

    protected override void OnStep()
    {
        if (!Hangs) return;
        if (BrimwellGameManager.instance is { IsPouring: true }) { Picture.Turn *= Rest; return; }
        age += Time.Delta;
        Picture.Turn = Lean * MathF.Sin(age / Round * MathF.Tau);
    }
}

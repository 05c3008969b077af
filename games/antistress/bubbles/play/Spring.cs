namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>A soft spring that always wants back to rest; a kick sets it going.</summary>
struct Spring(float stiffness, float damping)
{
    public Vector3 Now { get; private set; }
    Vector3 speed;

    public readonly bool Rests => speed == default && Now == default;

    /// <summary>Roughly how far it will swing, not how fast.</summary>
    public void Kick(Vector3 reach) => speed += reach * MathF.Sqrt(stiffness) * 2;

    public void Step(float seconds)
    {
        speed += (-stiffness * Now - damping * speed) * seconds;
        Now += speed * seconds;
        if (speed.LengthSquared() < 1e-4f && Now.LengthSquared() < 1e-6f) speed = Now = default;
    }
}

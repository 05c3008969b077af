namespace Tessarine.Games.Rescue.Rope;

/// <summary>A cannon that shoots when it is asked to.</summary>
public sealed class ToupFireHandler : Component
{
    /// <summary>Dresses the new object as a bullet.</summary>
    public Action<SceneObject> Bullet = _ => { };
    /// <summary>The muzzle: where the bullet begins, and which way it looks.</summary>
    public required SceneObject BulletPos;

    public SceneObject ShootBullet() => Scene.World.Add("bullet", BulletPos.WorldPosition, o => { o.Turn = BulletPos.Turn; Bullet(o); });
}

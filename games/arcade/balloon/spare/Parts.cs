using System.Numerics;
using Tessarine.Games.Template;

namespace Tessarine.Games.Arcade.Balloon;

// Pieces for later: the flight as it is needs none of them.

/// <summary>Flies straight to its destination and is gone there.</summary>
public sealed class PathedProjectile : Component
{
    public Vector2 Destination { get; set; }
    public float Speed { get; set; }

    protected override void OnStep()
    {
        var way = Destination - Object.Position;
        float most = Speed * Time.Delta;
        if (way.Length() <= most) Object.Destroy(); else Object.Position += Vector2.Normalize(way) * most;
    }
}

/// <summary>Sends one off every so many seconds.</summary>
public sealed class PathedProjectileSpawner : Component
{
    public Vector2 Destination { get; set; }
    public float Speed { get; set; } = 3;
    public float fireRate { get; set; } = 1;

    protected override void OnStart() => Repeat(Fire, fireRate, fireRate);

    void Fire() => Object.Parent!.Add("projectile", Object.Position).Add<PathedProjectile>(p => (p.Destination, p.Speed) = (Destination, Speed)).Object.AddStaged(o => o.Show(BalloonArt.Ruby));
}

/// <summary>The tile of a challenge: passed, next, or still locked.</summary>
public sealed class LevelButton : Component
{
    public int Level { get; set; } = 1;

    protected override void OnCreated()
    {
        int open = LevelController.GetUnlockLevel();
        Object.Show(LevelTile.Of(Level, Level > open ? Pal.Steel : Level == open ? Pal.Guava : Pal.Fern));
    }

    /// <summary>False when it is locked.</summary>
    public bool OnButtonClick()
    {
        if (Level > LevelController.GetUnlockLevel()) return false;
        Records.GameMode = Records.CHALLENGE_MODE;
        CPlayerPrefs.SetInt("current_level", Level);
        return true;
    }
}

/// <summary>A front door of the game's own; the menu leads straight into the game.</summary>
public sealed class HomeController : Component
{
    public void OnPlayClick() => Session.Load("Zephyrine");
    public void OnSettingsClick() => DialogController.instance.ShowDialog(DialogType.Settings);
}

namespace Tessarine.Games.Rescue.Rope;

/// <summary>Sizes in the world that levels, pieces and pictures share.</summary>
public static class RopeField
{
    /// <summary>Stage units a world unit takes: five to the stage's width, the hero is a little higher than one and a half.</summary>
    public const float Unit = 216, Far = .72f;
    public const float HeroHeight = 350, EnemyHeight = 330;
    /// <summary>With it a chain two units long swings to the other side in the second after which a cut takes the hero's speed.</summary>
    public const float Gravity = -20;

    /// <summary>Middle between the hands of a hanging figure, above its feet, and how far each hand is from there.</summary>
    public const float GripY = 1.43f, GripX = .5f;
    public const float BallRadius = .42f;
    public const float Foot = .24f, Body = 1.45f;
    public const float StandHeight = .56f, SpringWidth = .66f, HookWidth = .76f;

    /// <summary>On the stage: the beam's rings, and where lava begins to burn.</summary>
    public const float Rings = 312, Lava = 1540;

    /// <summary>Who meets whom: lava only takes people, a shutter only stops weights, chains meet nobody.</summary>
    public const int People = 1, Chains = 2, Weights = 3, LavaLayer = 4, Shutters = 5;

    /// <summary>A cut slows the game down, so that the player sees what he has done.</summary>
    public const float SlowTime = .12f, Slow = .3f, Lost = SlowTime * (1 - Slow);
    /// <summary>Seconds a swipe of a stored solution takes.</summary>
    public const float SwipeTime = .1f;

    public static float StageY(float world, float zoom) => 960 - world * Unit * zoom;
    public static float WorldY(float stage, float zoom) => (960 - stage) / (Unit * zoom);
    /// <summary>From the middle to the frame.</summary>
    public static float HalfWidth(float zoom) => 484 / (Unit * zoom);
    /// <summary>Height of the anchors beneath the beam.</summary>
    public static float Beam(float zoom) => WorldY(Rings, zoom);
}

namespace Tessarine.Games.Drawing.Smash;

/// <summary>Places, sizes and layers that scenery, pieces and levels share.</summary>
public static class SmashField
{
    public const float Unit = 108, Floor = -5.28f, Wall = 4.46f, Gravity = -16;
    public const float Fruit = .8f, Good = .8f, Bomb = .61f, Weight = .62f, Thorns = .55f;
    /// <summary>Half the width of the drawn line once it is iron.</summary>
    public const float Iron = .27f;
    public static readonly DrawArea Area = new(-4.1f, 3, 4.1f, 6.6f);

    /// <summary>What the pieces ask of each other; the drawn line is told by its component as well.</summary>
    public const int Scenery = 0, Things = 1, Hurts = 9, Drawn = 12, Smashes = 13, LightsBombs = 14, Bad = 16, GoodToo = 18, Debris = 20;

    public static float StageX(float x) => 540 + x * Unit;
    public static float StageY(float y) => 960 - y * Unit;
}

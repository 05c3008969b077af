namespace Tessarine.Games;

/// <summary>How firm the lines of a scene are together; a game may wear them down.</summary>
public sealed class LineResistanceManager : Component
{
    public float allLinesLineResistance, currentLineResistance;

    public void setupdAlllienResistance(float force) => currentLineResistance = allLinesLineResistance += force;
    public void updateAllLineResistance() => currentLineResistance--;
}

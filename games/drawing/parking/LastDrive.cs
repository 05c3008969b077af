namespace Tessarine.Games.Drawing.Parking;

/// <summary>The ways of the last drive that went wrong, for as long as the same level is tried.</summary>
public sealed class LastDrive
{
    int level;
    public Vector2[][] Ways { get; private set; } = [];
    /// <summary>The player has taken one of them again by a tap, and needs no hand that shows it.</summary>
    public bool IsKnown;

    public LastDrive In(int number, int cars)
    {
        if (level != number || Ways.Length != cars) Forget(cars);
        level = number;
        return this;
    }

    public void Forget(int cars) => Ways = [.. Enumerable.Repeat<Vector2[]>([], cars)];
}

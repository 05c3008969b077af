namespace Tessarine.Engine;

/// <summary>Two solid things that touch, seen from the one that is told.</summary>
/// <param name="Speed">At which they met; 0 afterwards.</param>
/// <param name="Force">With which they press against each other in this step: the weight of what rests, and much more at a blow.</param>
public readonly record struct Contact(Collider Own, Collider Other, Vector2 Point, Vector2 Normal, float Speed, float Force);

/// <summary>For components that want to know what their object bumps into. They sit on the collider's object or its body's.</summary>
public interface IContacts
{
    void ContactEnter(Contact contact) { }
    void ContactStay(Contact contact) { }
    void ContactExit(Contact contact) { }
}

/// <summary>For components that want to know what enters a sensor, or which sensors their object enters.</summary>
public interface ISensing
{
    void SensorEnter(Collider own, Collider other) { }
    void SensorStay(Collider own, Collider other) { }
    void SensorExit(Collider own, Collider other) { }
}

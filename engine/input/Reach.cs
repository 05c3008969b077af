namespace Tessarine.Engine;

/// <summary>Finds controls as a player does who reads their names, for everything that plays without eyes.</summary>
public static class Reach
{
    public static IEnumerable<Touch> Controls(this Session session, string? name = null) =>
        session.Lasting.All<Touch>().Concat(session.Scene.All<Touch>()).Where(t => t.On && (name == null || t.Object.Name == name));

    /// <summary>Nothing lies above it.</summary>
    public static bool CanPress(this Session session, Touch t) => session.Input.TouchAt(t.Middle()) == t;

    /// <summary>The one of that name that can be pressed, else any of that name.</summary>
    public static Touch? Control(this Session session, string name) => session.Best(session.Controls(name));

    internal static Touch? Best(this Session session, IEnumerable<Touch> some) => some.FirstOrDefault(session.CanPress) ?? some.FirstOrDefault();

    /// <summary>The middle of what can be touched, on the stage.</summary>
    public static Vector2 Middle(this Touch t)
    {
        var a = t.Area;
        var o = t.Object;
        if (!o.InWorld) return o.ToWorld(new(a.MidX, a.MidY));
        var c = o.Scene.Camera;
        return c.ToStage(o.ToWorld(o.InWorldUnits ? new Vector2(a.MidX, -a.MidY) / c.Unit : new(a.MidX, a.MidY)));
    }
}

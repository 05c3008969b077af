namespace Tessarine.Engine;

/// <summary>The three clocks: game time (scaled, 0 is pause), unscaled time and real time.</summary>
public sealed class Clock(TimeProvider real)
{
    public const float StepSeconds = 1 / 60f;
    /// <summary>So much early is on time: sums of sixtieths are never exact.</summary>
    internal const float Hair = 1e-5f;

    readonly HashSet<object> holders = [];
    float speed = 1;

    /// <summary>Speed of game time; 0 while anybody holds it. Loading a scene sets it back to 1.</summary>
    public float Scale { get => holders.Count > 0 ? 0 : speed; set => speed = value; }
    public bool IsHeld => holders.Count > 0;
    /// <summary>Game time stands still until all who hold it have let go; then it runs on at the speed that the game has set.</summary>
    public void Hold(object who) => holders.Add(who);
    public void LetGo(object who) => holders.Remove(who);
    /// <summary>Game seconds of one step.</summary>
    public float Delta => StepSeconds * Scale;
    public double Now { get; private set; }
    public double Unscaled { get; private set; }
    public long Steps { get; private set; }
    /// <summary>Game seconds since the scene was loaded.</summary>
    public double SinceLoad => Now - loaded;
    double loaded;

    /// <summary>Date and time of the player's machine.</summary>
    public DateTimeOffset Date => real.GetLocalNow();

    internal void Advance() { Now += Delta; Unscaled += StepSeconds; Steps++; }
    /// <summary>Who outlives the scene goes on holding: a level that loads on the way home stands still, too.</summary>
    internal void SceneLoaded() { speed = 1; holders.RemoveWhere(who => who is not Component { Alive: true }); loaded = Now; }
}

namespace Tessarine.Games.Arcade.Spear;

/// <summary>The last flight stays as pale dots until the next touch, also where the room has begun anew: one sees how far off one was.</summary>
public sealed class SpearTrace : Drawer
{
    const float Apart = 47;

    /// <summary>What this visit remembers. Spears of a room that was left stay where they were.</summary>
    sealed class Flown { public int Room; public IReadOnlyList<Spear> Spears = []; }

    public int Room { get; set; }
    /// <summary>Nothing is shown while a spear flies.</summary>
    public Func<bool> Rests { get; set; } = () => true;

    Flown Last => Session.GameState<Flown>();

    public void Keep(IReadOnlyList<Spear> spears) => (Last.Room, Last.Spears) = (Room, spears);
    public void Forget() => Last.Spears = [];

    protected override void Paint(SKCanvas c)
    {
        if (Last.Room != Room || !Rests()) return;
        foreach (var s in Last.Spears)
        {
            float next = Apart, passed = 0;
            for (int i = 1; i < s.Way.Count + (s.isMoving ? 1 : 0); i++)
            {
                Vector2 from = s.Way[i - 1], to = i < s.Way.Count ? s.Way[i] : s.Tip;
                float length = Vector2.Distance(from, to);
                for (; next < passed + length; next += Apart)
                {
                    var at = Vector2.Lerp(from, to, (next - passed) / length);
                    Session.Pictures.Draw(c, SpearArt.Trace, at.X, at.Y);
                }
                passed += length;
            }
        }
    }
}

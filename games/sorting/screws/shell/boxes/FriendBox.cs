namespace Tessarine.Games.Sorting.Screws;

/// <summary>A friend under the title and one large button: praise, notices, the end of a level.</summary>
public abstract class FriendBox : BaseBox
{
    SceneObject? aura;
    protected Tess Friend { get; private set; } = null!;

    /// <summary>Lays everything out and gives the button back. A happy friend stands in a wheel of light.</summary>
    /// <param name="room">Height that stays free above the button: the friend gets smaller.</param>
    protected Button Lay(SceneObject o, string title, Hue hue, Mood mood, string text, Action act, Sign? icon = null, string? name = null, float room = 0)
    {
        float y = 915 - room * .46f, radius = 160 - room * .38f;
        BoxArt.Board(o, 560, 1420, title, hue);
        if (mood is Mood.Happy or Mood.Joy) aura = BoxArt.Aura(o, BoxArt.Middle, y, radius * 1.75f);
        Friend = Tess.Add(o, BoxArt.Middle, y, radius, mood);
        return o.Pill(text, BoxArt.Middle, 1268, 560, 176, Pal.Fern, Live(act), icon, 84, name);
    }

    protected override void OnStep() { if (aura != null) aura.Turn++; }
}

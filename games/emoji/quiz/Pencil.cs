using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Quiz;

/// <summary>The pencil that draws the tip of a line: it flies in with a press, and away again.</summary>
public sealed class Pencil : Component
{
    const float Flight = .12f;
    static readonly Vector2 away = new(1300, 900);

    Vector2 to;
    bool here;

    protected override void OnCreated()
    {
        (Object.Position, Object.Alpha) = (away, 0);
        Object.Show(new("quiz pencil", Box(88, -104, 320, 320), c => Catalogue.Draw(c, "pencil", 88, -104, 138, 10)));
    }

    public void Come(Vector2 at) => (here, to, Object.Position) = (true, at, at + new Vector2(260, -160));
    public void Point(Vector2 at) => to = at;
    public void Leave() => here = false;

    protected override void OnStep()
    {
        Object.Position = Vector2.Lerp(Object.Position, here ? to : away, MathF.Min(1, Time.Delta / Flight * (here ? 4 : 1.2f)));
        // a wide window would show where it waits
        Object.Alpha = Math.Clamp(Object.Alpha + (here ? .34f : -.12f), 0, 1);
    }
}

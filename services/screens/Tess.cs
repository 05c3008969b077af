namespace Tessarine.Services;

/// <summary>Tess in person: she breathes and blinks, whatever else moves her.</summary>
public sealed class Tess : Component
{
    const float Breath = .02f, BreathTime = 2.8f;
    /// <summary>She closes her eyes twice in each round, at uneven distances.</summary>
    const float Round = 8.2f, FirstBlink = 3.3f, BlinkTime = .13f;

    Sprite? sprite;
    Mood mood;
    float radius, age;
    bool blinking;

    public Mood Mood { get => mood; set { if (mood != value) { mood = value; Refresh(); } } }

    /// <summary>Puts her there; <paramref name="radius"/> is half her width.</summary>
    public static Tess Add(SceneObject parent, float x, float y, float radius, Mood mood) =>
        parent.Add("tess", x, y).Add<Tess>(t => (t.radius, t.mood) = (radius, mood));

    protected override void OnCreated()
    {
        sprite = Object.Add<Sprite>();
        Refresh();
    }

    protected override void OnStep()
    {
        age += Clock.StepSeconds;
        Object.Scale = new(1 + Breath * .5f * (1 - MathF.Cos(age / BreathTime * MathF.Tau)));
        float at = age % Round;
        bool closed = mood is not (Mood.Joy or Mood.Sleepy) && (at > FirstBlink && at < FirstBlink + BlinkTime || at > Round - BlinkTime);
        if (closed == blinking) return;
        blinking = closed;
        Refresh();
    }

    void Refresh()
    {
        if (sprite == null) return;
        var (r, now, closed) = (radius, mood, blinking);
        sprite.Picture = new($"tess {now} {r}{(closed ? " blink" : "")}", Kit.Box(0, -r * .2f, r * 2.6f, r * 3), c => Kit.Tess(c, 0, 0, r, now, blink: closed));
    }
}

using System.Numerics;
using Tessarine.Common;

namespace Tessarine.Services;

/// <summary>Tess in person: she breathes and blinks, whatever else moves her, and giggles when she is poked.</summary>
public sealed class Tess : Component
{
    const float Breath = .02f, BreathTime = 2.8f;
    /// <summary>She closes her eyes twice in each round, at uneven distances.</summary>
    const float Round = 8.2f, FirstBlink = 3.3f, BlinkTime = .13f;
    /// <summary>Poked, she wobbles for so long, wider and flatter by that share at first, and looks happier a little longer.</summary>
    const float WobbleTime = .45f, Wobble = .09f, CheerTime = .8f;

    Sprite? sprite;
    Mood mood, shown;
    float radius, age, sincePoke = float.PositiveInfinity;
    bool blinking;

    public Action Clicked { get; set; } = () => { };
    public Mood Mood { get => mood; set { mood = value; Show(); } }

    /// <summary>Puts her there; <paramref name="radius"/> is half her width.</summary>
    public static Tess Add(SceneObject parent, float x, float y, float radius, Mood mood) =>
        parent.Add("tess", x, y).Add<Tess>(t => (t.radius, t.mood) = (radius, mood));

    protected override void OnCreated()
    {
        (sprite, shown) = (Object.Add<Sprite>(), mood);
        var touch = Object.Add<Touch>(t => t.Area = Kit.Box(0, 0, radius * 2, radius * 2));
        touch.Pressed += _ => Poke();
        touch.Clicked += () => Clicked();
        Refresh();
    }

    void Poke()
    {
        sincePoke = 0;
        Session.Play(Sounds.Match(6));
        Show();
    }

    protected override void OnStep()
    {
        age += Clock.StepSeconds;
        sincePoke += Clock.StepSeconds;
        float wobble = sincePoke < WobbleTime ? Wobble * (1 - sincePoke / WobbleTime) * MathF.Cos(sincePoke / WobbleTime * MathF.Tau * 1.5f) : 0;
        Object.Scale = (1 + Breath * .5f * (1 - MathF.Cos(age / BreathTime * MathF.Tau))) * new Vector2(1 + wobble, 1 - wobble);
        Show();
    }

    void Show()
    {
        var now = sincePoke < CheerTime ? mood is Mood.Happy or Mood.Joy ? Mood.Joy : Mood.Happy : mood;
        bool closed = now is not (Mood.Joy or Mood.Sleepy) && (age % Round is > FirstBlink and < FirstBlink + BlinkTime or > Round - BlinkTime);
        if (now == shown && closed == blinking) return;
        (shown, blinking) = (now, closed);
        Refresh();
    }

    void Refresh()
    {
        if (sprite == null) return;
        var (r, now, closed) = (radius, shown, blinking);
        sprite.Picture = new($"tess {now} {r}{(closed ? " blink" : "")}", Kit.Box(0, -r * .2f, r * 2.6f, r * 3), c => Kit.Tess(c, 0, 0, r, now, blink: closed));
    }
}

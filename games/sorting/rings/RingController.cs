namespace Tessarine.Games.Sorting.Rings;

/// <summary>One ring as the player sees it: a plump body over its own soft shadow.</summary>
public sealed class RingController : Component
{
    const float Grow = .22f, Overshoot = .08f;
    const float Settle = .16f, Squash = .1f;
    const float Rest = 19, High = 46, Lift = .12f;
    const float Swell = .07f, SwellTo = 1.2f, Shrink = .13f;
    const int Chips = 8;
    const float Wobble = .07f, WobbleSpeed = 13, Excitement = .12f;

    SceneObject shadow = null!;
    Sprite body = null!;
    float excited;

    public Ring Ring { get; private set; } = null!;

    public static RingController Make(SceneObject parent, Ring ring, Vector2 at) => parent.Add("ring", at, o =>
    {
        // the big one lies beneath, whichever came first
        o.Order = ring.Size is { } size ? 2 + 2 * (int)size : 8;
        o.Scale = new(.001f);
    }).Add<RingController>(r => r.Ring = ring);

    protected override void OnCreated()
    {
        shadow = Object.Add("shadow", 0, Rest, o => o.Show(RingArt.ShadowOf(Ring)));
        body = Object.Add("body").Show(RingArt.Of(Ring));
    }

    /// <summary>It would clear if the held set were dropped now, and can hardly wait.</summary>
    public bool IsExcited { get; set; }

    protected override void OnStep()
    {
        if (!IsExcited && excited == 0) return;
        excited = IsExcited ? MathF.Min(1, excited + Excitement) : MathF.Max(0, excited - Excitement);
        float beat = MathF.Sin((float)Time.Now * WobbleSpeed);
        body.Object.Scale = new(1 + excited * Wobble * (1 + beat));
    }

    public void Appear(float after) => Object.Change(Grow, t =>
        Object.Scale = new(t < .7f ? (1 + Overshoot) * Eases.OutQuad(t / .7f) + .001f : 1 + Overshoot * (1 - Eases.InOutQuad((t - .7f) / .3f)))).Eased(Eases.Linear).After(after);

    /// <summary>The higher it floats, the farther falls its shadow.</summary>
    public void Float(bool high) => shadow.MoveYTo(high ? High : Rest, Lift);

    /// <summary>Squashed by the fall, it comes to rest.</summary>
    public void Land(SceneObject board, Vector2 at, float seconds, bool settles)
    {
        Object.MoveTo(board);
        Object.KillTweens();
        Object.ScaleTo(1, seconds);
        Float(false);
        var flight = Object.MoveTo(at, seconds).Eased(Eases.InQuad);
        if (settles) flight.Then(() => Object.Squash(Squash, Settle).Eased(Eases.Linear));
    }

    /// <summary>Swells, bursts into chips and is gone.</summary>
    public void Burst(float after, Hue hue)
    {
        Object.Order += 30;
        Object.Begin(Swell, () => { Float(true); return t => Object.Scale = new(1 + (SwellTo - 1) * t); }).Eased(Eases.OutQuad).After(after).Then(() =>
        {
            Scatter(hue);
            Object.ScaleTo(.001f, Shrink).Eased(Eases.InQuad).Then(Object.Destroy);
        });
    }

    /// <summary>The chips fly off all around the ring, from where it was.</summary>
    void Scatter(Hue hue) => Object.Parent!.Fling("chips", Object.Position, p =>
    {
        p.Looks.AddRange([Bursts.Chip(hue, 3, 30), Bursts.Chip(hue, 3, 22), Bursts.Chip(hue, 0, 26)]);
        p.Order = 70;
    }, p =>
    {
        float edge = Ring.Size switch { RingType.BIG_RING => 140, RingType.NORMAL_RING => 92, _ => 44 };
        for (int i = 0; i < Chips; i++)
        {
            var (sin, cos) = MathF.SinCos((i + Session.Looks.NextSingle() * .6f) / Chips * MathF.Tau);
            float speed = 260 + Session.Looks.NextSingle() * 300;
            p.Emit(new Vector2(cos, sin) * edge, new(cos * speed, sin * speed - 220), .5f + Session.Looks.NextSingle() * .3f, .8f + Session.Looks.NextSingle() * .5f, Session.Looks.Next(-500, 500));
        }
    });

    /// <summary>Slides out of the picture; another set takes its place.</summary>
    public void Leave(float seconds) => Object.MoveBy(new(900, 0), seconds).Eased(Eases.InCubic).Then(Object.Destroy);
}

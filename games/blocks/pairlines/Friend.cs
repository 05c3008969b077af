/*
 * Shows one friend as a sprite whose picture depends on mood, glance and tilt, while hops and
 * leans move the object itself. Feel and LookRound change that state from outside; OnStep ends a
 * glance and sways a joyful friend. Look must follow each such change, and also reads Radius and
 * Hue, so these have to be set before OnCreated.
 */
namespace Tessarine.Games.Blocks.PairLines;

/// <summary>An end of a pair: worried alone, curious when the line comes near, overjoyed together.</summary>
public sealed class Friend : Component
{
    const float Hop = .4f, Near = 1.18f, LeanTurn = 8, Sway = 2, SwaySeconds = 2.4f, Glance = .7f;

    Sprite sprite = null!;
    int glance, tilt;
    double glanceUntil;
    bool near;
    float home;

    public Hue Hue { get; set; }
    public float Radius { get; set; }
    public Mood Mood { get; private set; } = Mood.Worried;

    protected override void OnCreated()
    {
        sprite = Object.Add<Sprite>();
        home = Object.Y;
        Look();
    }

    void Look() => sprite.Picture = PairArt.FriendPicture(Radius, Hue, Mood, glance, tilt);

    public void Feel(Mood mood, float side = 0)
    {
        if (Mood == Mood.Sleepy && mood != Mood.Sleepy) Pop();
        // Tilt is cleared here because OnStep leaves it alone in moods other than Joy.
        if (Mood != mood) { (Mood, glance, tilt) = (mood, 0, 0); Look(); }
        bool comes = mood == Mood.Wow;
        // Repeated calls with an unchanged nearness stop here, so the movement isn't restarted and
        // side counts only at the moment of coming near.
        if (near == comes) return;
        near = comes;
        Object.ScaleTo(comes ? Near : 1, .14f).Eased(Eases.OutBack);
        Object.TurnTo(comes ? LeanTurn * side : 0, .14f);
    }

    public void Pop() => Object.Punch(.15f, Hop);

    /// <summary>Up, and down again with a squash.</summary>
    public void Jump(float high = 40, float after = 0)
    {
        // The curve is 0 at both ends and 1 at t = .5, so the default jump peaks 40 above home.
        // Measuring from home keeps overlapping jumps from shifting the resting place.
        Object.Change(.3f, t => Object.Y = home - high * 4 * t * (1 - t)).Eased(Eases.Linear).After(after).Then(() => Object.Squash(.14f, .2f));
    }

    /// <summary>Somebody who waits looks for the other one.</summary>
    public void LookRound(int side)
    {
        if (Mood != Mood.Worried) return;
        (glance, glanceUntil) = (side, Time.Now + Glance);
        Look();
    }

    protected override void OnStep()
    {
        if (glance != 0 && Time.Now > glanceUntil) { glance = 0; Look(); }
        if (Mood != Mood.Joy) return;
        // Rounding leaves five tilts, -2 to 2, and a new picture is set only when the number
        // changes.
        int now = (int)MathF.Round(Sway * MathF.Sin((float)(Time.Now / SwaySeconds * Math.Tau % Math.Tau)));
        if (now == tilt) return;
        tilt = now;
        Look();
    }
}

/*
 * Runs a bee through two states told apart by the sign of flying: below zero it rests, from zero
 * on it counts the seconds of flight. Twitch changes only a resting bee, while Wake raises the
 * wings, waits for the stretch and then starts the flight. From there OnStep sets picture, turn
 * and place.
 */
namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>Sleeps on its lid, moves a wing when something lands beside it, and flies loops over the full comb.</summary>
public sealed class Bee : Component
{
    const float TwitchTime = .16f, StretchTime = .3f, Loop = 1.5f, Wide = 330, High = 250;
    const int WingSteps = 3, FlightOrder = 40;

    Sprite sprite = null!;
    Vector2 home;
    float flying = -1, phase;
    int steps;

    public float R;

    protected override void OnCreated()
    {
        sprite = Object.Show(HexagonArt.Bee(R, 0));
        (home, phase) = (Object.Position, Session.Looks.NextSingle() * MathF.Tau);
    }

    public void Twitch()
    {
        if (flying >= 0) return;
        sprite.Picture = HexagonArt.Bee(R, 1);
        Session.Play(HexagonSounds.Bee);
        Object.Punch(.08f, TwitchTime * 2);
        // Asked again, since a flight may have begun during the wait and OnStep then owns the
        // picture.
        Object.Rest(TwitchTime).Then(() => { if (flying < 0) sprite.Picture = HexagonArt.Bee(R, 0); });
    }

    public void Wake(float after) => Call(() =>
    {
        Object.Squash(-.2f, StretchTime);
        sprite.Picture = HexagonArt.Bee(R, 1);
        Session.Play(HexagonSounds.Bee);
        Call(() => { flying = 0; Object.Order += FlightOrder; }, StretchTime);
    }, after);

    protected override void OnStep()
    {
        if (flying < 0) return;
        flying += Time.Delta;
        // Pictures 1 and 2 alternate every three steps: steps 0 to 2 give 1, steps 3 to 5 give 2.
        sprite.Picture = HexagonArt.Bee(R, 1 + steps++ / WingSteps % 2);
        float a = phase + flying / Loop * MathF.Tau;
        Vector2 middle = new(CombLayout.Comb.MidX, CombLayout.Comb.MidY), loop = middle + new Vector2(Wide * MathF.Cos(a), High * MathF.Sin(a * 2 + phase) * .6f + High * .4f * MathF.Sin(a));
        float away = Eases.InOutQuad(MathF.Min(1, flying / .8f));
        var next = Vector2.Lerp(home, loop, away);
        Object.Turn = Math.Clamp((next.X - Object.X) * 1.6f, -24, 24);
        Object.Position = next;
    }
}

using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.PingPong;

/// <summary>
/// Who watches from beside the table: the player's friends below the net, the bot's above it. Each point brings its side one
/// more, and all of them come back to the next match.
/// </summary>
public sealed class PingPongCrowd : Drawer
{
    const float Radius = 27, Beside = 449, FromNet = 112, Apart = 62, Gaze = 6, Far = 700;
    const int Rows = 11;
    public const int Seats = 2 * Rows;
    /// <summary>Seconds in which somebody comes, and in which they jump or hang their heads after a point.</summary>
    const float Comes = .4f, Feels = 1.6f;
    /// <summary>How high they leap for a point, how long a leap takes, and how much later the next row does.</summary>
    const float Leap = 26, LeapTime = .36f, Wave = .045f;
    /// <summary>From so many hits on a rally makes them hop with the ball.</summary>
    const int Hops = 4;
    const float HopTime = .2f;

    /// <summary>The player's friends wear warm colours, the bot's cold ones.</summary>
    static readonly Picture[][] heads = [[.. new[] { Pal.Cherry, Pal.Honey, Pal.Guava, Pal.Tangerine }.Select(Head)], [.. new[] { Pal.Sky, Pal.Grape, Pal.Lagoon, Pal.Blueberry }.Select(Head)]];
    static Picture Head(Hue hue) => new($"ping fan {hue.Name}", Box(0, 4, 2.5f * Radius, 2.7f * Radius), c =>
    {
        using (var shadow = Oval(0, 12, Radius, Radius * .9f)) Fill(c, shadow, Pal.Ink.Shadow.A(.35f), 10);
        Ball(c, 0, 0, Radius, hue, false);
    });
    static Picture Look(Mood mood) => new($"ping fan face {mood}", Box(0, 0, 2 * Radius, 2 * Radius), c => Face(c, 0, 0, Radius * .84f, mood));

    readonly float[] sinceCame = [9, 9];
    float sincePoint = 9, sinceHit = 9;
    bool cheersMine;

    public required PingPongScene.Matches Visit { get; set; }
    public required PingPongManager Rules { get; set; }
    /// <summary>Hits of the rally.</summary>
    public int Rally { get; set; }

    protected override bool OnlyPictures => true;

    public void Hit() => sinceHit = 0;

    public void Point(bool mine)
    {
        (sincePoint, cheersMine) = (0, mine);
        int side = mine ? 0 : 1;
        if (Visit.Fans[side] < Seats) { Visit.Fans[side]++; sinceCame[side] = 0; }
        Session.Play(PingPongSounds.Applause(Visit.Fans[side] * (Rally < PingPongView.LongRally ? 1 : 2)));
    }

    protected override void OnStep()
    {
        float d = Time.Delta;
        sincePoint += d;
        sinceHit += d;
        for (int i = 0; i < 2; i++) sinceCame[i] += d;
    }

    protected override void Paint(SKCanvas c)
    {
        var ball = Rules.ball;
        var eyes = new SKPoint(Units(ball.At.X), -Units(ball.At.Y));
        bool feels = sincePoint < Feels;
        for (int side = 0; side < 2; side++)
        {
            bool glad = feels && side == 0 == cheersMine;
            var face = Look(feels ? glad ? Mood.Joy : Mood.Sad : Rally >= PingPongView.LongRally ? Mood.Wow : Mood.Happy);
            for (int i = 0; i < Visit.Fans[side]; i++)
            {
                int row = i / 2;
                var at = new SKPoint(i % 2 == 0 ? -Beside : Beside, (side == 0 ? 1 : -1) * (FromNet + Apart * row));
                float up = glad ? Leap * MathF.Abs(MathF.Sin(MathF.PI * MathF.Max(0, sincePoint - Wave * row) / LeapTime)) * (1 - sincePoint / Feels)
                    : Rally >= Hops && sinceHit < HopTime && i % 2 == Rally % 2 ? MathF.Min(14, 2 * Rally) * MathF.Sin(MathF.PI * sinceHit / HopTime) : 0;
                float came = i == Visit.Fans[side] - 1 ? Math.Clamp(sinceCame[side] / Comes, 0, 1) : 1;
                var look = ball.IsShown ? eyes - at : default;
                float far = MathF.Max(Far, look.Length);
                c.Save();
                c.Translate(at.X, at.Y - up);
                if (came < 1) c.Scale(Eases.OutBack(came));
                Session.Pictures.Draw(c, heads[side][(i * 3 + row) % heads[side].Length], 0, 0);
                Session.Pictures.Draw(c, face, look.X / far * Gaze, look.Y / far * Gaze);
                c.Restore();
            }
        }
    }
}

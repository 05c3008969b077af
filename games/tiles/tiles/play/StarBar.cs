/*
 * Counts burst triples and shows them as a bar with three stars. Tray calls Fly when a triple
 * bursts; three small stars fly to where the fill will end, and the landing of the last one calls
 * Arrive, which raises the count, fills the bar and lights the stars whose share is reached.
 * HasClock has to be set before creation, since the bar and its stars are laid out once there.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Tiles;

/// <summary>Fills with every triple; a star lights up at each third of the way.</summary>
public sealed class StarBar : Component
{
    const float Y = 222, Right = 960, Radius = 46;
    const float FlyTime = .3f, Apart = .1f;

    readonly SceneObject[] lit = new SceneObject[3];
    ProgressBar bar = null!;
    int arrived, stars;

    public required LevelManager Level { get; set; }

    /// <summary>A clock takes the left end of the row.</summary>
    public bool HasClock { get; set; }
    float Left => HasClock ? 344 : 120;
    float Width => Right - Left;

    /// <summary>
    /// Without a clock the row runs from 120 to 960, so the stars stand at 400, 680 and 936; the
    /// last is drawn in by 24.
    /// </summary>
    float StarX(int i) => Left + Width * (i + 1) / 3f - (i == 2 ? 24 : 0);
    float Value => (float)arrived / Math.Max(1, Level.generator.Triples);

    protected override void OnCreated()
    {
        bar = Object.Add("bar").Add<ProgressBar>(b => b.Area = new(Left, Y - 30, Left + Width, Y + 30));
        for (int i = 0; i < 3; i++)
        {
            var place = Object.Add("place", StarX(i), Y - 2, o => o.Order = 2);
            place.Show(new("star to come", Box(0, 0, 2 * Radius, 2 * Radius), c =>
            {
                using var p = StarPath(0, 0, Radius);
                Line(c, p, Pal.Ink.Lip, 12);
                Toy(c, p, Pal.Ink with { Body = Pal.Ink.Light, Light = Pal.Steel.Lip }, 5, 0, false);
            }));
            lit[i] = place.Add("star", o => o.Scale = new(.001f));
            lit[i].Show(new("star there", Box(0, 0, 2 * Radius, 2 * Radius), c => Star(c, 0, 0, Radius)));
        }
    }

    /// <summary>A spark runs ahead of the fill.</summary>
    void Trail(float from, float to) => Object.Add("trail", from, Y, o =>
    {
        o.Order = 4;
        o.Show(new("bar spark", Box(0, 0, 84, 84), c => Signs.Spark(c, 0, 0, 40)) { Margin = 6 });
        o.MoveAt(new(to, Y), 420).Then(() => { Object.Sparkle(new(to, Y), 3); o.Destroy(); });
    });

    /// <summary>Three stars fly from a triple to the end of the bar, one after another.</summary>
    public void Fly(Vector2 from)
    {
        // Aims at the fill with this triple included, since arrived lacks it until the last star
        // lands.
        float value = Math.Min(1, (arrived + 1f) / Math.Max(1, Level.generator.Triples));
        var to = new Vector2(Left + 30 + (Width - 60) * value, Y);
        for (int i = 0; i < 3; i++)
        {
            var star = Object.Add("flying star", from.X, from.Y, o => { o.Layer = TilePiece.TopLayer; o.Order = TilePiece.TopOrder + 100; o.Scale = new(.001f); });
            star.Show(new("small star", Box(0, 0, 56, 56), c => Star(c, 0, 0, 28)) { Margin = 12 });
            star.ScaleTo(1, .1f).After(i * Apart);
            // Only the third star counts the triple, else it would count three times.
            bool last = i == 2;
            star.FlyTo(to, FlyTime, 30).Eased(Eases.InQuad).After(i * Apart + .02f).Then(() => { star.Destroy(); Object.Sparkle(to, 2); if (last) Arrive(); });
        }
    }

    void Arrive()
    {
        float from = Left + Width * Value;
        arrived++;
        bar.Value = Value;
        Trail(from, Left + Width * Value);
        // With 10 triples the marks are 3.33, 6.67 and 10, so stars light at the 4th, 7th and
        // 10th; the .01 absorbs float rounding. One triple can pass several marks: in a level of a
        // single triple it lights all three.
        for (; stars < 3 && arrived >= (stars + 1) * Level.generator.Triples / 3f - .01f; stars++)
        {
            lit[stars].ScaleTo(1, .25f).Eased(Eases.OutBack);
            Object.Sparkle(new(StarX(stars), Y), 6);
            GameAudio.inst?.PlayStarFill(stars + 1);
        }
    }
}

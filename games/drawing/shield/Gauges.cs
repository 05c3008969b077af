/*
 * Shows the ink and the countdown. GameManager.OnStep calls ShieldInk.Drain while a line is open,
 * and its true ends the stroke; DrawManager calls Begin when a stroke starts and GiveBack when it
 * is cancelled. The amounts, the current bar and the masks have to change together, as a mask only
 * follows when its Area is set again. CountRing is hidden until Enter, takes its share and number
 * from Show, and hides again after Leave.
 */
namespace Tessarine.Games.Drawing.Shield;

/// <summary>Three bars of ink, used up from the left; each that isn't emptied is a star.</summary>
public sealed class ShieldInk : Component
{
    /// <summary>Shares a second: they last 4, 3.3 and 2.9 seconds.</summary>
    static readonly float[] Thirst = [.25f, .3f, .35f];
    const float Y = 258, High = 64, Wide = 270, Step = 296, First = 150, Last = .3f;

    readonly float[] left = [1, 1, 1];
    readonly Mask[] fills = new Mask[3];
    readonly SceneObject[] stars = new SceneObject[3];
    /// <summary>
    /// The bar in use, 0 to 2, or 3 when all the ink is gone. Bars before it are empty, those after
    /// it full.
    /// </summary>
    int bar, barBefore;
    float[] before = [1, 1, 1];

    /// <summary>
    /// A bar that is only begun still counts: halfway through the second, bar is 1 and there are 2
    /// stars.
    /// </summary>
    public int Stars => 3 - bar;
    public float Left(int bar) => left[bar];

    static readonly Picture Track = new("ink track", Kit.Box(0, 0, Wide, High), c => { using var track = Kit.Block(0, 0, Wide, High, High / 2); Kit.Well(c, track, Pal.Ink.Body, 9); });
    static readonly Picture Full = new("ink", Kit.Box(0, 0, Wide, High), c => Kit.Progress(c, Kit.Box(0, 0, Wide, High), 1, Pal.Lagoon));
    static Picture Star(bool lit) => new($"ink star {lit}", Kit.Box(0, 0, 100, 100), c => Kit.Star(c, 0, 0, 46, lit));

    protected override void OnCreated()
    {
        Object.Add("pencil", 84, 300, o => { (o.Turn, o.Scale) = (28, new(.72f)); o.Show(LineToy.Pencil(Pal.Lagoon)); });
        for (int i = 0; i < 3; i++)
        {
            float x = First + Step * i + Wide / 2;
            Object.Add("track", x, Y, o => o.Show(Track));
            // The lambdas capture n, since a for loop has a single i that they would all share.
            int n = i;
            Object.Add("fill", x, Y, o => { fills[n] = o.Add<Mask>(m => m.Area = Area(n)); o.Add("ink", f => f.Show(Full)); });
            Object.Add("place", x, Y - 8, o => o.Show(Star(false), 1));
            stars[i] = Object.Add("star", x, Y - 8, o => { o.Order = 2; o.Show(Star(true)); });
        }
    }

    /// <summary>
    /// The left edge stays and the right one moves: at 135 for a full bar, 0 for half, -135 for an
    /// empty one.
    /// </summary>
    SKRect Area(int i) => new(-Wide / 2 - 20, -High, -Wide / 2 + Wide * left[i], High);

    /// <summary>Remembers how much there is, should the stroke not count.</summary>
    public void Begin() => (before, barBefore) = ([.. left], bar);

    public void GiveBack()
    {
        // Copied into the same array, so before stays apart from what Drain changes later.
        before.CopyTo(left, 0);
        bar = barBefore;
        for (int i = 0; i < left.Length; i++)
        {
            fills[i].Area = Area(i);
            // Stars of bars that were empty before the stroke stay lost.
            if (i < bar) continue;
            // A star may still be falling and fading, which would carry it off again after it is
            // put back.
            stars[i].KillTweens();
            (stars[i].Position, stars[i].Alpha, stars[i].Turn) = (new(First + Step * i + Wide / 2, Y - 8), 1, 0);
        }
    }

    /// <summary>True when that was the last drop.</summary>
    public bool Drain(float seconds)
    {
        if (bar > 2) return false;
        // What a step takes beyond 0 is dropped, not charged to the next bar.
        left[bar] = MathF.Max(0, left[bar] - Thirst[bar] * seconds);
        fills[bar].Area = Area(bar);
        var star = stars[bar];
        // The star trembles in the bar's last .3 seconds; for the first bar that is below .3 * .25
        // = .075.
        star.Turn = left[bar] < Last * Thirst[bar] ? 10 * MathF.Sin(left[bar] * 400) : 0;
        if (left[bar] > 0) return false;
        star.KillTweens();
        star.MoveBy(new(0, 120), .2f).Eased(Eases.InQuad);
        star.FadeTo(0, .2f);
        Session.Play(Sounds.WoodTap, .6f);
        // Emptying the third bar makes bar 3 and returns true; later calls stop at the top with
        // false.
        return ++bar > 2;
    }
}

/// <summary>The seconds that are left, in a ring that empties.</summary>
public sealed class CountRing : Component
{
    const float R = 92;
    Label label = null!;
    float share = 1;
    int number;

    static readonly Picture Disc = new("count disc", Kit.Box(0, 0, 2 * R + 40, 2 * R + 40), c =>
    {
        using var disc = Kit.Circle(0, 0, R + 20);
        Kit.Toy(c, disc, Pal.Cream, 13);
        using var track = Kit.Circle(0, 0, R);
        Kit.Well(c, track, Pal.Ink.Body, 8);
    });

    protected override void OnCreated()
    {
        Object.Show(Disc);
        Object.Paint(c =>
        {
            if (share <= 0) return;
            // Starts at the top, and half the time left gives 180 degrees. The cap just under 360
            // keeps a full ring an open arc.
            using var arc = Kit.Build(b => b.AddArc(Kit.Box(0, 0, R * 1.62f, R * 1.62f), -90, MathF.Min(359.9f, share * 360)));
            Kit.Line(c, arc, Pal.Honey.Lip, 22, 3);
            Kit.Line(c, arc, Pal.Honey.Body, 22);
        }, 1);
        label = Object.Label("5", 0, 0, 85, SKColors.White);
        Object.SetActive(false);
    }

    public void Enter()
    {
        Object.SetActive(true);
        Object.Scale = new(.3f);
        Object.ScaleTo(1, .22f).Eased(Eases.OutBack);
    }

    public void Leave() { Object.ScaleTo(.2f, .16f).Then(() => Object.SetActive(false)); }

    public void Show(float share, int number)
    {
        // Taken at every call, so the ring shrinks smoothly; the label changes and jumps only with
        // a new number.
        this.share = share;
        if (this.number == number) return;
        this.number = number;
        label.Text = $"{number}";
        label.Object.Punch(.3f, .2f);
        // The last second gets a second jump, about halfway through.
        if (number == 1) label.Object.Punch(.3f, .2f).After(.45f);
    }
}

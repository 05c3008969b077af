/*
 * Shows how far the player is in a pair of levels: a bar, two numbered discs and a gift at the
 * end. Step must be set before OnCreated, which lays everything out from it; setting it later
 * redraws nothing. CompleteProgress then turns the current disc into a ticked one and moves the
 * bar on, while a tap on the gift goes to Remind.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Match;

/// <summary>The two levels of a pair, and the surprise behind them.</summary>
public sealed class ProgressBar : Component
{
    const float Y = 230;
    static readonly SKRect area = new(230, Y - 24, 850, Y + 24);

    Engine.ProgressBar bar = null!;
    readonly Sprite[] steps = new Sprite[2];
    SceneObject gift = null!;

    /// <summary>0 for the first level of a pair, 1 for the second.</summary>
    public int Step { get; set; }

    protected override void OnCreated()
    {
        bar = Object.Add("bar").Add<Engine.ProgressBar>(b => (b.Area, b.Value) = (area, Step == 0 ? .18f : .56f));
        // With Step 1, disc 0 is done and disc 1 is current; they stand at x 270 and 530.
        for (int i = 0; i < 2; i++) steps[i] = Object.Add($"step {i + 1}", 270 + i * 260, Y, o => o.Order = 5).Show(Disc(i, i < Step, i == Step));
        gift = Object.Add("gift", 822, Y - 10, o => { (o.Order, o.Turn) = (6, 8); o.Show(Catalogue.Picture("gift", 62)); });
        gift.Add<Touch>(t => t.Area = Box(0, 0, 130, 130)).Pressed += _ => { Session.Play(Sounds.Tap); Remind(); };
    }

    /// <summary>The level is won.</summary>
    public void CompleteProgress()
    {
        steps[Step].Picture = Disc(Step, true, false);
        steps[Step].Object.Punch(.25f, .3f);
        bar.Value = Step == 0 ? .5f : 1;
        if (Step == 1) gift.Punch(.3f, .5f);
    }

    /// <summary>Who asks for the surprise too early sees what it waits for.</summary>
    public void Remind()
    {
        // At Step 0 both discs jump, at Step 1 just the second.
        for (int i = Step; i < steps.Length; i++) steps[i].Object.Punch(.25f, .3f);
        gift.Shake(10, .4f);
    }

    /// <summary>
    /// The key holds all three arguments, because each of them changes the drawing.
    /// </summary>
    static Picture Disc(int i, bool done, bool now) => new($"match step {i} {done} {now}", Box(0, 0, 110, 116), c =>
    {
        var h = done ? Pal.Fern : now ? Pal.Sky : Pal.Ink;
        using var rim = Circle(0, 0, 48);
        Fill(c, rim, SKColors.White);
        using var d = Circle(0, -3, 39);
        Toy(c, d, h, 7, 0, false);
        if (!done) { Title(c, $"{i + 1}", 0, -2, 50, SKColors.White, SKColors.White, Deep(h), rim: .2f, lip: .04f); return; }
        using var tick = Svg("M-17 -3 l12 13 l22 -25");
        Line(c, tick, SKColors.White, 12);
    });
}

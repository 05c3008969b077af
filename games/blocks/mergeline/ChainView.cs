/*
 * Draws the held chain as a list of links: Join adds one for the newest sweet, Back takes off the
 * last, and Clear drops them all and hides the bubble. The links must keep step with the caller's
 * chain, since Back takes the last entry to be the sweet just given up. Preview leaves the links
 * alone and places the bubble from the slots passed to it.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.MergeLine;

/// <summary>The chain as one thing: a white rim round all its sweets and the ribbon between them; above it the number it would make.</summary>
public sealed class ChainView : Component
{
    const float Grow = .07f;
    /// <summary>Below the finger the hand hides the bubble: a place there must be so much freer.</summary>
    const float UnderHand = 40;
    /// <summary>
    /// In chain order; the first has only a rim, since band and ribbon need a sweet before it.
    /// </summary>
    readonly List<(SceneObject Rim, SceneObject? Band, SceneObject? Ribbon)> links = [];
    SceneObject bubble = null!;
    Sprite preview = null!;
    /// <summary>
    /// The number in the bubble, back to 0 when it hides, so that the next chain draws its number
    /// afresh.
    /// </summary>
    int shown;

    protected override void OnCreated() => bubble = Object.Add("preview", o =>
    {
        o.Order = 400;
        o.Show(new("chain bubble", Box(0, 0, 250, 270), c => { using var card = Block(0, 0, 232, 232, 84); Shadow(c, card, 22, 30, Pal.Ink.Shadow.A(.6f)); Toy(c, card, Pal.Cream, 14, 0, false); }));
        preview = o.Add("number", 0, -8, n => { n.Order = 1; n.Scale = new(.96f); }).Add<Sprite>();
        o.SetActive(false);
    });

    /// <summary>
    /// The chain must already hold the new sweet: its last two slots are the ends of the band.
    /// </summary>
    public void Join(IReadOnlyList<int> chain, int number)
    {
        var at = MergeLineScene.Place(chain[^1]);
        var rim = Object.Add("rim", at.X, at.Y, o =>
        {
            o.Order = -20;
            o.Show(new("chain rim", Box(0, 9, 196, 212), c => { using var p = Block(0, 9, 190, 208, 94); Shadow(c, p, 18, 26, Pal.Ink.Shadow.A(.5f)); Fill(c, p, SKColors.White); }));
        });
        rim.Scale = new(.8f);
        rim.ScaleTo(1, Grow).Eased(Eases.OutBack);
        SceneObject? band = null, ribbon = null;
        if (chain.Count > 1)
        {
            var (from, hue) = (MergeLineScene.Place(chain[^2]), BoardParts.Power(number));
            band = Object.Add("band", o => { o.Order = -10; o.Line([from, at], 92, new Coat(SKColors.White)); });
            ribbon = Object.Add("ribbon", o => { o.Order = -5; o.Line([from, at], 66, new Coat(hue.Lip), new Coat(hue.Body, .8f), new Coat(hue.Light.A(.8f), .18f) { Down = -.15f }); });
            foreach (var o in new[] { band, ribbon }) { var s = o.Need<Stroke>(); s.To = .05f; o.Change(Grow, t => s.To = MathF.Max(.05f, t)); }
        }
        links.Add((rim, band, ribbon));
    }

    /// <summary>The last link snaps home.</summary>
    public void Back()
    {
        if (links.Count == 0) return;
        var (rim, band, ribbon) = links[^1];
        // The entry goes at once, while its band still shrinks, so that a Join in the meantime
        // follows the right link.
        links.RemoveAt(links.Count - 1);
        rim.Destroy();
        foreach (var o in new[] { band, ribbon }) if (o != null) { var s = o.Need<Stroke>(); o.Change(Grow, t => s.To = 1 - t).Then(o.Destroy); }
    }

    public void Clear()
    {
        foreach (var (rim, band, ribbon) in links) { rim.Destroy(); band?.Destroy(); ribbon?.Destroy(); }
        links.Clear();
        bubble.SetActive(false);
        shown = 0;
    }

    /// <summary>The bubble stands beside the last sweet, where it covers no link and none that could be the next.</summary>
    public void Preview(IReadOnlyList<int> chain, int number, IEnumerable<int> next)
    {
        if (chain.Count < 2) { bubble.SetActive(false); shown = 0; return; }
        var last = MergeLineScene.Place(chain[^1]);
        Vector2[] sides = [new(190, -210), new(-190, -210), new(0, -260), new(250, 0), new(-250, 0), new(190, 210), new(-190, 210), new(0, 260), new(0, -390), new(390, 0), new(-390, 0)];
        Vector2[] links = [.. chain.Concat(next).Select(i => MergeLineScene.Place(i))];
        // A place scores its distance to the nearest link, capped at 230, so places that are clear
        // enough tie and the earliest in the list wins. If the sweet up to the right is in the
        // chain, the first place lies only about 16 from it and loses. Straight left or right
        // stays within the bounds from every slot, so MaxBy never meets an empty list.
        var best = sides.Select(s => last + s).Where(p => p.X is > 140 and < 940 && p.Y is > 200 and < 1560)
            .MaxBy(p => links.Min(l => MathF.Min(230, Vector2.Distance(l, p))) - (p.Y > last.Y ? UnderHand : 0));
        bool first = !bubble.ActiveSelf;
        bubble.SetActive(true);
        if (first) (bubble.Position, bubble.Scale) = (best, new(.5f)); else bubble.MoveTo(best, .1f);
        bubble.ScaleTo(1, .12f).Eased(Eases.OutBack);
        if (shown == number) return;
        shown = number;
        preview.Picture = MergeLineScene.Sweet(number);
        preview.Object.Squash(-.3f, .12f);
    }
}

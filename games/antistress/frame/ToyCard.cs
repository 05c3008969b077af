/*
 * Shows an item on a button whose colour follows two states, chosen and locked. Both changes end
 * in Refresh, which hands the button a new key and a new way to draw its face. Item and padlock
 * are objects of their own above that face, so they can move without it being redrawn. Chosen
 * outranks locked in colour, but the padlock stays until Unlock.
 */
namespace Tessarine.Games.Antistress;

/// <summary>The button of one item: honey for the chosen one, cream for the open ones, a padlock on the others.</summary>
public sealed class ToyCard : Component
{
    /// <summary>An opened padlock hops and drops off the card.</summary>
    const float DropTime = .5f, DropDepth = 230, DropTurn = 50;
    const float Lip = 14, Radius = 38, LockSize = 44, Frame = 18;
    public static readonly SKRect Area = Kit.Box(0, 0, 176, 200);
    static readonly Hue Closed = Pal.Lagoon with { Light = Pal.Lagoon.Body, Body = Pal.Mix(Pal.Lagoon.Body, Pal.Lagoon.Lip, .45f), Lip = Pal.Lagoon.Shadow };

    bool chosen;
    SceneObject marker = null!, small = null!;

    /// <summary>The item, small, round 0,0.</summary>
    public required Picture Picture { get; set; }
    public required Button Button { get; set; }
    /// <summary>
    /// Setting the same value again does nothing, so the card is punched only when it becomes
    /// chosen.
    /// </summary>
    public bool Chosen { get => chosen; set { if (chosen == value) return; chosen = value; Refresh(); if (value) Object.Punch(.06f); } }
    /// <summary>Given at the start; <see cref="Unlock"/> ends it.</summary>
    public bool Locked { get; set; }

    protected override void OnCreated()
    {
        marker = Object.Add("lock", 46, 58, o => { o.Order = 2; o.Show(new("toy lock", Kit.Box(0, 0, 100, 120), c => Padlock(c, 0, 0, LockSize))); });
        marker.SetActive(Locked);
        Session.Pictures.Prepare(Picture);
        small = Object.Add("item", o => { o.Order = 1; o.Show(Picture); });
        Refresh();
    }

    public void Unlock()
    {
        // A second call would send the padlock down another 230.
        if (!Locked) return;
        Locked = false;
        Refresh();
        marker.MoveYTo(marker.Y + DropDepth, DropTime).Eased(Eases.InBack).Then(() => marker.SetActive(false));
        marker.TurnTo(DropTurn, DropTime).Eased(Eases.InQuad);
        // Waits .35 s and fades for .15 s, so it ends together with the drop.
        marker.FadeTo(0, DropTime * .3f).After(DropTime * .7f);
        Scene.Stage.Burst(marker.WorldPosition, Pal.Honey, 10);
        Session.Play(Sounds.Star(3), .6f);
    }

    void Refresh()
    {
        // Before creation there is no marker yet; OnCreated calls again once there is.
        if (marker == null) return;
        var hue = chosen ? Pal.Honey : Locked ? Closed : Pal.Cream;
        bool rim = chosen;
        // Holds both things the face is drawn by, hue and rim; whatever else the face comes to
        // depend on belongs in here too.
        Button.Key = $"toy card {hue.Name} {Locked} {rim}";
        Button.Face = (c, press) =>
        {
            // Nine units wider than the card on each side, and moved down by half the lip to
            // surround card and lip together.
            if (rim) { using var white = Kit.Block(0, Lip / 2, Area.Width + 18, Area.Height + Lip + 18, Radius + 8); Kit.Fill(c, white, SKColors.White); }
            Kit.Card(c, Area, Radius, Lip, press, hue);
            if (!rim) return;
            // honey things would be lost on honey
            var inner = SKRect.Inflate(Area, -Frame, -Frame);
            inner.Offset(0, Lip * press);
            using var window = Kit.Round(inner, Radius - Frame);
            Kit.Fill(c, window, Pal.Mix(Pal.Honey.Light, SKColors.White, .3f));
        };
        Button.Refresh();
    }

    /// <summary>
    /// Sinks with the face by the same lip times press: from -4 at rest to 10 at a press of 1.
    /// </summary>
    protected override void OnStep() => small.Y = -4 + Lip * Button.Press;

    static void Padlock(SKCanvas c, float x, float y, float s)
    {
        using var bow = Kit.Tube(Kit.Build(b =>
        {
            b.MoveTo(x - s * .4f, y);
            b.LineTo(x - s * .4f, y - s * .5f);
            b.ArcTo(Kit.Box(x, y - s * .5f, s * .8f, s * .8f), 180, 180, false);
            b.LineTo(x + s * .4f, y);
        }), s * .26f);
        using var body = Kit.Block(x, y + s * .3f, s * 1.5f, s * 1.16f, s * .36f);
        // Both dark outlines come before the fills, so neither cuts across the other part; the
        // body, filled last, covers the feet of the bow.
        Kit.Line(c, bow, Pal.Ink.Lip, s * .26f);
        Kit.Line(c, body, Pal.Ink.Lip, s * .26f);
        Kit.Toy(c, bow, Pal.Steel, 3, 0, false);
        Kit.Toy(c, body, Pal.Honey, s * .14f, 0, false);
        using var hole = Kit.Circle(x, y + s * .2f, s * .17f);
        using var slot = Kit.Block(x, y + s * .42f, s * .15f, s * .36f, s * .07f);
        Kit.Fill(c, hole, Pal.Honey.Shadow);
        Kit.Fill(c, slot, Pal.Honey.Shadow);
    }
}

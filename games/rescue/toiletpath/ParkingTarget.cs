/*
 * Draws a cabin twice, plain and lit, with a toilet in it, and changes what shows as play goes on.
 * OnCreated builds the sprites that the rest works on: Glow fades the lit twin in and out over the
 * plain one, and GetDoorOpenSprites gives the toilet its picture. While the component is enabled,
 * the seat event calls the latter again.
 */
namespace Tessarine.Games.Rescue.ToiletPath;

/// <summary>A cabin with its toilet; only its owner may enter.</summary>
public sealed class ParkingTarget : Component
{
    /// <summary>
    /// The art puts the walls 168 to each side of the middle, so this scale makes them HalfCabin to
    /// each side.
    /// </summary>
    const float Scale = PathWalk.HalfCabin / 168, Breath = 1.1f;

    public ParkingColor parkingColor;
    SceneObject near = null!;
    Sprite toilet = null!;

    public Hue Hue => parkingColor == ParkingColor.Boy ? Pal.Sky : Pal.Guava;
    Dress Owner => parkingColor == ParkingColor.Boy ? Cast.Boy : Cast.Girl;
    /// <summary>Where a child that sits has its feet.</summary>
    public Vector2 Seat => Object.Position + new Vector2(0, -18);

    protected override void OnCreated()
    {
        Object.Add("cabin", o => { o.Order = -3000; o.Show(Cabin(false)); });
        near = Object.Add("near", o => { (o.Order, o.Alpha) = (-2990, 0); o.Show(Cabin(true)); });
        toilet = Object.Add("toilet", 0, -24).Show(null!);
        GetDoorOpenSprites();
    }

    Picture Cabin(bool lit) => new($"cabin {parkingColor} {lit}", new(-160, -350, 160, 20), c =>
    {
        c.Scale(Scale);
        PathArt.Cabin(c, 0, 0, Hue, Owner, lit);
    });

    protected override void OnEnabled() => ToiletSeatSelection.toiletSelected += GetDoorOpenSprites;
    protected override void OnDisabled() => ToiletSeatSelection.toiletSelected -= GetDoorOpenSprites;

    /// <summary>Shows the seat that the player has chosen.</summary>
    public void GetDoorOpenSprites() => toilet.Picture = Seats.Toilet(parkingColor != ParkingColor.Boy, 250);

    /// <summary>The cabin to which the ribbon may lead breathes.</summary>
    public void Glow(bool on)
    {
        // A loop left by an earlier call would go on pulling at the alpha, so it ends before the
        // new fade.
        near.KillTweens();
        near.FadeTo(on ? 1 : 0, .12f).Then(() => { if (on) near.FadeTo(.55f, Breath / 2).Eased(Eases.InOutSine).Loop(); });
    }

    public void Hearts()
    {
        for (int i = 0; i < 3; i++)
        {
            int side = i - 1;
            Object.Add("heart", side * 70, -200, o =>
            {
                (o.Order, o.Scale) = (4000, new(.01f));
                o.Show(new("path heart", Kit.Box(0, 0, 70, 70), c => Kit.Heart(c, 0, 0, 28)) { Margin = 12 });
                o.ScaleTo(1, .2f).Eased(Eases.OutBack).After(i * .1f);
                o.MoveTo(side * 110, -330 - 30 * (i % 2), .9f).Eased(Eases.OutQuad).After(i * .1f);
                // The fade ends last, so it may destroy the heart: for i = 2 the move ends at 1.1
                // seconds, the fade at 1.2.
                o.FadeTo(0, .3f).After(.7f + i * .1f).Then(o.Destroy);
            });
        }
    }
}

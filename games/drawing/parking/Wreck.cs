/*
 * Shows a crash with short-lived objects that destroy themselves after their last animation. Bang
 * marks the place; Throw works out where one car ends up, moves its drawn object there and hangs
 * smoke, hub cap and stars on the car's parent, so that they don't turn with it. VehicleData is
 * only read, so its Place stays where the car was hit.
 */
namespace Tessarine.Games.Drawing.Parking;

/// <summary>What a crash looks like: a bang between the two, a car thrown back, smoke from its bonnet, stars round its roof.</summary>
static class Wreck
{
    const float Thrown = .28f, Dizzy = 1.6f;

    /// <summary>The bang itself, once for each place.</summary>
    public static void Bang(SceneObject world, Vector2 at)
    {
        world.Add("shock", at, o =>
        {
            (o.Order, o.Scale) = (78, new(.3f));
            o.Show(ParkingArt.Ring(1));
            o.ScaleTo(2.1f, .35f).Eased(Eases.OutQuad);
            o.FadeTo(0, .35f).Then(o.Destroy);
        });
        world.Burst(at, Pal.Honey, 9, order: 79);
    }

    /// <summary>Throws a car half its length back from where it was hit, spinning a little, and lets it smoke.</summary>
    public static void Throw(SceneObject car, VehicleData v, Vector2 hit, float size)
    {
        var (sin, cos) = MathF.SinCos(v.Nose * MathF.PI / 180);
        Vector2 nose = new(cos, sin), away = v.Place - hit;
        // A hit at the car's very centre gives no direction, and normalizing zero would yield NaN,
        // so the car then goes straight back.
        away = away.Length() < .01f ? -nose : Vector2.Normalize(away);
        // from the side it is pushed aside, from the front straight back
        var thrown = Vector2.Normalize(away - nose * .4f) * 1.05f * size;
        // Only the end point is clamped, to .8 * size inside the field's edges.
        Vector2 room = new(.8f * size, .8f * size), from = v.Place,
            to = Vector2.Clamp(from + thrown, new Vector2(-ParkingField.Wall, ParkingField.Bottom) + room, new Vector2(ParkingField.Wall, ParkingField.Top) - room);
        // The cross product tells the side: nose to the right and push upwards give 1, so the car
        // turns 20 degrees clockwise.
        float spin = (nose.X * away.Y - nose.Y * away.X) < 0 ? 20 : -20;
        car.Change(Thrown, t => (car.Position, car.Turn) = (Vector2.Lerp(from, to, t), v.Nose + spin * t)).Eased(Eases.OutBack);
        car.Squash(.16f, .3f);

        var world = car.Parent!;
        var (up, along) = MathF.SinCos((v.Nose + spin) * MathF.PI / 180);
        // Taken from the final place and heading, so the smoke rises where the car comes to rest.
        var bonnet = to + new Vector2(along, up) * .75f * size;
        // Puffs start between .14 and 1.02 seconds and last .95, so the last is gone after 1.97;
        // each has scale 0 until its start.
        for (int i = 0; i < 9; i++) Smoke(world, bonnet, size, Thrown * .5f + i * .11f);
        // Rolls across the push; the sign goes with spin so that the cap never rolls towards the
        // car's tail.
        Cap(world, from + nose * .5f * size, new Vector2(-away.Y, away.X) * (spin > 0 ? 2.4f : -2.4f), size);
        for (int i = 0; i < 3; i++) Star(world, car, i / 3f, size);
    }

    static void Smoke(SceneObject world, Vector2 at, float size, float after) => world.Add("smoke", at + Aside(world, .3f * size), o =>
    {
        (o.Order, o.Scale) = (76, default);
        o.Show(ParkingArt.Smoke);
        o.ScaleTo((1 + world.Scene.Session.Looks.NextSingle() * .7f) * size, .5f).After(after).Eased(Eases.OutQuad);
        o.MoveBy(new Vector2(0, 1.3f) + Aside(world, .7f), .95f).After(after);
        o.FadeTo(0, .45f).After(after + .5f).Then(o.Destroy);
    });

    /// <summary>A hub cap that rolls away.</summary>
    static void Cap(SceneObject world, Vector2 at, Vector2 way, float size) => world.Add("hub cap", at, o =>
    {
        (o.Order, o.Scale) = (39, new(size));
        o.Show(ParkingArt.Cap);
        o.MoveBy(way, 1).Eased(Eases.OutQuad);
        o.TurnTo(540, 1).Eased(Eases.OutQuad);
        o.FadeTo(0, .3f).After(1).Then(o.Destroy);
    });

    static void Star(SceneObject world, SceneObject car, float share, float size) => world.Add("dizzy", car.Position, o =>
    {
        (o.Order, o.Scale) = (77, default);
        o.Show(Bursts.Chip(Pal.Honey, 2, 30));
        o.Change(Dizzy, t =>
        {
            var (y, x) = MathF.SinCos((share + t * 1.7f) * 2 * MathF.PI);
            o.Position = car.Position + new Vector2(x * .8f, .25f + y * .38f) * size;
            // Grows during the first eighth and shrinks during the last; y makes the star 1.25
            // times as large low on the ring and .75 at its top.
            o.Scale = new(MathF.Min(1, MathF.Min(t, 1 - t) * 8) * (1 - .25f * y));
        }).Then(o.Destroy);
    });

    static Vector2 Aside(SceneObject o, float far) => new Vector2(o.Scene.Session.Looks.NextSingle() - .5f, o.Scene.Session.Looks.NextSingle() - .5f) * 2 * far;
}

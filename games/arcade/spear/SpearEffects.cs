namespace Tessarine.Games.Arcade.Spear;

/// <summary>What flies about and what stays behind when a spear has hit something.</summary>
static class SpearEffects
{
    const float CrackStays = 3;

    /// <summary>A figure is hit: stars, and chips in the colour of its hair.</summary>
    public static void Struck(this SceneObject parent, Vector2 at, Hue hair, bool last)
    {
        if (last) parent.Cheer(at, hair, 16);
        else parent.Burst(at, hair, 7, 480, 20);
        parent.Sparkle(at, last ? 6 : 3, Pal.Honey, size: 40);
    }

    /// <summary>Ropes whose load was torn off swing to and fro until they hang still again.</summary>
    public static void Sway(this SceneObject ropes, float side) =>
        ropes.Change(2.4f, t => ropes.Turn = side * 9 * MathF.Sin(t * 3 * MathF.Tau) * (1 - t) * (1 - t)).Eased(Eases.Linear);

    /// <summary>Splinters spray out of the wood, away from it, and a crack is left for a while.</summary>
    public static void Splinter(this SceneObject parent, Vector2 at, Vector2 normal)
    {
        parent.Fling("splinters", at, p =>
        {
            foreach (int shape in new[] { 1, 3 }) p.Looks.Add(Bursts.Chip(Pal.Wood, shape, 21));
            p.Swells = false;
        }, p =>
        {
            var r = p.Session.Looks;
            for (int i = 0; i < 9; i++)
                p.Emit(normal * 8, normal.Turned((i - 4) * 18) * (320 + 420 * r.NextSingle()) - new Vector2(0, 120), .5f + .3f * r.NextSingle(), .6f + .6f * r.NextSingle(), r.Next(-700, 700));
        });
        parent.Dust(at + normal * 14, 1.1f);
    }

    public static void Crack(this SceneObject parent, Vector2 at, Vector2 normal) => parent.Add("crack", at - normal * 14, o =>
    {
        o.Turn = MathF.Atan2(normal.X, -normal.Y) * 180 / MathF.PI + 180;
        o.Show(SpearArt.Crack);
        o.FadeTo(0, .5f).After(CrackStays - .5f).Then(o.Destroy);
    });

    /// <summary>Each biscuit of a wall flies off by itself, away from the place that was hit.</summary>
    public static void Crumble(this SceneObject wall, Vector2 at)
    {
        var looks = wall.Scene.Session.Looks;
        foreach (var biscuit in wall.Children.ToArray())
        {
            var away = wall.Position + biscuit.Position - at;
            float far = MathF.Max(60, away.Length()), r = looks.NextSingle();
            biscuit.FlyOff(away / far * (160 + 260 * r) - new Vector2(0, 260 + 300 * r), (r - .5f) * 700, 1.1f + .5f * r);
        }
        wall.Rest(CrackStays).Then(wall.Destroy);
    }

    /// <summary>
    /// A word beside the way of the spear, on its upper side: whoever is hit stays in sight. It grows with the throw's hits, and
    /// takes the place of the one before.
    /// </summary>
    public static void Compliment(this SceneObject parent, string word, Vector2 at, Vector2 way, int hits, float turn)
    {
        var aside = way.Turned(90);
        if (MathF.Abs(way.Y) < .9f ? aside.Y > 0 : (aside.X > 0) != at.X < 540) aside = -aside;
        float size = 70 + 16 * Math.Min(hits, 5);
        var place = at + aside * new Vector2(250, 215);
        parent.EndPraise();
        parent.Praise(word, Math.Clamp(place.X, 290, 790), Math.Clamp(place.Y, 330, 1700), size: size, turn: turn);
    }
}

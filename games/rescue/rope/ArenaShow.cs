/*
 * Shows what surrounds the rope play: the exit door, the audience, the lava and the cloud of a
 * fight. The door swaps its picture when its state changes, while audience and cloud are painted
 * from timers that OnStep moves on. Callers start the changes through Wear, Open, Cheer, Gasp and
 * End.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>The way out: a door with the hero's face.</summary>
public sealed class DoorPoint : Component
{
    public bool IsOpen { get; private set; }
    int skin;
    Sprite sprite = null!;
    /// <summary>Where he cheers.</summary>
    public Vector2 PlayerPos => Object.Position;

    /// <summary>
    /// Wear and Open draw through this sprite, so they may be called only after the component is
    /// created.
    /// </summary>
    protected override void OnCreated() => sprite = Object.Show(RopeArt.Door(skin, false));
    /// <summary>
    /// A number out of range takes the nearest skin: -1 becomes 0.
    /// </summary>
    public void Wear(int skin) { this.skin = Math.Clamp(skin, 0, RopeSkins.Count - 1); Refresh(); }
    public void Open() { IsOpen = true; Refresh(); Object.Squash(.05f, .25f); Scene.World.Sparkle(Object.Position + new Vector2(0, .9f), 7, Pal.Honey); }
    void Refresh() => sprite.Picture = RopeArt.Door(skin, IsOpen);
}

/// <summary>Two rows of heads in the dark: they follow the hero with their eyes, blink, duck and jump with the play.</summary>
public sealed class Spectators : Drawer
{
    const int Rows = 2, Row = 10;
    const float HopTime = .5f;
    /// <summary>How far an eye moves in its head, and how near the hero is when it looks straight at him.</summary>
    const float Gaze = 11, Near = 260;
    static readonly Picture[] heads = [.. Enumerable.Range(0, Rows).Select(Head)];
    /// <summary>
    /// One drawing serves both: half as high as 8 the eyes are open, at 1.5 they are a slit.
    /// </summary>
    static readonly Picture open = Eyes(8), shut = Eyes(1.5f);
    public PlayerController? Hero;
    float hops, ducks;

    static Picture Head(int row) => new($"spectator {row}", new(-62, -50, 62, 420), c =>
    {
        using var head = Oval(0, 0, 50, 46);
        using var body = Round(new(-58, 34, 58, 700), 44);
        using var one = Joined(head, body);
        Fill(c, one, Pal.Mix(Pal.Grape.Lip, Pal.Ink.Lip, .45f + row * .3f));
    });

    static Picture Eyes(float high) => new($"spectator eyes {high}", Box(0, 0, 56, 24), c =>
    {
        foreach (int k in new[] { -1, 1 }) { using var eye = Oval(k * 17, 0, 6.5f, high); Fill(c, eye, Pal.Grape.Light.A(.6f)); }
    }) { Margin = 4 };

    /// <summary>
    /// Three hops of .5 make 1.5 seconds. The time is set, not added, so a second cheer starts it
    /// afresh.
    /// </summary>
    public void Cheer() { hops = 3 * HopTime; Session.Play(RopeSounds.Aah); }
    public void Gasp() { ducks = 1.4f; Session.Play(RopeSounds.Ooh); }

    protected override void OnStep() => (hops, ducks) = (MathF.Max(0, hops - Time.Delta), MathF.Max(0, ducks - Time.Delta));

    protected override void Paint(SKCanvas c)
    {
        // The remainder keeps the number small enough for a float to carry fine steps, at the
        // price of a small jump every 1000 seconds.
        float now = (float)(Time.Now % 1000);
        var hero = Hero == null ? default : Scene.Camera.ToStage(Hero.Middle) - Scene.Camera.ToStage(Object.Position);
        for (int row = 0; row < Rows; row++)
            for (int i = 0; i < Row; i++)
            {
                int n = row * Row + i;
                // The remainder scatters the heights within a row: 0, 11, 22, 7 and so on.
                float y = 60 + row * 70 + i * 37 % 26 + 3 * MathF.Sin(now * 1.7f + n * 2.1f);
                // The absolute sine makes one arch per HopTime, shifted from head to head by n. In
                // the last quarter second the height shrinks to zero, so nobody drops suddenly
                // when the time is up.
                if (hops > 0) y -= 44 * MathF.Abs(MathF.Sin((hops / HopTime + n * .23f) * MathF.PI)) * MathF.Min(1, hops * 4);
                // Heads go down by 52 at once and come up again during the last third of a second.
                if (ducks > 0) y += 52 * MathF.Min(1, ducks * 3);
                float x = -480 + i * 108 + row * 54;
                // The eye moves by Gaze times distance over Near, and by no more than Gaze: 130
                // away gives 5.5, from 260 on it is 11. Near also keeps the division from zero.
                Vector2 way = hero - new Vector2(x, y), look = way * (Gaze / MathF.Max(Near, way.Length()));
                Session.Pictures.Draw(c, heads[row], x, y, Alpha);
                // Eyes are shut for .12 of every 4.1 seconds, shifted by .83 from one head to the
                // next.
                Session.Pictures.Draw(c, (now + n * .83f) % 4.1f < .12f ? shut : open, x + look.X, y + look.Y, Alpha);
            }
    }
}

/// <summary>One wave of lava that sways.</summary>
public sealed class Wave : Component
{
    public int Number;
    /// <summary>
    /// Dividing by unit and zoom keeps the sway at 34 on the stage whatever the zoom. X is set
    /// outright, so a place given from elsewhere is lost.
    /// </summary>
    protected override void OnStep() => Object.X = MathF.Sin((float)(Time.Now % 1000) * (.9f - .15f * Number) + Number * 2) * 34 / Scene.Camera.Unit / Scene.Camera.Zoom;
}

/// <summary>Dust rolls over the two who fight; fists, stars and horns stick out.</summary>
public sealed class FightCloud : Drawer
{
    const float Radius = 205;
    static readonly Picture puff = new("fight puff", Box(0, 0, 270, 270), c =>
    {
        using var p = Circle(0, 0, 110);
        Toy(c, p, Pal.Cream with { Name = "Fight", Body = Pal.Mix(SKColors.White, Pal.Steel.Body, .45f), Lip = Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .35f), Shadow = Pal.Ink.Shadow }, 9, 0, false);
    });
    static readonly Picture fist = new("fight fist", Box(0, 0, 90, 90), c => { using var p = Block(0, 0, 62, 56, 24); Line(c, p, Pal.Ink.Shadow, 6); Toy(c, p, Pal.Honey, 6, 0, false); });
    static readonly Picture star = new("fight star", Box(0, 0, 100, 100), c => Star(c, 0, 0, 38));
    static readonly Picture horn = new("fight horn", Box(0, 0, 90, 110), c =>
    {
        using var p = Svg("M-20 40 Q-34 -10 14 -44 Q8 -4 24 40 Z");
        Line(c, p, Pal.Ink.Shadow, 6);
        Toy(c, p, Pal.Cream, 5, 0, false);
    });
    float age;

    public FightCloud() => Order = 65;
    public void End() => Object.FadeTo(0, .25f).Then(Object.Destroy);
    protected override void OnStep() => age += Time.Delta;

    protected override void Paint(SKCanvas c)
    {
        float grown = MathF.Min(1, age * 6);
        Picture[] things = [fist, star, horn, fist, star];
        for (int i = 0; i < things.Length; i++)
        {
            // Five things stand 72 degrees apart and turn together, while their reach swings by 16
            // percent around Radius.
            float a = i * 72 + age * 130, reach = Radius * (1 + .16f * MathF.Sin(age * 19 + i * 2)) * grown;
            var p = At(0, 0, reach, a);
            c.Save();
            c.Translate(p.X, p.Y);
            c.RotateDegrees(a + 90);
            Session.Pictures.Draw(c, things[i], 0, 0, Alpha);
            c.Restore();
        }
        for (int i = 0; i < 8; i++)
        {
            // Seven puffs share the ring, 51.4 degrees apart, turning against the things; the
            // eighth fills the middle. They are painted later and so cover the inner ends.
            var p = At(0, 0, i == 7 ? 0 : Radius * .56f * grown, i * 51.4f - age * 210);
            c.Save();
            c.Translate(p.X, p.Y);
            // The small addition keeps the scale above zero at age 0, when grown is still zero.
            c.Scale((.86f + .18f * MathF.Sin(age * 15 + i * 1.7f)) * grown + .001f);
            Session.Pictures.Draw(c, puff, 0, 0, Alpha);
            c.Restore();
        }
    }
}

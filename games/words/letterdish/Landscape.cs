using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>A hill from edge to edge of any window: its line is level at both edges of the stage and goes on mirrored beyond them.</summary>
/// <param name="Tone">How far its upper edge is from the hue's light.</param>
public sealed record Hill(Hue Hue, float Y, float A, float B, float C = 0, float Tone = .25f)
{
    public float At(float x)
    {
        float a = x / Camera.StageWidth * MathF.PI;
        return Y + A * MathF.Cos(a) + B * MathF.Cos(2 * a) + C * MathF.Cos(3 * a);
    }
}

/// <summary>Something that stands in the landscape, its foot at x, y. It stands before so many hills, and beyond the stage again, unless it is the only one.</summary>
public sealed record Thing(int Before, float X, float Y, Action<SKCanvas> Paint, bool Only = false);

/// <summary>Sky from top to bottom, the light with its face, what drifts, hills from far to near, and all that stands on them.</summary>
public sealed record Scenery(SKColor[] Sky, Hue? Light, Action<SKCanvas, float> Drifts, Hill[] Hills, Thing[] Things)
{
    /// <summary>How much of the time of day is seen in this sky.</summary>
    public float Hours { get; init; } = 1;
}

/// <summary>The land behind a dish. It fills the window; clouds drift, and the light blinks.</summary>
public sealed class Landscape : Drawer
{
    const float Top = 600, Round = Camera.StageWidth, Far = 320;
    const float Speed = 6, BlinkEvery = 4.3f, BlinkTime = .13f, LightX = 176, LightY = 868, LightR = 104;
    static readonly (float X, float Y, float Wide)[] clouds = [(350, 812, 190), (806, 806, 170)];

    /// <summary>How long the light shows what it feels, and how high it hops for joy.</summary>
    const float FeelTime = 1.3f, Hop = 44, FadeTime = .3f;
    const float Twins = 200, Aside = 330;

    /// <summary>Each part of a land has its own time of day: what colours its sky, at the top and over the hills, and the ground.</summary>
    static readonly (SKColor High, SKColor Low, float Sky, float Ground)[] hours =
    [
        (default, default, 0, 0),
        (Pal.Sky.Light, Pal.Guava.Light, .7f, .05f),
        (Pal.Lagoon.Light, SKColors.White, .5f, .05f),
        (Pal.Grape.Light, Pal.Mix(Pal.Tangerine.Light, Pal.Guava.Light, .45f), .85f, .08f),
        (Pal.Blueberry.Body, Pal.Guava.Light, .6f, .13f),
    ];

    Picture? sky, land;
    Mood mood = Mood.Happy;
    double feels = double.NegativeInfinity;
    SKRect shown;
    public required World World { get; set; }
    public int Part { get; set; }
    Scenery scenery = null!;

    public static Landscape Add(Scene scene, World world, int part = 0) =>
        scene.Behind.Add("landscape").Add(new Landscape { World = world, Part = part, scenery = Lands.Of(world) });

    /// <summary>Another land comes over this one. Returns the one that is there from now on.</summary>
    public Landscape GoTo(World world)
    {
        if (world == World) return this;
        var next = Add(Scene, world);
        next.Object.Alpha = 0;
        next.Object.FadeTo(1, FadeTime).Then(Object.Destroy);
        return next;
    }

    /// <summary>The light takes part in the player's luck.</summary>
    public void Feel(Mood what) => (mood, feels) = (what, Time.Now);

    /// <summary>Where it stands; nowhere in a land without one.</summary>
    public SKRect Light => scenery.Light == null ? default : Box(LightX, LightY, 2 * LightR, 2 * LightR);
    /// <summary>It laughs when it is touched.</summary>
    public void Tickle()
    {
        Feel(Mood.Joy);
        Session.Play(Sounds.Match(5), .5f);
    }

    protected override void Paint(SKCanvas canvas)
    {
        var view = Scene.Frame.View;
        if (view != shown || sky == null) Lay(view);
        var pictures = Session.Pictures;
        pictures.Draw(canvas, sky!, 0, 0);
        if (scenery.Light is { } light)
        {
            float felt = (float)(Time.Now - feels) / FeelTime;
            var face = felt < 1 ? mood : Time.Unscaled % BlinkEvery < BlinkTime ? Mood.Sleepy : Mood.Happy;
            // two hops, the second a lower one
            float up = felt < 1 && mood == Mood.Joy ? Hop * (1 - felt) * MathF.Abs(MathF.Sin(2 * MathF.PI * felt)) : 0;
            pictures.Draw(canvas, new($"light {light.Name} {face}", Box(0, 0, 2 * LightR, 2 * LightR), c =>
            {
                using var sun = Circle(0, 0, LightR);
                Toy(c, sun, light, 8, 0, false);
                Face(c, 0, -12, 82, face);
            }), LightX, LightY - up);
        }
        float gone = (float)(Time.Now * Speed % Round);
        foreach (var (x, y, wide) in clouds)
        {
            var look = new Picture($"drift {World.Name} {wide}", Box(0, -wide * .2f, wide * 1.1f, wide * .7f), c => scenery.Drifts(c, wide));
            float first = view.Left - Far + ((x + gone - view.Left + Far) % Round + Round) % Round;
            for (float at = first; at < view.Right + Far; at += Round) pictures.Draw(canvas, look, at, y);
        }
        pictures.Draw(canvas, land!, 0, 0);
    }

    void Lay(SKRect view)
    {
        // each size of the window has its own
        if (sky != null) { Session.Pictures.Return(sky); Session.Pictures.Return(land!); }
        shown = view;
        view.Inflate(2, 2);
        string key = $"{World.Name} {Part} {view.Left:0} {view.Top:0} {view.Width:0}x{view.Height:0}";
        var (all, hour) = (scenery, hours[Part]);
        sky = new($"sky {key}", view, c =>
        {
            using var whole = Build(b => b.AddRect(view));
            Grade(c, whole, [.. all.Sky.Select((colour, i) => Pal.Mix(colour, Pal.Mix(hour.High, hour.Low, MathF.Min(1, 2f * i / (all.Sky.Length - 1))), hour.Sky * all.Hours))]);
            if (all.Light == null) return;
            using var halo = Circle(LightX, LightY, 260);
            Fill(c, halo, SKColors.White.A(.6f), 150);
        }) { Margin = 0, Shrink = 4 };
        land = new($"land {key}", view with { Top = Top }, c =>
        {
            Paint(c, all, view);
            if (hour.Ground == 0) return;
            using var light = new SKPaint { Color = hour.High.A(hour.Ground), BlendMode = SKBlendMode.SrcATop };
            c.DrawPaint(light);
        }) { Margin = 0 };
    }

    static void Paint(SKCanvas c, Scenery all, SKRect view)
    {
        for (int i = 0; i <= all.Hills.Length; i++)
        {
            foreach (var thing in all.Things.Where(t => t.Before == i).OrderBy(t => t.Y))
                foreach (float x in thing.Only ? [thing.X] : Again(thing.X, view))
                {
                    c.Save();
                    c.Translate(x, thing.Y);
                    thing.Paint(c);
                    c.Restore();
                }
            if (i == all.Hills.Length) break;
            var hill = all.Hills[i];
            using var p = Build(b =>
            {
                b.MoveTo(view.Left - 40, view.Bottom + 60);
                for (float x = view.Left - 40; x <= view.Right + 60; x += 20) b.LineTo(x, hill.At(x));
                b.LineTo(view.Right + 60, view.Bottom + 60);
                b.Close();
            });
            Grade(c, p, Pal.Mix(hill.Hue.Light, hill.Hue.Body, hill.Tone), hill.Hue.Body, Pal.Mix(hill.Hue.Body, hill.Hue.Lip, .5f));
            Bevel(c, p, 9, SKColors.White.A(.5f), SKColors.Transparent);
        }
    }

    /// <summary>Its place, and its mirrored places beyond the stage. What stands at the edge would meet its own double there: that one steps aside.</summary>
    static IEnumerable<float> Again(float x, SKRect view)
    {
        float aside = x < Twins ? Aside : x > Round - Twins ? -Aside : 0;
        for (int k = (int)MathF.Floor((view.Left - Far) / (2 * Round)) - 1; k * 2 * Round - Round < view.Right + Far; k++)
            foreach (float at in new[] { k * 2 * Round - x - aside, k * 2 * Round + x })
                if (at > view.Left - Far && at < view.Right + Far) yield return at;
    }
}

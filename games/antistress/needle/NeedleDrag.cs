/*
 * Moves the needle with the pointer and turns its way into tracing, dots, crumbs and sound. Each
 * step sends the points of the stroke through Go, which asks the candy where the point lies and
 * has the controller lay a green or red dot. Once the controller is done, strokes are ignored and
 * a press only tickles. The controller calls Put for each new candy, which sets the needle on its
 * outline.
 */
namespace Tessarine.Games.Antistress.Needle;

/// <summary>The needle under the first finger, the trail of dots behind it, and the scratching.</summary>
public sealed class NeedleDrag : Component
{
    /// <summary>
    /// Fade is volume per second, so the scratch swells from silence to Loud in about .11 seconds.
    /// </summary>
    const float dotSpacing = 27, Fade = 4, Loud = .45f, Crumb = 60;
    static readonly Clip bolt_fx = new("NeedleScratch", s => s.Add(.9f, 1, Scratch).Loop(.9f).Level(.8f));

    /// <summary>Steel on candy, and on anything else.</summary>
    static readonly Clip tapsCandy = new("NeedleTap", s => s.Wood("A5", .04f).Felt(.02f, .6f, 5000).At(.015f).Wood("E6", .03f, .5f).Loud(-23)),
        tapsTable = new("NeedleKnock", s => s.Wood("E4", .05f).Felt(.03f, .5f, 1800).Loud(-24));

    public required MurrowelGameController Controller { get; set; }
    /// <summary>The needle is moving.</summary>
    public bool isLoop { get; private set; }
    /// <summary>The tip is on the outline.</summary>
    public bool isGreen { get; private set; }
    /// <summary>
    /// The last dot's place, the needle's present place, and the distance gone since crumbs last
    /// flew.
    /// </summary>
    Vector2 lastDotPosition, tip;
    float way;
    AudioSource source = null!;

    /// <summary>
    /// The loop plays from the start at volume 0; OnStep only raises and lowers the volume, so the
    /// scratch never restarts.
    /// </summary>
    protected override void OnCreated() => source = Object.Add<AudioSource>(a => (a.Clip, a.Loop, a.Volume) = (bolt_fx, true, 0));
    protected override void OnStart() => source.Play();

    public void Put(Vector2 place)
    {
        // After a carved candy the needle may still be gliding aside, and that tween would carry
        // it off its new place.
        Object.KillTweens();
        Object.Position = tip = place;
    }

    protected override void OnStep()
    {
        // Cleared in each step and set again by Go, so it holds only while points come in.
        isLoop = false;
        var f = Input.Pointer;
        if (f.Cancelled) Controller.candy?.Forget();
        if (f.Pressed && Controller.Toy.TakesInput && !Controller.Freed.Poke(f.PressedAt))
        {
            bool onCandy = Controller.candy?.Holds(f.PressedAt) == true;
            Session.Play(onCandy ? tapsCandy : tapsTable);
            if (Controller.isDone) Tickle(f.PressedAt, onCandy);
        }
        if (!Controller.isDone && Controller.Toy.TakesInput && (f.Held || f.Released))
        {
            // Setting the tip first makes the distance of a new touch zero; the jump to it throws
            // no crumbs.
            if (f.Pressed && OnTable(f.PressedAt)) { tip = f.PressedAt; Go(tip, first: true); }
            // isDone is asked again at each point, so the rest of a stroke is dropped once the
            // candy is finished.
            foreach (var at in f.Stroke) if (!Controller.isDone && at != tip && OnTable(at)) Go(at, first: false);
            if (f.Released) Controller.candy?.Leave();
        }
        source.Volume = Math.Clamp(source.Volume + (isLoop ? Fade : -Fade) * Clock.StepSeconds, 0, Loud);
    }

    /// <summary>While the needle rests crumbs hop, and whoever has been freed wobbles.</summary>
    void Tickle(Vector2 at, bool onCandy)
    {
        Object.Parent!.Burst(at, Pal.Honey, 6, 420, 16, 800);
        // onCandy is true only if there was a candy to hold the point, so candy is not null here.
        if (onCandy) Controller.candy!.candy_transform.Squash(.05f, .2f);
    }

    static bool OnTable(Vector2 at) => NeedleScene.Inside.Contains(at.X, at.Y);

    void Go(Vector2 at, bool first)
    {
        way += Vector2.Distance(tip, at);
        Object.Position = tip = at;
        isLoop |= !first;
        if (Controller.candy is not { } candy) return;
        isGreen = candy.Trace(at).Green;
        if (way > Crumb)
        {
            way = 0;
            Object.Parent!.Burst(at, Pal.Honey, 3, 260, 12, 800);
        }
        // Measured straight from the last dot: with points 10 apart, the third lays the next one.
        // Only points that lay a dot count for the controller's IsClean.
        if (!first && Vector2.Distance(at, lastDotPosition) < dotSpacing) return;
        lastDotPosition = at;
        Controller.Dot(at, isGreen);
    }

    /// <summary>Steel on burnt sugar: dry and fine.</summary>
    static void Scratch(Span<float> sound, int rate)
    {
        var random = new Random(21);
        float low = 0, kept = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            // Each random value is held for 7 samples; taking away the smoothed value leaves the
            // sharp changes. The loudness trembles between .2 and 1, with 31.1 * .9, almost
            // exactly 28, swings in a loop, so the seam hardly shows.
            if (i % 7 == 0) kept = random.NextSingle() * 2 - 1;
            low += (kept - low) * .5f;
            sound[i] = (kept - low) * (.6f + .4f * MathF.Sin(MathF.Tau * 31.1f * i / rate));
        }
    }
}

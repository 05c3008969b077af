using static Tessarine.Games.Sorting.Screws.MusicManagerGameBase;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>A post on the home page. Its top nut answers a finger: up the thread and down again.</summary>
sealed class HomePost : Drawer
{
    const int Slots = 4, Sparks = 5;
    const float Lift = .72f, Way = .26f, DegreesPerSlot = 300;

    Tween? motion;
    /// <summary>How far the top nut is above its place, in slots.</summary>
    float lift;

    public int Colour { get; set; }
    public int Nuts { get; set; }

    internal static void Add(SceneObject rack, float x, float y, int colour, int nuts) => rack.Add("post", x, y, o =>
    {
        var post = o.Add<HomePost>(p => (p.Colour, p.Nuts) = (colour, nuts));
        o.Add<Touch>(t => t.Area = new(-NutArt.HalfWidth - 20, PostArt.TipY(Slots), NutArt.HalfWidth + 20, 40)).Pressed += _ => post.Spin();
    });

    void Spin()
    {
        motion?.Stop();
        Play(ScrewSounds.Out);
        motion = Go(Lift).Eased(Eases.OutQuad).Then(() =>
        {
            Play(ScrewSounds.In);
            motion = Go(0).Eased(Eases.InQuad).Then(Sparkle);
        });
    }

    Tween Go(float to) => Object.Begin(Way, () => { float from = lift; return t => lift = from + (to - from) * t; });

    void Play(Clip clip) => GameController.Instance?.musicManager.PlayOneShot(clip, SourceAudio.Effect);

    void Sparkle() => Object.Fling("sparks", new(0, -(Nuts - 1) * NutArt.Step), p => p.Looks.Add(SignArt.Spark), p =>
    {
        for (int i = 0; i < Sparks; i++)
        {
            float side = i % 2 == 0 ? 1 : -1, far = .6f + Random.NextSingle() * .6f;
            p.Emit(new(side * 80, -20), new(side * 330 * far, -260 * far), .4f, far, side * 400);
        }
    });

    protected override void Paint(SKCanvas canvas)
    {
        Session.Pictures.Draw(canvas, PostArt.Foot, 0, 0);
        float top = (1 - Nuts - lift) * NutArt.Step;
        for (int i = 0; i < Nuts - 1; i++) Nut(canvas, NutArt.Resting(Colour, false), -i * NutArt.Step);
        if (lift > 0 && Nuts > 1) Rod(canvas, (2 - Nuts) * NutArt.Step);
        Nut(canvas, lift > 0 ? NutArt.Turning(Colour, Stage(NutArt.Stages)) : NutArt.Resting(Colour, false), top);
        Rod(canvas, top);
    }

    int Stage(int of) => (int)(lift * DegreesPerSlot % 60 / 60 * of);

    void Nut(SKCanvas canvas, Picture look, float foot) => Session.Pictures.Draw(canvas, look, 0, Middle(foot));

    /// <summary>What of the rod comes out of the nut that stands at this height.</summary>
    void Rod(SKCanvas canvas, float foot)
    {
        canvas.Save();
        canvas.ClipRect(new(-60, PostArt.TipY(Slots) - 20, 60, Middle(foot) + NutArt.HoleY + 9));
        Session.Pictures.Draw(canvas, PostArt.Rod(Slots, Stage(PostArt.Stages)), 0, 0);
        canvas.Restore();
    }

    static float Middle(float foot) => foot - 5 - NutArt.Height / 2;
}

namespace Tessarine.Games.Sorting.Screws;

/// <summary>A post on the home page. Its top nut answers a finger: up the thread and down again.</summary>
sealed class HomePost : Drawer
{
    const int Slots = 4, Sparks = 5;
    const float Lift = .72f, Way = .26f, DegreesPerSlot = 300;

    Tween? motion;
    /// <summary>How far the top nut is above its place, in slots.</summary>
    float lift;
    int nuts;
    Picture resting = null!;
    Picture[] turning = [], rods = [];

    internal static void Add(SceneObject rack, float x, float y, int colour, int nuts) => rack.Add("post", x, y, o =>
    {
        var post = o.Add<HomePost>(p => (p.nuts, p.resting, p.turning, p.rods) =
            (nuts, NutArt.Resting(colour, false), [.. Enumerable.Range(0, NutArt.Stages).Select(i => NutArt.Turning(colour, i))], PostArt.Rods(Slots)));
        o.Add<Touch>(t => t.Area = new(-NutArt.HalfWidth - 20, PostArt.TipY(Slots), NutArt.HalfWidth + 20, 40)).Pressed += _ => post.Spin();
    });

    void Spin()
    {
        motion?.Stop();
        Music?.PlayScrewOutSound();
        motion = Go(Lift).Eased(Eases.OutQuad).Then(() =>
        {
            Music?.PlayScrewInSound();
            motion = Go(0).Eased(Eases.InQuad).Then(Sparkle);
        });
    }

    Tween Go(float to) => Object.Begin(Way, () => { float from = lift; return t => lift = from + (to - from) * t; });

    static MusicManagerGameBase? Music => GameController.Instance?.musicManager;

    void Sparkle() => Object.Fling("sparks", new(0, -(nuts - 1) * NutArt.Step), p => p.Looks.Add(SignArt.Spark), p =>
    {
        for (int i = 0; i < Sparks; i++)
        {
            float side = i % 2 == 0 ? 1 : -1, far = .6f + Session.Looks.NextSingle() * .6f;
            p.Emit(new(side * 80, -20), new(side * 330 * far, -260 * far), .4f, far, side * 400);
        }
    });

    protected override void Paint(SKCanvas canvas)
    {
        Session.Pictures.Draw(canvas, PostArt.Foot, 0, 0);
        for (int i = 0; i < nuts - 1; i++) Nut(canvas, resting, i);
        if (lift > 0) Rod(canvas, nuts - 2);
        Nut(canvas, lift > 0 ? turning[Stage(turning.Length)] : resting, nuts - 1 + lift);
        Rod(canvas, nuts - 1 + lift);
    }

    int Stage(int of) => (int)(lift * DegreesPerSlot % 60 / 60 * of);

    void Nut(SKCanvas canvas, Picture look, float slot) => Session.Pictures.Draw(canvas, look, 0, Middle(slot));

    /// <summary>What of the rod comes out of the nut in this slot.</summary>
    void Rod(SKCanvas canvas, float slot)
    {
        canvas.Save();
        canvas.ClipRect(new(-60, PostArt.TipY(Slots) - 20, 60, Middle(slot) + NutArt.HoleY + 9));
        Session.Pictures.Draw(canvas, rods[Stage(rods.Length)], 0, 0);
        canvas.Restore();
    }

    /// <summary>Counted from the foot; slots between two slots are on the way.</summary>
    static float Middle(float slot) => -slot * NutArt.Step - 5 - NutArt.Height / 2;
}

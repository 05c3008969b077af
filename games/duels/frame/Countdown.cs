/*
 * Covers the scene with a touch layer, counts down and then runs the callback that starts the
 * match. All steps are scheduled at once when Show is called. The timer and a press both finish
 * through End, and the flag over lets only the first of them count.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Duels;

/// <summary>Three, two, one, go; a press ends it. Meanwhile none reaches the board, and the way home stays open.</summary>
static class Countdown
{
    const float Wait = .2f, Each = .6f, Skipped = .12f;
    /// <summary>Above the board, beneath the top bar.</summary>
    const int Layer = 60;
    static readonly SKPaint dimmer = new() { Color = Pal.Ink.Shadow.A(.3f) };
    static readonly (string Text, Hue Hue)[] steps = [("3", Pal.Cherry), ("2", Pal.Honey), ("1", Pal.Sky), ("Go!", Pal.Fern)];

    static readonly Clip count = new("DuelCount", s => s.Wood("G4", .1f).Marimba("G4", .3f, .7f).Level(.8f));
    static readonly Clip whistle = new("DuelGo", s => s.Marimba("C5", .4f).Bell("G5", .5f, .6f).At(.05f).Bell("C6", .6f, .5f).Reverb(.12f).Level(.8f));

    public static void Show(Scene scene, Action then) => scene.Stage.Add("countdown", 540, 900, o =>
    {
        o.Layer = Layer;
        bool over = false;
        void End()
        {
            // The callback starts the board, so a second run would start it twice.
            if (over) return;
            over = true;
            o.FadeTo(0, Skipped).Then(() => { o.Destroy(); then(); });
        }
        // The whistle is tested before End, because End sets over.
        o.Add<Touch>(t => t.Shape = _ => true).Pressed += _ => { if (!over) scene.Session.Play(whistle); End(); };
        var dim = o.Add("dim");
        dim.Paint(c => c.DrawPaint(dimmer));
        dim.Alpha = 0;
        dim.FadeTo(1, Wait);
        for (int i = 0; i < steps.Length; i++)
        {
            var (text, hue) = steps[i];
            bool last = i == steps.Length - 1;
            o.Rest(Wait + i * Each).Then(() =>
            {
                // Steps still waiting after a press find the countdown over and stay silent.
                if (over) return;
                scene.Session.Play(last ? whistle : count);
                if (last) dim.FadeTo(0, Each);
                var number = o.Add(text, n =>
                {
                    float size = last ? 330 : 460;
                    n.Show(new($"countdown {text}", Box(0, 0, 1000, 640), c => Title(c, text, 0, 0, size, SKColors.White, hue.Light, hue.Lip, rim: .16f)));
                });
                number.Scale = new(1.7f);
                number.ScaleTo(1, .2f).Eased(Eases.OutBack);
                // Gone at .58, just before the next step at .6.
                number.FadeTo(0, .14f).After(Each - .16f);
            });
        }
        // 2.48 seconds in; with the fade of .12 the callback comes at 2.6, when the last step is
        // up.
        o.Rest(Wait + steps.Length * Each - Skipped).Then(End);
    });
}

using System.Numerics;
using SkiaSharp;

namespace Tessarine.Services;

/// <summary>
/// The player chooses what a booster shall act on: the board stays bright, the rest is veiled, a line tells what to do.
/// The veil lies under the top bar, so home works. A press beside the board cancels, and so does Escape.
/// </summary>
public sealed class Aim : Component
{
    const int VeilLayer = 80;
    const float Fade = .15f;
    /// <summary>So soon after the press that began it, and so near, comes the second half of a double click.</summary>
    const float TwiceTime = .4f, TwiceReach = 50;

    readonly List<(SceneObject What, int Layer)> lifted = [];
    Action cancelled = () => { };
    float age;
    bool isSecond;
    /// <summary>What Escape presses otherwise: it ends the aim, and nothing else.</summary>
    Button? escape;

    public static Aim? Running(Scene scene) => scene.Find<Aim>();

    /// <param name="lift">What can be chosen, with the game's own touches on it.</param>
    public static Aim Begin(Scene scene, IEnumerable<SceneObject> lift, string text, Action cancelled, float textY = 1796)
    {
        Running(scene)?.End();
        var made = scene.Stage.Add("aim", o => o.Layer = VeilLayer).Add<Aim>(a => a.cancelled = cancelled);
        made.Object.Add("veil", v =>
        {
            v.Alpha = 0;
            var (touch, begun) = (v.Add<Touch>(t => (t.Shape, t.Order) = (_ => true, -1)), scene.Session.Input.Pointer.Position);
            touch.Pressed += f => made.isSecond = made.age < TwiceTime && Vector2.Distance(f.Position, begun) < TwiceReach;
            touch.Clicked += () => { if (!made.isSecond) made.Cancel(); };
            v.Paint(c => c.DrawColor(Pal.Ink.Lip.A(.55f), SKBlendMode.SrcOver));
        }).FadeTo(1, Fade).Unscaled();
        var line = made.Object.Title(text, 540, textY, 64);
        line.MaxWidth = 980;
        line.Object.Punch(.08f, .25f).Unscaled();
        foreach (var o in lift)
        {
            made.lifted.Add((o, o.Layer));
            o.Layer = VeilLayer + 1;
        }
        made.escape = scene.Find<TopBar>()?.Object.All<Button>().FirstOrDefault(b => b.Shortcut == Key.Escape);
        if (made.escape != null) made.escape.Shortcut = default;
        return made;
    }

    protected override void OnStep()
    {
        age += Clock.StepSeconds;
        if (Input.IsPressed(Key.Escape) && !Panel.OpenIn(Scene).Any()) Cancel();
    }

    public void Cancel()
    {
        if (!Alive) return;
        Session.Play(Sounds.PanelClose);
        End();
        cancelled();
    }

    /// <summary>The choice is made.</summary>
    public void End() => Object.Destroy();

    protected override void OnDestroyed()
    {
        foreach (var (o, layer) in lifted) if (o.Alive) o.Layer = layer;
        if (escape != null) escape.Shortcut = Key.Escape;
    }
}

using System.Numerics;
using Tessarine.Common;

namespace Tessarine.Services;

/// <summary>What the player sees between two places: Tess on a stack of toys or on the card of the game that opens, and a bar that fills.</summary>
public sealed class LoadingScreen : Component
{
    const float Bounce = .34f, Height = 46, TessRadius = 134, Overlap = 26;
    const float Flight = .26f, GetOn = .08f;
    /// <summary>The new scene is drawn once before the screen begins to fade.</summary>
    const float LiftAfter = .05f, LiftTime = .22f;
    ProgressBar bar = null!;
    SceneObject tess = null!;
    SceneObject? stand;

    public float Fill { get => bar.Value; set => bar.Jump(value); }
    /// <summary>What Tess stands on in place of her toys, with its upper edge at 0.</summary>
    public Picture? Under { get; set; }
    public string Text { get; set; } = "Opening the toy box";

    protected override void OnCreated()
    {
        Object.Add<Touch>(t => t.Shape = _ => true);
        var upright = Object.Add<Upright>();
        Object.Add<Curtain>(c => (c.Ground, c.View) = (new(Session.Pictures, Pal.DayCasual, .07f), () => upright.View));
        Object.Add("logo", o => o.Show(new("logo large", new(60, 240, 1060, 520), c => Kit.Logo(c, 92, 380, 174))));
        if (Under is { } under)
        {
            stand = Object.Add("stand", ToyStack.Seat.X, ToyStack.Seat.Y + TessRadius - Overlap);
            stand.Show(under);
            tess = Tess.Add(Object, ToyStack.Seat.X, ToyStack.Seat.Y, TessRadius, Mood.Joy).Object;
            // on its way it passes over the bar
            (stand.Order, tess.Order) = (1, 2);
        }
        else tess = ToyStack.Add(Object).Object;
        bar = Object.Add("bar").Add<ProgressBar>(b => (b.Area, b.Value) = (new(170, 1540, 910, 1628), 0));
        Object.Title(Text, 540, 1712, 58);
    }

    /// <summary>
    /// Comes in while what Tess stands on still lies elsewhere: in that place of the scene, at that size. It flies to the
    /// middle, and there she gets on.
    /// </summary>
    public void Bring(Vector2 from, Vector2 size, float fadeIn)
    {
        Object.Alpha = 0;
        Object.FadeTo(1, fadeIn).Unscaled();
        if (stand == null) return;
        var rest = stand.Position;
        (stand.WorldPosition, stand.Scale, tess.Alpha) = (from, size / Object.Scale, 0);
        stand.MoveTo(rest, Flight).Eased(Eases.InOutSine).After(fadeIn).Unscaled();
        stand.ScaleTo(1, Flight).Eased(Eases.InOutSine).After(fadeIn).Unscaled();
        tess.FadeTo(1, GetOn).After(fadeIn + Flight - GetOn).Unscaled();
    }

    /// <summary>Fades away above the scene that has just opened, which can be played at once.</summary>
    public void Lift(Action then)
    {
        Hold(false);
        Object.KillTweens();
        Object.FadeTo(0, LiftTime).After(LiftAfter).Unscaled().Then(then);
    }

    /// <summary>Takes the presses that would otherwise reach the scene behind it.</summary>
    void Hold(bool on) { foreach (var t in Object.All<Touch>()) t.Enabled = on; }

    protected override void OnEnabled()
    {
        Hold(true);
        tess.KillTweens();
        tess.Y = ToyStack.Seat.Y;
        tess.MoveYTo(ToyStack.Seat.Y - Height, Bounce).Eased(Eases.OutQuad).Loop().Unscaled();
        tess.Turn = 6;
        tess.TurnTo(-6, Bounce * 2).Loop().Unscaled();
    }
}

using static Tessarine.Games.Antistress.Soap.SoapArt;

namespace Tessarine.Games.Antistress.Soap;

/// <summary>
/// The knife runs along the bar, away and back, never sideways. It can be taken anywhere on the table and keeps its distance
/// from the pointer.
/// </summary>
public sealed class KnifeDrag : Component
{
    const float Lift = 20, Dip = 12;
    /// <summary>Further down begins the strip.</summary>
    const float Lowest = 1560;
    /// <summary>A finger that comes down so much nearer than a knife on its way back fetches it.</summary>
    const float Fetched = .4f;
    static readonly Clip grasp = new("SoapGrasp", s => s.Wood("E4", .05f, .6f).Felt(.03f, .5f, 1600).Level(.71f));

    public required SoapCuttingController Controller { get; set; }
    /// <summary>Where it is along its way, and how high.</summary>
    public float Depth { get; private set; } = Soap.Near;
    public float Ypos { get; private set; }
    /// <summary>Passes over this soap that are done; it is on its way back; a finger leads it.</summary>
    public int index { get; private set; }
    public bool isback { get; private set; }
    public bool ismove { get; private set; }
    float grip, dip;
    /// <summary>How far its picture is still behind the place to which it has been fetched.</summary>
    float behind;

    protected override void OnCreated()
    {
        Object.Show(new("soap knife", new(-60, 500, 1100, 1200), c => SoapKnife(c, SoapScene.Place, 450)));
        Place();
    }

    /// <summary>A new soap: back to the near end, at the height of its top layer.</summary>
    public void Rest(float height)
    {
        (index, isback, ismove) = (0, false, false);
        Glide(Soap.Near, height, .25f);
    }

    void Glide(float depth, float height, float seconds)
    {
        var (d, h) = (Depth, Ypos);
        Object.KillTweens();
        Object.Change(seconds, t => { (Depth, Ypos) = (d + (depth - d) * t, h + (height - h) * t); Place(); });
    }

    void Place()
    {
        SKPoint at = SoapScene.Place.Point(new(0, Ypos + 10 + (isback ? Lift : 0) - dip, Soap.Along(Depth + behind) - 20)), zero = SoapScene.Place.Point(System.Numerics.Vector3.Zero);
        Object.Position = new(at.X - zero.X, at.Y - zero.Y);
    }

    /// <summary>Depth for a place of the stage, measured along the bar.</summary>
    static float At(Vector2 stage)
    {
        SKPoint a = SoapScene.Place.Point(new(0, 0, Soap.Along(Soap.Far))), b = SoapScene.Place.Point(new(0, 0, Soap.Along(Soap.Near)));
        Vector2 from = new(a.X, a.Y), way = new(b.X - a.X, b.Y - a.Y);
        return Soap.Far + (Soap.Near - Soap.Far) * Vector2.Dot(stage - from, way) / way.LengthSquared();
    }

    /// <summary>Along the handle's way over the bar that lies there, from here to the far end.</summary>
    public Vector2[] Way => [.. new[] { Soap.Near, Soap.Far }.Select(depth =>
    {
        var at = SoapScene.Place.Point(new(Handle, Ypos, Soap.Along(depth)));
        return new Vector2(at.X, at.Y);
    })];
    const float Handle = 330;

    protected override void OnStep()
    {
        var f = Input.Pointer;
        bool onTable = f.PressedAt.Y < Lowest;
        if (f.Pressed && onTable && !Controller.Freed.Poke(f.PressedAt))
        {
            Session.Play(grasp);
            Controller.Foam.Blow(f.PressedAt);
        }
        // a finger that lies there before the bar has come takes it up as soon as it can
        if (!ismove && (f.Pressed || f.Held) && onTable && Controller.IsFree)
        {
            float finger = At(f.Pressed ? f.PressedAt : f.Position);
            if (isback && finger > Depth + Fetched) Fetch();
            (ismove, grip) = (true, Depth - finger);
            // taken in hand, it dips
            dip = Dip;
            if (!f.Pressed) Session.Play(grasp);
        }
        if (ismove && Controller.IsFree) foreach (var at in f.Stroke) Drag(At(at) + grip);
        if (!f.Held) ismove = false;
        if (dip == 0 && behind == 0) return;
        dip = dip < .5f ? 0 : dip * .82f;
        behind = MathF.Abs(behind) < .01f ? 0 : behind * .7f;
        Place();
    }

    /// <summary>Whoever only strokes away needn't pull it back: it comes to the finger, ready for the next layer.</summary>
    void Fetch()
    {
        Controller.Foam.Polish(Depth, Soap.Near, Controller.Height);
        Object.KillTweens();
        (behind, Depth, Ypos, isback) = (Depth - Soap.Near, Soap.Near, Controller.Height, false);
    }

    void Drag(float wanted)
    {
        float to = Math.Clamp(wanted, Soap.Far, Soap.Near);
        // at either end it slips in the hand, and so turns back at once with the finger
        grip += to - wanted;
        if (!ismove || !Controller.IsFree || to == Depth) return;
        if (Object.Tweens().Any()) { Object.KillTweens(); Ypos = Controller.Height; }
        if (!isback) Controller.Cut(Depth, to);
        else Controller.Foam.Polish(Depth, to, Controller.Height);
        Depth = to;
        Place();
        if (to <= Controller._soap!.minPos && !isback)
        {
            isback = true;
            if (++index == Soap.Passes) ismove = false;
            Controller.PassDone(index);
        }
        else if (to >= Controller._soap.maxPos && isback)
        {
            isback = false;
            Glide(to, Controller.Height, .5f);
        }
    }
}

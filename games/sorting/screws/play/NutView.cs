namespace Tessarine.Games.Sorting.Screws;

/// <summary>How a screw looks: at rest with its mark in front, while it turns one of a few recorded stages. On a post the rod comes out of its hole.</summary>
public sealed class NutView : Drawer
{
    const float Bob = 4, BobSpeed = 3.4f, Loose = 8, Loosening = .3f;
    readonly Picture?[] turning = new Picture?[NutArt.Stages];
    readonly SKRoundRect throughHole = new();
    Picture resting = null!;
    int colour, hanging;
    float loosened, raised;

    internal ScewBase Scew { get; set; } = null!;
    /// <summary>The post it sits on or turns along; nothing in the air.</summary>
    public PileBase? Post { get; set; }
    /// <summary>Degrees it has turned; counts only while <see cref="IsTurning"/>.</summary>
    public float Turn { get; set; }
    public bool IsTurning { get; set; }
    public bool Hovers { get; set; }
    /// <summary>Lines of speed at both sides, 0 to 1.</summary>
    public float Speed { get; set; }
    /// <summary>A white flash over it, 0 to 1.</summary>
    public float Flash { get; set; }

    public int Colour { get => colour; set { colour = value; Array.Clear(turning); resting = NutArt.Resting(value, hanging > 0); } }
    /// <summary>Obstacles and keys on the front facet; the mark makes room for them.</summary>
    public int Hanging { get => hanging; set { hanging = value; resting = NutArt.Resting(colour, value > 0); } }

    protected override void OnCreated()
    {
        const float w = PostArt.HalfWidth + 5;
        // only over the nut itself: farther up the post's own rod shows, behind the next nut
        throughHole.SetRectRadii(new(-w, -NutArt.Height / 2 - NutArt.Depth, w, NutArt.HoleY + 9), [new(0, 0), new(0, 0), new(w, 10), new(w, 10)]);
    }

    protected override void OnDestroyed() => throughHole.Dispose();

    /// <summary>In the air it bobs; under the mouse the nut that a press would lift is loose already.</summary>
    protected override void OnStep()
    {
        loosened += ((Post is { Invites: true } post && !IsTurning && !post.Covers(Scew) ? Loose : 0) - loosened) * Loosening;
        raised = loosened - (Hovers ? Bob * MathF.Sin((float)Time.Now * BobSpeed) : 0);
        Scew.Sway(raised);
    }

    protected override bool FadesItself => true;
    protected override void Paint(SKCanvas canvas)
    {
        canvas.Translate(0, -raised);
        Session.Pictures.Draw(canvas, Look(), 0, 0, Alpha);
        if (Speed > 0) Session.Pictures.Draw(canvas, SignArt.SpinLines, 0, 0, Speed * Alpha);
        if (Flash > 0) Session.Pictures.Draw(canvas, Look(), 0, 0, Flash, White);
        if (Post is not { } post || post.Covers(Scew)) return;
        canvas.Save();
        canvas.ClipRoundRect(throughHole, SKClipOperation.Intersect, true);
        // the foot's place, measured in the nut's own drawing
        float foot = (Object.Position.Y - post.Object.Position.Y) * Scene.Camera.Unit / Object.Scale.Y + raised;
        Session.Pictures.Draw(canvas, post.Rod, 0, foot, Alpha);
        canvas.Restore();
    }

    static readonly SKColorFilter White = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);

    Picture Look()
    {
        if (!IsTurning) return resting;
        int stage = (int)MathF.Floor((Turn % 60 + 90 + 30f / NutArt.Stages) * NutArt.Stages / 60) % NutArt.Stages;
        return turning[stage] ??= NutArt.Turning(colour, stage);
    }
}

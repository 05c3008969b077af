namespace Tessarine.Games.Blocks.LineFill;

/// <summary>Rolls ahead of the rope: its stripes turn, its face stays upright.</summary>
public sealed class Mint : Component
{
    const float Jump = .55f, High = 110;

    SceneObject stripes = null!;
    Sprite face = null!;
    float lean;
    Mood expects = Mood.Happy;

    public float Pitch { get; set; }
    public Hue Hue { get; set; }
    public float Radius => FillArt.MintSize * Pitch / FillArt.Step;

    protected override void OnCreated()
    {
        Object.Show(FillArt.MintBody(Pitch, Hue));
        stripes = Object.Add("stripes", o => { o.Order = 1; o.Show(FillArt.MintStripes(Pitch, Hue)); });
        face = Object.Add("face", o => o.Order = 2).Add<Sprite>();
        Feel(Mood.Happy);
    }

    public void Feel(Mood mood) => face.Picture = FillArt.MintFace(Pitch, Hue, mood);

    public void RollTo(Vector2 place)
    {
        var by = place - Object.Position;
        // downwards it turns as it would to the right
        stripes.Turn += (by.X + by.Y) / Radius * 180 / MathF.PI;
        lean += by.X / Pitch * 6;
        Object.Position = place;
    }

    /// <summary>No way on from here.</summary>
    public void Bump()
    {
        Object.Squash(.1f, .24f);
        Object.Shake(8);
    }

    /// <summary>What it thinks of the board; <see cref="Feel"/> is for the moment.</summary>
    public void Expect(Mood mood)
    {
        if (expects == mood) return;
        Feel(expects = mood);
    }

    /// <summary>It spins once in the air and lands in the last tile.</summary>
    public void Leap(Action landed)
    {
        Feel(Mood.Joy);
        float y = Object.Y, turn = stripes.Turn;
        Object.Change(Jump, t =>
        {
            Object.Y = y - High * 4 * t * (1 - t);
            stripes.Turn = turn + 360 * t;
            Object.Scale = new(1 + .16f * 4 * t * (1 - t));
        }).Eased(Eases.Linear).Then(() => { Object.Squash(.16f, .22f); landed(); });
    }

    protected override void OnStep()
    {
        lean *= .86f;
        face.Object.Turn = Math.Clamp(lean, -10, 10);
    }
}

namespace Tessarine.Games.Drawing.Glass;

/// <summary>The glass as a character: its face, its start when the first drop falls in, its lid.</summary>
public sealed class GlassView : Component
{
    /// <summary>Degrees that the eye takes for upright.</summary>
    const float Upright = .3f;
    const float SquashShare = .04f, SquashTime = .12f, LidFall = .18f, Blink = .14f;

    public SceneObject FaceObject = null!;
    /// <summary>All pictures of the glass; squashing them leaves the body alone.</summary>
    public SceneObject Pictures = null!;
    public GlassFace Face { get; private set; }
    Sprite sprite = null!;

    protected override void OnStart()
    {
        sprite = FaceObject.Show(GlassArt.Face(GlassFace.Neutral));
        Repeat(BlinkOnce, 2.4f, 3.7f);
    }

    protected override void OnLateStep() => Pictures.Turn = MathF.Abs(Object.Turn) < Upright ? -Object.Turn : 0;

    void BlinkOnce()
    {
        if (Face is GlassFace.Happy) return;
        sprite.Picture = GlassArt.Face(Face, blink: true);
        Call(() => sprite.Picture = GlassArt.Face(Face), Blink);
    }

    public void Show(GlassFace face)
    {
        if (Face == face) return;
        Face = face;
        sprite.Picture = GlassArt.Face(face);
        FaceObject.Punch(.16f, .25f);
    }

    public void Squash() => Pictures.Change(SquashTime, t =>
    {
        float s = SquashShare * MathF.Sin(t * MathF.PI);
        Pictures.Scale = new(1 + s, 1 - s);
    });

    /// <summary>The lid falls onto the rim and snaps on.</summary>
    public void Close(SceneObject lid)
    {
        float rim = lid.Y;
        lid.SetActive(true);
        lid.Y = rim + 2.2f;
        lid.MoveYTo(rim, LidFall).Eased(Eases.InQuad).Then(() =>
        {
            BrimwellAudio.instance?.PlayCap();
            Squash();
            Object.Scene.Camera.Shake(5, .15f);
            Scene.World.Burst(lid.WorldPosition, Pal.Honey, 14, 700);
        });
    }
}

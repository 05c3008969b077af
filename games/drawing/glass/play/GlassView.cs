namespace Tessarine.Games.Drawing.Glass;

/// <summary>The glass as a character: its face, its start when the first drop falls in, its lid.</summary>
public sealed class GlassView : Component
{
    /// <summary>Degrees that the eye takes for upright.</summary>
    const float Upright = .3f;
    const float SquashShare = .04f, SquashTime = .12f, LidFall = .18f, Blink = .14f;
    /// <summary>So far the face turns towards what it watches, in world units, and that share of the way in each step.</summary>
    const float Gaze = .17f, GazeHaste = .14f;

    public required SceneObject FaceObject;
    /// <summary>All pictures of the glass; squashing them leaves the body alone.</summary>
    public required SceneObject Pictures;
    public GlassFace Face { get; private set; }
    /// <summary>A place that the glass looks at; null is straight ahead.</summary>
    public Func<Vector2?> Watch { get; set; } = () => null;
    Sprite sprite = null!;
    Vector2 ahead, gaze;

    protected override void OnStart()
    {
        sprite = FaceObject.Show(GlassArt.Face(GlassFace.Neutral));
        ahead = FaceObject.Position;
        Repeat(BlinkOnce, 2.4f, 3.7f);
    }

    protected override void OnStep()
    {
        var way = Watch() is { } at ? at - FaceObject.WorldPosition : default;
        gaze += ((way.Length() > 1 ? Vector2.Normalize(way) * Gaze : default) - gaze) * GazeHaste;
        FaceObject.Position = ahead + gaze;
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

    /// <summary>It is full, and can hardly wait for its lid.</summary>
    public void Giggle()
    {
        Pictures.Squash(2 * SquashShare, 1.5f * SquashTime);
        FaceObject.Punch(.2f, .3f);
    }

    /// <summary>A finger on the glass.</summary>
    public void Tickle()
    {
        Squash();
        BlinkOnce();
        Session.Play(BrimwellAudio.fill, .7f);
    }

    /// <summary>Something hot is inside.</summary>
    public void Suffer()
    {
        Show(GlassFace.Sad);
        Pictures.Shake(9, .5f);
        BrimwellAudio.instance?.PlayHiss();
        Scene.World.Burst(FaceObject.WorldPosition, Pal.Cream, 12, 500);
    }

    public void Squash() => Pictures.Squash(SquashShare, SquashTime);

    /// <summary>The lid falls onto the rim and snaps on. From then on nothing gets past it.</summary>
    public void Close(SceneObject lid, Action landed)
    {
        float rim = lid.Y;
        lid.SetActive(true);
        lid.Y = rim + 2.2f;
        lid.MoveYTo(rim, LidFall).Eased(Eases.InQuad).Then(() =>
        {
            BrimwellAudio.instance?.PlayCap();
            landed();
            lid.Add<BoxCollider>(c => (c.Size, c.Layer) = (new(2 * GlassArt.HalfRim / Field.Unit, .4f), Field.Obstacle));
            Squash();
            Object.Scene.Camera.Shake(5, .15f);
            Scene.World.Burst(lid.WorldPosition, Pal.Honey, 14, 700);
        });
    }
}

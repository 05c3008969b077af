namespace Tessarine.Games.Arcade.Balloon;

/// <summary>The balloon: one touch of an obstacle and it bursts.</summary>
public sealed class MyPlayer : Component, IContacts
{
    public static readonly Vector2 Home = new(0, -5.14f);
    public const float Radius = 1.22f;
    const float Startled = 3, DieAfter = .5f;

    Sprite icon = null!;
    SceneObject shown = null!;
    bool broken;
    float swayed;
    int skin;
    public ZephyrineMainController Main { get; set; } = null!;

    protected override void OnCreated()
    {
        Object.Position = Home;
        Object.Add<Body>(b => b.Kind = BodyKind.Static);
        Object.Add<CircleCollider>(c => (c.Radius, c.Friction) = (Radius, 0));
        Object.AddStaged(o => { shown = o; icon = o.Show(BalloonArt.Balloon(0, false)); });
    }

    protected override void OnStart() => UpdateSprite();

    protected override void OnStep()
    {
        swayed += Time.Delta;
        shown.Turn = 5 * MathF.Sin(swayed * MathF.Tau / 3);
        // with something near it is startled
        bool near = false;
        foreach (var o in Main.Obstacles) near |= Vector2.Distance(o.Place, Home) < Startled + Radius;
        icon.Picture = BalloonArt.Balloon(skin, near && Main.IsPlaying);
    }

    /// <summary>Wears the chosen skin.</summary>
    public void UpdateSprite() => skin = Records.PlayerType;

    public void ContactEnter(Contact contact)
    {
        if (contact.Other.Object.Get<Obstacle>() == null || !Main.IsPlaying) return;
        Main.CollideWithObstacle();
        Break();
        Main.CheckAndShowContinue();
    }

    void Break()
    {
        broken = true;
        Session.Play(BalloonSounds.Break);
        Call(() => Session.Play(BalloonSounds.Die), DieAfter);
        shown.ScaleTo(shown.Scale * 1.15f, .07f).Then(() =>
        {
            if (!broken) return;
            Object.SetActive(false);
            var parent = Object.Parent!;
            for (int i = 0; i < 6; i++)
            {
                var (x, y) = Kit.At(0, 0, 1, i * 60 + 20);
                var shred = parent.Add("bubblePart", Home + new Vector2(x, y) * .7f);
                shred.AddStaged(o => o.Show(BalloonArt.Shred(skin)));
                shred.Turn = i * 60;
                shred.FlyOff(new(x * 5, y * 5 + 2), i % 2 == 0 ? 300 : -300, .9f);
            }
            var face = parent.Add("falling icon", Home);
            face.AddStaged(o => o.Show(BalloonArt.FallingFace(skin)));
            face.FlyOff(new(.5f, 3.5f), 160, 1.5f);
        });
    }

    public void ResetBalloon()
    {
        broken = false;
        Object.SetActive(true);
        shown.KillTweens();
        shown.Scale = new Vector2(1, -1) / Scene.Camera.Unit;
    }
}

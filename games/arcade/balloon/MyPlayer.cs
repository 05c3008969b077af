/*
 * Holds the balloon at a fixed spot and ends the flight when an obstacle touches it. The collider
 * sits on Object while the picture lives on look.Object, so tweens move or swell the picture and
 * leave the collider in place. A hit goes from ContactEnter through Break to
 * Main.CheckAndShowContinue; ResetBalloon undoes a burst or a soar.
 */
namespace Tessarine.Games.Arcade.Balloon;

/// <summary>The balloon: one touch of an obstacle and it bursts.</summary>
public sealed class MyPlayer : Component, IContacts
{
    /// <summary>
    /// Fliers and cannon measure their height from here too: a cannon stops shooting below -5.14 +
    /// 3 = -2.14.
    /// </summary>
    public static readonly Vector2 Home = new(0, -5.14f);
    public const float Radius = 1.22f;
    const float DieAfter = .5f;
    /// <summary>Seconds of its way out of the picture.</summary>
    public const float SoarTime = .9f;

    BalloonLook look = null!;
    bool broken;
    public required ZephyrineMainController Main { get; set; }

    protected override void OnCreated()
    {
        Object.Position = Home;
        Object.Add<Body>(b => b.Kind = BodyKind.Static);
        Object.Add<CircleCollider>(c => (c.Radius, c.Friction) = (Radius, 0));
        Object.AddStaged(o => look = o.Add(new BalloonLook { Main = Main }));
    }

    protected override void OnStart() => UpdateSprite();

    /// <summary>Wears the chosen skin.</summary>
    public void UpdateSprite() => look.Skin = Records.PlayerType;

    public void Laugh() => look.Laugh();

    /// <summary>The last sky is passed: it takes a swing and soars out of sight.</summary>
    public void Soar()
    {
        look.Laugh();
        Session.Play(BalloonSounds.Soars);
        look.Object.MoveBy(new(0, Sky.HalfHeight * 2), SoarTime).Eased(Eases.InBack);
    }

    public void ContactEnter(Contact contact)
    {
        if (contact.Other.Object.Get<Protection>() != null) look.Bump();
        // A touch of the shield bumps the look in any state, but an obstacle bursts the balloon
        // only while the game is played.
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
        var shown = look.Object;
        shown.ScaleTo(shown.Scale * 1.15f, .07f).Then(() =>
        {
            // A ResetBalloon within these .07 seconds clears broken, and the balloon that is back
            // must not be switched off.
            if (!broken) return;
            Object.SetActive(false);
            // Shreds and face hang on the parent because Object has just been switched off.
            var parent = Object.Parent!;
            parent.Cheer(Home, BalloonArt.HueOf(look.Skin), 10);
            for (int i = 0; i < 6; i++)
            {
                var (x, y) = Kit.At(0, 0, 1, i * 60 + 20);
                var shred = parent.Add("bubblePart", Home + new Vector2(x, y) * .7f);
                shred.AddStaged(o => o.Show(BalloonArt.Shred(look.Skin)));
                shred.Turn = i * 60;
                shred.FlyOff(new(x * 5, y * 5 + 2), i % 2 == 0 ? 300 : -300, .9f);
            }
            var face = parent.Add("falling icon", Home);
            face.AddStaged(o => o.Show(BalloonArt.FallingFace(look.Skin)));
            face.FlyOff(new(.5f, 3.5f), 160, 1.5f);
        });
    }

    public void ResetBalloon()
    {
        broken = false;
        Object.SetActive(true);
        // Tweens go first, or a running swell or soar would overwrite the position and scale set
        // below.
        look.Object.KillTweens();
        look.Object.Position = default;
        look.Object.Scale = new Vector2(1, -1) / Scene.Camera.Unit;
    }
}

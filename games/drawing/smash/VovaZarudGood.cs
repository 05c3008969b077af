namespace Tessarine.Games.Drawing.Smash;

/// <summary>One with a cap: it trusts the player and breaks at the touch of the line, or of thorns.</summary>
public sealed class VovaZarudGood : Component, ISensing
{
    const float PiecesStay = 3.5f, BubbleBob = 1.1f;
    /// <summary>Where the bubble stands above the middle, and the highest place in the room at which the frame doesn't cut it.</summary>
    const float Bubble = 1.22f, BubbleTop = 5.72f;
    const int Buzz = 150;

    Sprite expression = null!;
    SceneObject look = null!, cap = null!, popup = null!;

    public bool isDestroyed { get; private set; }
    public bool destroyWithBadTrigger = true;
    public float explosiveForce = 6;

    protected override void OnCreated()
    {
        look = Object.Add("look", 0, .06f, o =>
        {
            expression = o.Show(SmashArt.Good(Feeling.Glad, true));
            cap = o.Add("cap", 0, SmashArt.Cap, c => c.Show(SmashArt.CapPicture, 1));
        });
        popup = Object.Add("popup", 0, MathF.Min(Bubble, BubbleTop - Object.WorldPosition.Y), o => { o.Order = 6; o.Show(SmashArt.Bubble); });
        popup.Change(BubbleBob, t => popup.Scale = new(1 + .05f * t)).Loop();
        // it would hide the face of a fruit right above, at the latest when a lift brings it there
        Call(() => { if (VovaZarudLevelManager.instance?.smashItems.Any(i => IsRightBelow(i.Object.WorldPosition)) == true) popup.SetActive(false); }, 0);
        Repeat(() => { if (!isDestroyed) look.Squash(-.05f, .3f); }, 1 + Session.Looks.NextSingle(), 2.4f);
    }

    bool IsRightBelow(Vector2 fruit) => fruit - Object.WorldPosition is { X: > -1 and < 1, Y: > 0 and < 3.1f };

    /// <summary>The line is on its way: no time for hearts.</summary>
    public void Hush()
    {
        popup.ScaleTo(.3f, .14f).Then(() => popup.SetActive(false));
        if (!isDestroyed) expression.Picture = SmashArt.Good(Feeling.Gasp, false);
    }

    public void SensorEnter(Collider own, Collider other)
    {
        if (isDestroyed || !own.IsSensor || other.IsSensor) return;
        bool thorns = other.Layer == SmashField.Hurts;
        bool breaks = (other.Body?.Object ?? other.Object).Get<VovaZarudLineDraw>() != null || thorns || other.Layer == SmashField.Drawn && destroyWithBadTrigger;
        if (breaks) OnDestroyCalled(thorns ? "The thorns got a friend" : null);
    }

    public void OnDestroyCalled(string? why = null)
    {
        if (isDestroyed) return;
        Log.Info("Failed 01");
        isDestroyed = true;
        var at = Object.WorldPosition;
        popup.SetActive(false);
        Debris.Leave(Object, look);
        ExplosionParticles(at);
        for (int i = 0; i < 4; i++) Debris.Add(Scene.World, i == 0 ? SmashArt.CapPicture : SmashArt.GoodPiece, at, new Vector2(-1.5f + i, 1.4f) * explosiveForce / 1.6f, PiecesStay);
        VovaZarudGameManager.instance?.PlayVibration(Buzz);
        VovaZarudLevelManager.instance?.CallLevelFailed(why);
    }

    void ExplosionParticles(Vector2 at)
    {
        VovaZarudGameManager.instance?.CameraShake();
        Scene.World.Burst(at, Pal.Honey, 12, 560, 26);
    }

    /// <summary>Up goes the cap.</summary>
    public void ChangeToWin()
    {
        if (isDestroyed) return;
        expression.Picture = SmashArt.Good(Feeling.Glad, true);
        look.Squash(-.12f, .28f).Loop(4, LoopKind.Restart);
        float y = cap.Y;
        cap.Change(.7f, t => (cap.Y, cap.Turn) = (y + 4 * 1.9f * t * (1 - t), 360 * t)).Eased(Eases.Linear);
    }
}

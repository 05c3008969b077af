namespace Tessarine.Games.Drawing.Drop;

/// <summary>Whatever hangs in the air until a tap bursts its clouds. Before that it is as solid as a stone.</summary>
public sealed class Sleeper : Component
{
    const float Hang = .08f, Swell = .06f, Puffed = .3f, Bob = .055f, BobTime = 1.2f;
    /// <summary>A tap may miss by so much, and it may hit the cloud.</summary>
    const float Reach = .18f, CloudReach = .62f;
    const float OneCloud = 2.6f, Widest = 250, Side = 200, OfBall = 210, Least = 110;

    readonly List<SceneObject> clouds = [];
    SceneObject? hand;
    bool marked;

    public Vector2 Half { get; set; }
    public bool IsAwake { get; private set; }

    protected override void OnCreated()
    {
        float u = DropField.Unit, foot = -Half.Y;
        bool ball = Get<SaveBallPlayer>() != null;
        float[] places = ball || 2 * Half.X < OneCloud ? [0] : [-Half.X + Side / u / 2, Half.X - Side / u / 2];
        float wide = ball ? OfBall : places.Length == 1 ? Math.Clamp(2 * Half.X * u * 1.3f, Least, Widest) : Side;
        for (int i = 0; i < places.Length; i++)
            clouds.Add(Object.Add("cloud", places[i], foot - (ball ? 62 : 40) / u * wide / Widest, o =>
            {
                // it only peeps out below: sizes and gaps can be read
                o.Order = -1;
                o.Show(DropArt.Cloud(wide));
                float y = o.Y;
                o.Change(BobTime, t => o.Y = y + Bob * (t - .5f)).After(.3f * i).Loop();
            }));
    }

    /// <summary>How far a tap misses it; 0 within.</summary>
    public float Miss(Vector2 at)
    {
        var away = at - Object.WorldPosition;
        return new Vector2(MathF.Max(0, MathF.Abs(away.X) - Half.X), MathF.Max(0, MathF.Max(away.Y - Half.Y, -away.Y - Half.Y - CloudReach))).Length();
    }
    public static float FarthestMiss => Reach;

    public void Wake()
    {
        if (IsAwake) return;
        IsAwake = true;
        Mark(false);
        foreach (var cloud in clouds)
        {
            // it bobs no longer: its height was that beneath the sleeper
            cloud.KillTweens();
            cloud.MoveTo(Scene.World);
            cloud.Order = 40;
            cloud.ScaleTo(1.15f, Swell).Then(() => Burst(cloud));
        }
        Call(() => Object.Need<Body>().Kind = BodyKind.Dynamic, Hang);
    }

    static void Burst(SceneObject cloud)
    {
        cloud.Get<Sprite>()!.Picture = DropArt.Puffs;
        (cloud.Scale, cloud.Y) = (new(.6f), cloud.Y + .3f);
        cloud.ScaleTo(1.1f, Puffed).Eased(Eases.OutQuad);
        cloud.FadeTo(0, Puffed).Eased(Eases.InQuad).Then(cloud.Destroy);
    }

    /// <summary>Somebody tapped beside it: it stirs, and its clouds show that they could burst.</summary>
    public void Beckon()
    {
        if (IsAwake) return;
        if (!marked) Object.Punch(.08f, .3f);
        foreach (var cloud in clouds) cloud.Punch(.16f, .25f);
    }

    /// <summary>The guided hint shows this one.</summary>
    public void Mark(bool on)
    {
        if (marked == on) return;
        marked = on;
        if (on)
        {
            hand = Scene.World.PointAt(Object.WorldPosition + new Vector2(.1f, -.1f)).Object;
            Object.Punch(.07f, .7f).Loop(-1, LoopKind.Restart);
        }
        else
        {
            Object.KillTweens();
            hand.OrGone()?.Get<PointingHand>()?.Leave();
        }
    }
}

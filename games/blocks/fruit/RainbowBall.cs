using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>Becomes a second one of whatever fruit it touches first.</summary>
public sealed class RainbowBall : Component, ISensing
{
    const float Radius = .42f, Heavy = 3;
    /// <summary>From middle to middle, in radii: two equal fruits that surely meet.</summary>
    const float Touching = 1.8f;

    Body body = null!;
    SceneObject look = null!;
    public required GameManager MyGM { get; set; }
    /// <summary>It has acted.</summary>
    public bool callOnce { get; private set; }

    static readonly Turning bands = new("rainbow ball", Box(0, 0, 2 * Radius * Jar.Unit, 2 * Radius * Jar.Unit), (c, turn) => Paint(c, Radius * Jar.Unit, turn), step: 10, margin: 8);

    /// <summary>The bands turn, the light stays.</summary>
    internal static void Paint(SKCanvas c, float r, float turn)
    {
        using var edge = Circle(0, 0, r);
        Fill(c, edge, SKColors.White);
        using var ball = Circle(0, 0, r * .9f);
        c.Save();
        c.ClipPath(ball, SKClipOperation.Intersect, true);
        c.RotateDegrees(turn);
        Hue[] hues = [Pal.Cherry, Pal.Tangerine, Pal.Honey, Pal.Fern, Pal.Sky, Pal.Grape];
        for (int i = 0; i < hues.Length; i++) { using var s = Circle(-.3f * r, .85f * r, (2.2f - i * .33f) * r); Fill(c, s, hues[i].Body); }
        c.Restore();
        Bevel(c, ball, r * .13f, SKColors.White.A(.7f), Pal.Ink.Body.A(.4f));
        using var window = Turned(Oval(-.35f * r, -.5f * r, .24f * r, .14f * r), -36, -.35f * r, -.5f * r);
        Fill(c, window, SKColors.White);
    }

    protected override void OnCreated()
    {
        Object.Order = 300;
        body = Object.Add<Body>(b => (b.Enabled, b.GravityScale) = (false, Heavy));
        Object.Add<CircleCollider>(c => (c.Radius, c.IsSensor) = (Radius, true));
        look = Object.Add("bands");
        look.ShowTurning(bands);
        look.Change(1, t => look.Turn = -360 * t).Eased(Eases.Linear).Loop(-1, LoopKind.Restart);
        Object.Scale = new(.01f);
        Object.ScaleTo(1, .25f).Eased(Eases.OutBack);
    }

    public void DropBall()
    {
        Object.KillTweens();
        Object.Scale = Vector2.One;
        body.Enabled = true;
    }

    /// <summary>One that has met nothing is gone at the floor.</summary>
    protected override void OnStep()
    {
        if (Object.Y > Jar.Floor + Radius) return;
        MyGM.SparkEffect(Object.Position, FruitType.Blueberry);
        Object.Destroy();
    }

    public void SensorEnter(Collider own, Collider other)
    {
        if (callOnce || other.Object.Get<Fruit>() is not { Alive: true } fruit) return;
        callOnce = true;
        // the ball is larger than a small fruit: the copy has to stand near enough to touch it
        var away = Object.Position - fruit.Object.Position;
        float apart = away.Length(), most = fruit.raduis * Touching;
        var at = apart > most ? fruit.Object.Position + away * (most / apart) : Object.Position;
        MyGM.SparkEffect(at, fruit.MyType);
        MyGM.MakeInJar(fruit.MyType, at).Look.Grow(.15f);
        Object.Destroy();
    }
}

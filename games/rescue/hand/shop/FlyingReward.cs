using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>A locked hand flies by under the ceiling. A press on it asks for a short pause; then it is worn.</summary>
public sealed class FlyingReward : Component
{
    /// <summary>The level from which on it comes.</summary>
    public const int From = 3;
    const float R = 62;

    public required LevelControl Level;
    Sprite look = null!;
    bool leaves;
    /// <summary>The offered skin; -1 is none.</summary>
    public int index { get; private set; } = -1;

    /// <summary>Above the pictures on the wall, where no hand has business.</summary>
    static readonly Vector2[][] leftToRightRoutes =
    [
        [new(-5.6f, 5.8f), new(-3.6f, 6.9f), new(-2.2f, 5.2f), new(0, 5.9f)],
        [new(0, 5.9f), new(2.2f, 6.6f), new(3.6f, 5), new(5.6f, 6.1f)],
    ];
    static readonly Vector2[][] rightToLeftRoutes = [.. leftToRightRoutes.Select(r => r.Select(p => new Vector2(-p.X, p.Y)).ToArray())];

    public static void Add(Scene scene, LevelControl level) => scene.World.Add("flying hand", o =>
    {
        o.Order = LevelControl.Air + 100;
        var reward = o.Add(new FlyingReward { Level = level });
        o.Add<Follower>(f => (f.routes, f.flyingReward, f.speedModifier) = (scene.Session.Looks.Next(2) == 0 ? leftToRightRoutes : rightToLeftRoutes, reward, .3f));
    });

    protected override void OnCreated()
    {
        look = Object.Add<Sprite>();
        Object.Add<Touch>(t => t.Area = Box(0, 0, 2.2f * R, 2.2f * R)).Pressed += _ => HandPressed();
    }

    /// <summary>The end of a room belongs to the thief.</summary>
    protected override void OnStep()
    {
        if (leaves || Level.Play.Outcome == null) return;
        leaves = true;
        Object.ScaleTo(.01f, .2f).Eased(Eases.InBack).Then(() => Object.SetActive(false));
    }

    /// <summary>Another one each time it sets out.</summary>
    public void RandomiseIndex()
    {
        var locked = ShopManager.Locked;
        index = locked.Count == 0 ? -1 : locked[Session.Looks.Next(locked.Count)];
        if (index < 0) { Object.SetActive(false); return; }
        var skin = HandSkin.All[index];
        look.Picture = new($"flying {skin.Name}", Box(0, 0, 2.6f * R, 2.6f * R), c =>
        {
            using (var bubble = Circle(0, 0, R + 10)) { Fill(c, bubble, Pal.Sky.Light.A(.5f)); Line(c, bubble, SKColors.White.A(.95f), 7); }
            c.Save();
            c.Scale(R / 108);
            skin.Paint(c);
            c.Restore();
            using (var shine = Svg("M-50 -24 Q-40 -48 -16 -56")) Line(c, shine, SKColors.White.A(.9f), 8);
            using var chip = Circle(44, 44, 21);
            Toy(c, chip, Pal.Guava, 5, 0, false);
            Play(c, 46, 44, 11, Deep(Pal.Guava));
        });
    }

    public void HandPressed()
    {
        if (index < 0 || leaves) return;
        Object.Punch(.15f, .2f);
        Session.Play(Sounds.Pop);
        Rewards.Ask(this, "UnlockItem", HandReward);
    }

    public void HandReward()
    {
        if (index < 0) return;
        ShopManager.Unlock(index);
        ShopManager.selectbutton(index);
        Level.SetSelectedHand(withExplosion: true);
        Object.SetActive(false);
    }
}

/// <summary>Flies along curves of four points each, one after the other, rests where it began, and sets out again.</summary>
public sealed class Follower : Component
{
    public IReadOnlyList<Vector2[]> routes = [];
    /// <summary>Routes a second.</summary>
    public float speedModifier = .5f;
    public float restartTime = 6;
    public FlyingReward? flyingReward;
    /// <summary>Looks where it swims.</summary>
    public bool isFish;
    public int routeToGo { get; private set; }
    public float tParam { get; private set; }
    public bool routeRunAllowed { get; private set; }
    Vector2 startPosition;
    Collider? body;

    protected override void OnStart()
    {
        // a fish can be touched only while it swims
        if (isFish) body = Object.All<Collider>().FirstOrDefault();
        if (routes.Count > 0) Object.Position = routes[0][0];
        startPosition = Object.Position;
        GoByTheRoute();
    }

    void GoByTheRoute()
    {
        (routeToGo, tParam, routeRunAllowed) = (0, 0, true);
        if (body != null) body.Enabled = true;
        flyingReward?.RandomiseIndex();
    }

    protected override void OnStep()
    {
        if (!routeRunAllowed || routeToGo >= routes.Count) return;
        tParam = MathF.Min(1, tParam + Time.Delta * speedModifier);
        var to = Along(routes[routeToGo], tParam);
        var way = to - Object.Position;
        if (isFish && way != default) Object.Turn = MathF.Acos(Math.Clamp(way.Y / way.Length(), -1, 1)) * 180 / MathF.PI;
        Object.Position = to;
        if (tParam < 1) return;
        (routeToGo, tParam) = (routeToGo + 1, 0);
        if (routeToGo == routes.Count) RoutesEnded();
    }

    void RoutesEnded()
    {
        Log.Info("Routes Ended");
        routeRunAllowed = false;
        if (body != null) body.Enabled = false;
        Object.Position = startPosition;
        Call(GoByTheRoute, restartTime);
    }

    protected override void OnDisabled()
    {
        CancelCalls();
        routeRunAllowed = false;
        Object.Position = startPosition;
    }

    /// <summary>A cubic curve from the first point to the last.</summary>
    public static Vector2 Along(IReadOnlyList<Vector2> p, float t)
    {
        float u = 1 - t;
        return u * u * u * p[0] + 3 * u * u * t * p[1] + 3 * u * t * t * p[2] + t * t * t * p[3];
    }
}

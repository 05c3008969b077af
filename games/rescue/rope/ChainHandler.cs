namespace Tessarine.Games.Rescue.Rope;

/// <summary>
/// A chain of single links from its anchor to what hangs in it. The weight hangs in a cord without mass, and the links hang
/// between its two ends: so a light chain bears anybody, and swings, whips and tears all the same.
/// </summary>
public sealed class ChainHandler : Component
{
    /// <summary>Between two links, in the world.</summary>
    const float Spacing = .134f, Width = .12f;
    const float Released = 1, Hidden = .5f, Near = .01f;
    /// <summary>A little shorter than the links together, so that these never pull.</summary>
    const float Taut = .998f;

    public readonly List<ChainLink> Chains = [];
    public bool disconnected;
    public bool Moveable;
    public Vector2 startPoint, endPoint;
    public float speed = 1, waitTime = 1;
    public Body? rb;
    public Vector2 currentTarget;
    public bool movingToEnd = true;
    /// <summary>Cutting it frees the enemy.</summary>
    public bool HasEnemy;
    public Action? OnBreak, OnJoin;

    public RopeGameManager Game = null!;
    /// <summary>What hangs in it, where it holds it (from the place of that body), and the object that carries the grip.</summary>
    public Body? Load;
    public Vector2 Grip;
    public SceneObject? Hand;
    /// <summary>Length beyond its way.</summary>
    public float Slack;
    Cord? cord;
    Body? end;
    Hinge? lastPin;
    SceneObject? links;
    float rests;

    /// <summary>It still bears its load.</summary>
    public bool Holds => cord.OrGone() is { On: true, Holds: true };

    protected override void OnCreated()
    {
        startPoint = Object.Position;
        if (Moveable) { rb = Object.Add<Body>(b => b.Kind = BodyKind.Moved); currentTarget = endPoint; }
        Object.Add("ring", o => { o.Order = 21; o.Show(RopeArt.Ring(Moveable)); });
        if (Load != null) Hang();
    }

    void Hang()
    {
        Vector2 from = Object.Position, to = Load!.Object.WorldPosition + Grip;
        float far = Vector2.Distance(from, to), length = far + Slack;
        // what is too long hangs through
        var low = (from + to) / 2 - new Vector2(0, MathF.Sqrt(length * length - far * far) / 2);
        int count = Math.Max(2, (int)MathF.Round(length / Spacing));
        float step = length / count;
        Vector2 Along(float way) => way < length / 2 ? Vector2.Lerp(from, low, way / length * 2) : Vector2.Lerp(low, to, way / length * 2 - 1);
        cord = (Hand ?? Load.Object).Add("grip", (Hand ?? Load.Object).ToLocal(to)).Add<Cord>(c => (c.To, c.Place, c.Length) = (rb, from, length * Taut));
        end = Scene.World.Add("chain end", to).Add<Body>(b => b.Kind = BodyKind.Moved);
        links = Scene.World.Add("links", o => { o.Order = 20; o.Add(new ChainView { Chain = this }); });
        var before = rb;
        for (int i = 0; i < count; i++)
        {
            Vector2 top = Along(i * step), way = Along((i + 1) * step) - top;
            var link = links.Add("link", top, o =>
            {
                o.Turn = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI + 90;
                o.Add<Body>(b => (b.Damping, b.SpinDamping) = (.6f, .6f));
                // as long as they lie apart: no cut hits two
                o.Add<BoxCollider>(b => (b.Size, b.Offset, b.Layer) = (new(Width, step), new(0, -step / 2), RopeField.Chains));
            }).Add(new ChainLink { Chain = this, Length = step });
            var above = before;
            link.Pin = link.Object.Add<Hinge>(h => h.To = above);
            before = link.Object.Need<Body>();
            Chains.Add(link);
        }
        lastPin = Chains[^1].Object.Add("end", 0, -step).Add<Hinge>(h => h.To = end);
    }

    protected override void OnStep()
    {
        if (!Moveable || disconnected || Time.Delta == 0) return;
        if ((rests -= Time.Delta) > 0) return;
        var way = currentTarget - Object.Position;
        if (way.Length() < Near) { (movingToEnd, rests) = (!movingToEnd, waitTime); currentTarget = movingToEnd ? endPoint : startPoint; return; }
        Object.Position += way * MathF.Min(1, speed * Time.Delta / way.Length());
    }

    /// <summary>The last link goes where the hand will be in the coming step.</summary>
    protected override void OnLateStep()
    {
        if (end == null || lastPin is not { Enabled: true }) return;
        if (Load is not { Alive: true, On: true } || !disconnected && !Holds && Time.SinceLoad > .1) { LetGo(); return; }
        end.Object.Position = Load.Object.WorldPosition + Grip + Load.Velocity * Time.Delta;
    }

    void LetGo()
    {
        if (lastPin != null) lastPin.Enabled = false;
        end?.Object.SetActive(false);
    }

    /// <summary>One link bursts: what hangs in the chain is free at once.</summary>
    public void Cut(ChainLink link)
    {
        link.Pin.Enabled = false;
        cord?.Destroy();
        link.Object.Need<Body>().AddImpulse(new Vector2(Session.Looks.NextSingle() - .5f, .2f) * .02f);
    }

    /// <summary>The chain is gone. A second later its links fall apart, and whatever the hero is doing he stands still for a moment.</summary>
    public void RemoveChains()
    {
        disconnected = true;
        cord?.Destroy();
        OnBreak?.Invoke();
        Game.Stops.Add(Game.Age + Released);
        Call(Release, Released);
    }

    void Release()
    {
        foreach (var l in Chains) { l.Pin.Enabled = false; if (l.Get<BoxCollider>() is { } c) c.Enabled = false; }
        LetGo();
        Game.StopPlayer();
        if (HasEnemy) Game.SetEnemyTied(false);
        Call(() => links?.SetActive(false), Hidden);
    }

    /// <summary>A hidden chain comes out of its ring and takes hold of somebody.</summary>
    public void enableChainsAndSetCharcter(PlayerController character, Vector2 feet)
    {
        character.Object.Position = feet;
        (character.Body.Velocity, character.Body.GravityScale) = (default, 1);
        (Load, Hand) = (character.Body, character.Chain);
        character.Chain.SetActive(true);
        foreach (var old in character.Held) old.LetGo();
        character.Held.Add(this);
        character.Puppet.Act = Act.Hang;
        Hang();
        links!.Punch(.05f);
        OnJoin?.Invoke();
    }

    public void BreakBarriers() => Game.SetBarrierFalse();
    public void DisableTied() { if (HasEnemy && !disconnected) Game.SetEnemyTied(false); }
    public void enableTied() => Game.SetEnemyTied(true);
}

/// <summary>One link; a swipe finds it by its shape.</summary>
public sealed class ChainLink : Component
{
    public required ChainHandler Chain;
    /// <summary>Holds it to the link above.</summary>
    public Hinge Pin = null!;
    public float Length;
    public Vector2 Middle => Object.ToWorld(new(0, -Length / 2));
}

/// <summary>Paints all links of a chain: flat ones and standing ones take turns.</summary>
sealed class ChainView : Drawer
{
    public required ChainHandler Chain;

    protected override void Paint(SKCanvas canvas)
    {
        for (int flat = 1; flat >= 0; flat--)
            for (int i = 1 - flat; i < Chain.Chains.Count; i += 2)
            {
                var link = Chain.Chains[i];
                var at = link.Middle;
                canvas.Save();
                canvas.Translate(Units(at.X), -Units(at.Y));
                canvas.RotateDegrees(-link.Object.Turn);
                Session.Pictures.Draw(canvas, flat == 1 ? RopeArt.FlatLink : RopeArt.StandingLink, 0, 0, Alpha);
                canvas.Restore();
            }
    }
}

/// <summary>Which chains hold the hero, and which go with the last of them.</summary>
public sealed class PlayerContainer : Component
{
    public required PlayerController Player;
    public PlayerController? Enemy;
    public readonly List<ChainHandler> PlayerConnectedChains = [], chainsToBreak = [];

    public void CheckIfBreak()
    {
        if (PlayerConnectedChains.Count == 0 || PlayerConnectedChains.Exists(c => !c.disconnected)) return;
        foreach (var c in chainsToBreak) if (!c.disconnected) c.RemoveChains();
    }
}

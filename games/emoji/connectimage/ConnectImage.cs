using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Connect;

/// <summary>A picture of grey holes, and glossy pieces that click into them, in whatever order. With its eyes the figure comes alive.</summary>
public sealed class ConnectImage : CommonMiniGames
{
    /// <summary>Seconds that the finished picture plays, of which the first so many pass before the coins.</summary>
    const float Play = 3.1f, Waves = 1.9f, LeavesAfter = 1.7f;
    /// <summary>In which the finished board glides to the middle of the stage; it grows by a tenth, or as far as the window is wide.</summary>
    const float Glide = .5f, Grown = 1.1f, Margin = 12;
    static readonly Vector2 centre = new(540, 940);
    const float RevealTime = 1;
    const int Slots = 4;
    /// <summary>Who has placed nothing for so many seconds is shown where a piece belongs; on the first picture soon.</summary>
    const float Patience = 10, Novice = 1.2f;
    public static readonly Vector2 Middle = new(540, 756);
    /// <summary>Coins come from beneath the board, where the tray was.</summary>
    static readonly Vector2 Below = new(540, 1700);
    static readonly SKRect tray = new(30, 1360, 1050, 1692), inner = new(58, 1386, 1022, 1668);

    readonly List<Layer> waiting = [];
    readonly ConnectImageDrag?[] slots = new ConnectImageDrag?[Slots];
    readonly Dictionary<Layer, (LayerShape Shape, SceneObject Hole)> places = [];
    readonly List<ConnectImageDrag> placed = [];
    SceneObject figure = null!, trayObject = null!, glow = null!;
    ConnectImageDrag? held;
    PointingHand? hand;
    bool points;
    float idle;
    int curLevel;
    bool complete;

    public static ConnectImage instance => Session.Current.Find<ConnectImage>()!;

    public Levels Level { get; private set; } = null!;
    public IEnumerable<ConnectImageDrag> Loose => slots.OfType<ConnectImageDrag>();
    public bool IsComplete => complete;
    public Button SkipButton { get; set; } = null!;

    static GameManager Now => GameManager.Instance;

    protected override void OnCreated()
    {
        curLevel = Levels.Valid(Progress.ConnectImageLevel);
        Level = Levels.All[curLevel];
        (Now.NoOfLayersPlaced, Now.NoOfLayersPlaced_2, Now.isPartOneDone) = (0, 0, false);
        Object.Add("board", o => o.Show(ConnectArt.Board(Level)));
        trayObject = Object.Add("tray", o => o.Show(ConnectArt.Tray));
        figure = Object.Add("figure", Middle, o => o.Order = 10);
        glow = figure.Add("glow", o => { o.Order = 90; o.Add<Sprite>(); });
        Layer[] all = [.. Level.coloredLayers, .. Level.coloredLayers_2];
        for (int i = 0; i < all.Length; i++)
        {
            var shape = new LayerShape(Level.Name, all[i]);
            int depth = i;
            var hole = figure.Add($"hole {all[i].Name}", shape.Place, o => { o.Order = 2 * depth; o.Show(shape.Hole); });
            if (i >= Level.coloredLayers.Count) hole.Alpha = 0;
            places[all[i]] = (shape, hole);
        }
        if (Level.Front != "") figure.Add("front", o => { o.Order = 2 * all.Length; o.Show(ConnectArt.Fixed($"{Level.Name} front", Level.Front)); });
        Offer(Level.coloredLayers);
    }

    /// <summary>Lays out the pieces of a part, the eyes late: the figure looks dead until it gets them.</summary>
    void Offer(IReadOnlyList<Layer> layers)
    {
        Layer[] mixed = [.. layers];
        Random.Shuffle(mixed);
        waiting.AddRange(mixed.OrderBy(l => l.IsEyes));
        for (int i = 0; i < Slots; i++) Fill(i);
    }

    void Fill(int slot)
    {
        if (slots[slot] != null || waiting.Count == 0) return;
        var layer = waiting[0];
        waiting.RemoveAt(0);
        var (shape, hole) = places[layer];
        float wide = inner.Width / Slots;
        var room = Box(0, 0, wide, inner.Height);
        float size = MathF.Min(.8f, MathF.Min((room.Width - 34) / shape.Bounds.Width, (room.Height - 44) / shape.Bounds.Height));
        var at = new Vector2(inner.Left + wide * (slot + .5f), inner.MidY) - figure.Position;
        slots[slot] = figure.Add(layer.Name, o => o.Order = 100).Add<ConnectImageDrag>(d =>
        {
            (d._connectImage, d.Slot) = (this, room);
            d.Become(layer, shape, hole);
            (d.initialScale, d.initialPos, d.Aside) = (size, at, Session.Looks.Next(-9, 10));
        });
    }

    /// <summary>The layer whose free hole a piece fits into and touches there; of a pair the nearer one.</summary>
    internal Layer? Under(ConnectImageDrag piece, Vector2 at) => Loose.Select(p => p.Layer).Concat(waiting)
        .Where(l => l.Kind == piece.Layer.Kind && places[l].Shape.Touches(at - places[l].Shape.Place)).MinBy(l => Vector2.Distance(at, places[l].Shape.Place));

    /// <summary>The piece becomes that layer, and whoever was it becomes what the piece was.</summary>
    internal void Exchange(ConnectImageDrag piece, Layer layer)
    {
        var was = piece.Layer;
        if (was == layer) return;
        if (Loose.FirstOrDefault(p => p.Layer == layer) is { } other) Become(other, was); else waiting[waiting.IndexOf(layer)] = was;
        Become(piece, layer);

        void Become(ConnectImageDrag who, Layer what) => who.Become(what, places[what].Shape, places[what].Hole);
    }

    protected override void OnStep()
    {
        bool waits = held == null && !complete && !Leaving;
        idle = waits ? idle + Time.Delta : 0;
        bool needsHelp = idle > (curLevel == 0 && placed.Count == 0 ? Novice : Patience);
        if (needsHelp == points || needsHelp && !Loose.Any()) return;
        points = needsHelp;
        if (!points) { hand?.Leave(); return; }
        var piece = Loose.First();
        Vector2[] way = [piece.initialPos, piece.Shape.Place];
        if (hand == null) hand = figure.PointAlong(way); else hand.Stroke(way);
    }

    // ------------------------------------------------------------------ touches

    internal bool Takes(ConnectImageDrag piece)
    {
        if (held != null || complete || Leaving || Now.isSettingPanelOn) return false;
        held = piece;
        return true;
    }

    internal void LetGo(ConnectImageDrag piece) { if (held == piece) held = null; }

    internal void Glow(Layer? hole)
    {
        if (hole != null) (glow.Position, glow.Need<Sprite>().Picture) = (places[hole].Shape.Place, places[hole].Shape.Glow);
        glow.FadeTo(hole != null ? 1 : 0, .1f);
    }

    // ------------------------------------------------------------------ placing

    /// <summary>The piece is home; gives how many are.</summary>
    internal int Placed(ConnectImageDrag piece)
    {
        placed.Add(piece);
        int slot = Array.IndexOf(slots, piece);
        slots[slot] = null;
        Fill(slot);
        if (!Now.isPartOneDone)
        {
            if (++Now.NoOfLayersPlaced == Level.coloredLayers.Count)
            {
                Now.isPartOneDone = true;
                if (Level.hasTwoParts) Reveal(); else CompleteFunc();
            }
        }
        else if (++Now.NoOfLayersPlaced_2 == Level.coloredLayers_2.Count) CompleteFunc();
        return placed.Count;
    }

    internal void Landed(ConnectImageDrag piece, int number)
    {
        Session.Play(ConnectSounds.DropSound(number));
        // it may still be opening
        piece.targetImg.KillTweens();
        piece.targetImg.Alpha = 0;
        piece.Object.Squash(.05f, .2f);
        figure.Dust(piece.Shape.Place + new Vector2(0, piece.Shape.Bounds.Bottom));
        // the others feel it
        foreach (var other in placed) if (other != piece) other.Object.Squash(.035f, .24f).After(.05f);
        Blink();
        if (piece.Layer.IsEyes) Session.Play(ConnectSounds.Eyes);
    }

    /// <summary>Somebody pokes a piece that is home.</summary>
    internal void Tickle(ConnectImageDrag piece)
    {
        piece.Object.Squash(.07f, .24f);
        Session.Play(ConnectSounds.PickSound, .7f);
        if (!complete) Blink();
    }

    /// <summary>The holes of the second part open one by one, and its pieces grow in the tray.</summary>
    void Reveal()
    {
        Session.Play(ConnectSounds.Reveal);
        int i = 0;
        foreach (var layer in Level.coloredLayers_2) places[layer].Hole.FadeTo(1, RevealTime / 2).After(.4f + i++ * RevealTime / 2 / Level.coloredLayers_2.Count);
        Offer(Level.coloredLayers_2);
    }

    void Blink()
    {
        if (placed.Find(p => p.Layer.IsEyes) is not { } eyes) return;
        var o = eyes.Lids;
        o.ScaleTo(new Vector2(1, .1f), .07f).After(.1f).Then(() => o.ScaleTo(1, .1f).Then(() => o.ScaleTo(new Vector2(1, .1f), .07f).After(.16f).Then(() => o.ScaleTo(1, .1f))));
    }

    // ------------------------------------------------------------------ the end

    void CompleteFunc()
    {
        if (complete) return;
        complete = true;
        // stored now; all that follows is only shown
        PlayCompletionSound();
        Progress.Coins += Reward;
        Advance();
        CoinFlight.Owe(Scene, Reward);
        Call(Come, .5f);
        ShowEnd(.5f + Play, ShowSuccessPanelFunc);
    }

    void Advance() => Progress.ConnectImageLevel = Levels.Valid(curLevel + 1);

    /// <summary>The board has the stage for itself, and the figure comes alive: it blinks, hops twice, and waves.</summary>
    void Come()
    {
        var view = Scene.Frame.View;
        foreach (var o in (SceneObject[])[trayObject, SkipButton.Object]) o.MoveBy(new(0, view.Bottom - ConnectArt.Frame.Bottom), .45f).Eased(Eases.InQuad);
        float grown = MathF.Min(Grown, (view.Width - 2 * Margin) / ConnectArt.Frame.Width);
        Object.ScaleTo(grown, Glide).Eased(Eases.InOutQuad);
        Object.MoveTo(centre - grown * new Vector2(ConnectArt.Frame.MidX, ConnectArt.Frame.MidY), Glide).Eased(Eases.InOutQuad);
        Session.Play(ConnectSounds.Voice(curLevel));
        Object.Cheer(Middle, Level.Field, 18);
        figure.MoveYTo(Middle.Y - 60, .17f).Eased(Eases.OutQuad).Loop(4);
        figure.Squash(.06f, .25f).After(.7f);
        Call(Blink, .7f);
        foreach (var piece in placed.Where(p => p.Layer.Waves)) Wave(piece);
        if (Level.Leaves != default) Call(Leave, LeavesAfter);
        Call(() => CoinFlight.Pay(Scene, Below, TopBar.CounterPlace), Waves);
    }

    /// <summary>What can fly or drive does, over the edge of the frame.</summary>
    void Leave()
    {
        const float seconds = 1.25f;
        float far = MathF.Max(1500, Scene.Frame.View.Width / 2 + 500);
        figure.KillTweens();
        figure.MoveBy(Level.Leaves * far, seconds).Eased(Eases.InBack);
        Session.Play(ConnectSounds.Leaves);
    }

    /// <summary>Arms, wings and ears swing round their shoulders; what stands in the middle sways round its foot.</summary>
    void Wave(ConnectImageDrag piece)
    {
        const float wide = 26, eachSecond = 2.9f;
        // wings beat until they are out of sight
        float seconds = (Level.Leaves == default ? Waves : Play) - .5f, times = MathF.Round(seconds * eachSecond);
        var (place, b, o) = (piece.Shape.Place, piece.Shape.Bounds, piece.Object);
        bool aside = MathF.Abs(place.X) > b.Width / 2;
        var pivot = aside ? new Vector2(.7f * (place.X > 0 ? b.Left : b.Right), .6f * b.Top) : new Vector2(0, b.Bottom);
        o.Change(seconds, t =>
        {
            float swing = t * times * MathF.Tau;
            o.Turn = aside ? -MathF.Sign(place.X) * wide * (1 - MathF.Cos(swing)) / 2 : wide / 2 * MathF.Sin(swing);
            o.Position = place + pivot - Vector2.Transform(pivot, Matrix3x2.CreateRotation(o.Turn * MathF.PI / 180));
        }).Eased(Eases.Linear).After(.5f);
    }

    void ShowSuccessPanelFunc()
    {
        WinPanel.Show(Scene, PressNext, reward: Reward, after: 0);
        Call(PressNext, LeadsOn);
    }

    /// <summary>The skip has been paid: the picture counts as passed, and pays nothing.</summary>
    public void SkipLevelFunc()
    {
        if (complete || Leaving || Session.IsLoading) return;
        complete = true;
        Progress.IsImageDue = false;
        Advance();
        Progress.MatchAndMiniGames++;
        PressNext();
    }
}

using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>A piece in the hand, on the comb or in its print. The rules know at once where it lies; this follows.</summary>
public sealed class PieceView : Component
{
    /// <summary>The lowest cell of a held piece lies so far above the pointer, so that no hand covers it: cell edges, and stage units.</summary>
    const float Lift = 1.25f, Floats = 66;
    const float PickTime = .06f, DropTime = .08f, HomeTime = .22f, StartTime = .4f, Squash = .07f, HomeTurn = 4;
    /// <summary>A press that travels less is a tap.</summary>
    const float TapReach = 24;
    const int FaceOrder = 1, HeldOrder = 100;
    /// <summary>Share of a cell's half width within which it is touched; small ones forgive more.</summary>
    const float OnCombReach = .92f, InTrayReach = 1.5f;

    public required Piece Piece;
    public required CombView Comb;
    public required MainController Game;

    SceneObject shade = null!, rim = null!;
    Touch touch = null!;
    Vector2 beginPosition, beginTouchPosition, upDelta;
    float raised, travelled;
    bool above;
    HexCell? match, from;

    /// <summary>Where the pointer is when the held piece hangs over these cells.</summary>
    public static Vector2 PointerFor(Piece piece, HexCell anchor, CombLayout layout) =>
        new(layout.OnComb(anchor).X, piece.At(anchor).Max(c => layout.OnComb(c).Y) + Lift * layout.R + Floats);

    Hue Hue => HexagonArt.HueOf(Piece);
    float R => Comb.Layout.R;
    Vector2 Print => Comb.Layout.InTray(Piece.bottomPosition);

    protected override void OnCreated()
    {
        shade = Object.Add("shade");
        shade.Show(HexagonArt.Shade(Piece, R));
        rim = Object.Add("rim");
        rim.Show(HexagonArt.Rim(Piece, R));
        foreach (var o in new[] { shade, rim }) o.SetActive(false);
        Object.Add("base").Show(HexagonArt.Base(Piece, R));
        Object.Add("face", o => o.Order = FaceOrder).Show(HexagonArt.Face(Piece, R));
        touch = Object.Add<Touch>(t => (t.Shape, t.IsHandle) = (Holds, true));
        touch.Pressed += Take;
        touch.Moved += _ => Follow();
        touch.Released += _ => Drop(cancelled: false);
        touch.Cancelled += _ => Drop(cancelled: true);
        (Object.Position, Object.Scale) = Piece.IsOnBoard ? (Comb.Layout.OnComb(Piece.boardPositions[0]), Vector2.One) : (Print, new(CombLayout.Small));
    }

    bool Holds(Vector2 at)
    {
        float reach = R * (Piece.IsOnBoard ? OnCombReach : InTrayReach);
        return Piece.defaultPositions.Any(c => Vector2.Distance(Around(c), at) < reach);
    }

    /// <summary>A cell's place around the first one, at full size.</summary>
    Vector2 Around(HexCell cell) => (cell.Centre - Piece.center.Centre) * new Vector2(R, -R);

    // ------------------------------------------------------------------ in the hand

    void Take(Finger f)
    {
        // caught on its way: it is in the hand as soon as it rests, if that still holds it
        if (Piece.status == Piece.Status.OnTween) { AsSoonAs(() => Piece.status != Piece.Status.OnTween, () => { if (touch.Finger is { } held) Take(held); }); return; }
        if (!Game.CanPlay || Game.Held != null || Piece.status is not (Piece.Status.OnBoard or Piece.Status.OnBottom)) return;
        Game.Held = this;
        from = Piece.IsOnBoard ? Piece.boardPositions[0] : null;
        Comb.Board.Take(Piece);
        Piece.status = Piece.Status.Dragging;
        (beginPosition, beginTouchPosition, raised, travelled, match) = (Object.Position, f.Position, 0, 0, null);
        upDelta = new(0, f.Position.Y - Lift * R - Floats - Piece.defaultPositions.Max(c => Around(c).Y) - Object.Position.Y);
        LieAbove(true);
        shade.SetActive(true);
        Object.ScaleTo(1, PickTime * 2).Eased(Eases.OutBack).Unscaled();
        Session.Play(HexagonSounds.Select);
        Follow();
    }

    protected override void OnStep()
    {
        if (Game.Held != this || raised >= 1) return;
        raised = MathF.Min(1, raised + Clock.StepSeconds / PickTime);
        Follow();
    }

    void Follow()
    {
        if (Game.Held != this || touch.Finger is not { } f) return;
        travelled = MathF.Max(travelled, f.Travel);
        var moved = beginPosition + f.Position - beginTouchPosition;
        Object.Position = moved + upDelta * raised;
        // it falls where it is seen
        var before = match;
        match = Comb.Board.CheckMatch(Piece, Comb.Layout.InEdges(moved + upDelta));
        // it hides most of the cells that it would fill: its rim says that it would
        rim.SetActive(match != null && travelled >= TapReach);
        if (rim.ActiveSelf && match != before) Session.Play(HexagonSounds.Fits);
        Comb.Light(match is { } cell ? Piece.At(cell) : [], Hue);
    }

    void Drop(bool cancelled)
    {
        if (Game.Held != this) return;
        Game.Held = null;
        Comb.Light([], Hue);
        if (!cancelled && travelled >= TapReach && match is { } cell && Game.CanPlay && Comb.Board.Place(Piece, cell)) Land(cell);
        // a panel has taken it out of the hand: it lies again where it lay
        else if (cancelled && from is { } was && Comb.Board.Place(Piece, was)) Fall(was);
        else GoHome(HomeTime, HexagonSounds.OnBottom);
    }

    // ------------------------------------------------------------------ to its place

    void Land(HexCell cell)
    {
        Fall(cell);
        Session.Play(HexagonSounds.OnBoard(Comb.Board.pieces.Count(p => p.IsOnBoard)));
        Game.Placed();
    }

    void Fall(HexCell cell)
    {
        Piece.status = Piece.Status.OnTween;
        Object.ScaleTo(1, DropTime).Unscaled();
        Object.MoveTo(Comb.Layout.OnComb(cell), DropTime).Eased(Eases.InQuad).Unscaled().Then(() =>
        {
            Rest(Piece.Status.OnBoard);
            Object.Squash(Squash, .16f);
            Object.Add("ring", o => o.Order = FaceOrder + 1).Add(new EdgeLight { Edge = HexagonArt.Outline(Piece, R) });
            // crumbs of wax
            foreach (var c in Piece.boardPositions) Comb.Object.Burst(Comb.Layout.OnComb(c), Pal.Honey, 2, 340, 17);
            Comb.Stir(Object.Position);
        });
    }

    /// <summary>From the comb of an earlier win back to the tray.</summary>
    public void MoveToBottom()
    {
        if (!Piece.IsOnBoard) return;
        Comb.Board.Take(Piece);
        LieAbove(true);
        GoHome(StartTime, null);
    }

    void GoHome(float seconds, Clip? lands)
    {
        Piece.status = Piece.Status.OnTween;
        PutOff();
        Object.ScaleTo(CombLayout.Small, seconds).Eased(Eases.InOutQuad).Unscaled();
        Object.Change(seconds, t => Object.Turn = HomeTurn * MathF.Sin(t * MathF.PI)).Eased(Eases.Linear).Unscaled();
        Object.MoveTo(Print, seconds).Eased(Eases.InOutQuad).Unscaled().Then(() =>
        {
            Rest(Piece.Status.OnBottom);
            Session.Play(lands);
        });
    }

    void Rest(Piece.Status status)
    {
        Piece.status = status;
        PutOff();
        LieAbove(false);
    }

    void PutOff() { foreach (var o in new[] { shade, rim }) o.SetActive(false); }

    void LieAbove(bool yes)
    {
        if (above == yes) return;
        above = yes;
        Object.Order += yes ? HeldOrder : -HeldOrder;
    }

    /// <summary>A light that runs once round the edge of what has fallen into place.</summary>
    sealed class EdgeLight : Drawer
    {
        const float Seconds = .34f, Tail = .3f, Width = 11;
        public required SKPath Edge;
        SKPathMeasure measure = null!;
        float age;

        protected override void OnCreated() => measure = new(Edge);
        protected override void OnStep() { if ((age += Clock.StepSeconds) >= Seconds) Object.Destroy(); }
        protected override void OnDestroyed() { measure.Dispose(); Edge.Dispose(); }

        protected override void Paint(SKCanvas canvas)
        {
            float head = age / Seconds * (1 + Tail), length = measure.Length;
            using var part = measure.GetSegment(length * Math.Clamp(head - Tail, 0, 1), length * Math.Clamp(head, 0, 1), true);
            if (part != null) Line(canvas, part, SKColors.White.A(.9f), Width);
        }
    }
}

namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>Comb and tray with all that lies on them, from below: wax, lights, pieces, lids with bees, hints, what is held.</summary>
public sealed class CombView : Component
{
    const int LightOrder = 2, PieceOrder = 10, GlazeOrder = 20, GleamOrder = 21, LidOrder = 30, BeeOrder = 31, GhostOrder = 60;
    /// <summary>From one cell of the last wave to the next, and how long each takes.</summary>
    public const float WaveStep = .03f, GlazeTime = .5f;
    /// <summary>A bee twitches when a piece lands so near, in cells.</summary>
    const float Earshot = 4;

    readonly List<Sprite> lights = [];
    readonly List<Bee> bees = [];
    IReadOnlyList<HexCell> lit = [];

    public required GameLevel Level;
    public required TileRegion Board;
    public required CombLayout Layout;
    public required MainController Game;
    public IReadOnlyList<PieceView> Pieces { get; private set; } = [];

    protected override void OnCreated()
    {
        Object.Add("comb", o => Answer(o, CombLayout.Comb)).Show(HexagonArt.Comb(Level, Layout));
        Object.Add("tray", o => Answer(o, CombLayout.Tray)).Show(HexagonArt.Tray(Level, Layout));
        HexCell[] all = [.. Level.Open, .. Level.Stones];
        int n = 0;
        foreach (var cell in Level.Stones)
        {
            bool rim = cell.Column == 0 || cell.Column == all.Max(c => c.Column) || cell.Row == 0 || cell.Row == all.Max(c => c.Row);
            bool star = rim && n++ % 2 == 1;
            var at = Layout.OnComb(cell);
            Object.Add("stone", at, o => o.Order = LidOrder).Show(HexagonArt.Lid(Layout.R, star));
            if (!star) AddBee(at);
        }
        Pieces = [.. Board.pieces.Select(p => Object.Add($"piece {p.id}", o =>
        {
            o.Order = PieceOrder;
            o.Add(new PieceView { Piece = p, Comb = this, Game = Game });
        }).Need<PieceView>())];
    }

    Bee AddBee(Vector2 at)
    {
        var bee = Object.Add("bee", at, o => o.Order = BeeOrder).Add<Bee>(b => b.R = Layout.R);
        bees.Add(bee);
        return bee;
    }

    /// <summary>A press where no piece lies wakes a bee for a moment, or the pieces that wait show themselves.</summary>
    void Answer(SceneObject ground, SKRect area) => ground.Add<Touch>(t => t.Area = area).Pressed += f =>
    {
        if (!Game.CanPlay) return;
        if (bees.Find(b => Vector2.Distance(b.Object.Position, f.Position) < Layout.R) is { } bee) { bee.Twitch(); return; }
        Session.Play(HexagonSounds.Beside);
        foreach (var piece in Pieces.Where(p => p.Piece.status == Piece.Status.OnBottom)) piece.Object.Punch(.09f, .26f);
    };

    /// <summary>The cells that the held piece would fill.</summary>
    public void Light(IReadOnlyList<HexCell> cells, Hue hue)
    {
        if (lit.SequenceEqual(cells)) return;
        lit = cells;
        while (lights.Count < cells.Count) lights.Add(Object.Add("light", o => o.Order = LightOrder).Add<Sprite>());
        for (int i = 0; i < lights.Count; i++)
        {
            lights[i].Object.SetActive(i < cells.Count);
            if (i < cells.Count) (lights[i].Picture, lights[i].Object.Position) = (HexagonArt.Light(hue, Layout.R), Layout.OnComb(cells[i]));
        }
    }

    /// <summary>Something has fallen there: whoever sleeps beside it moves a wing.</summary>
    public void Stir(Vector2 at)
    {
        if (bees.Count > 0 && bees.MinBy(b => Vector2.Distance(b.Object.Position, at)) is { } near && Vector2.Distance(near.Object.Position, at) < Earshot * Layout.R) near.Twitch();
    }

    // ------------------------------------------------------------------ hints

    public void ShowGhost((Piece Piece, Piece Place) hint)
    {
        var at = Layout.OnComb(hint.Place.center);
        Object.Add("hint", at, o =>
        {
            o.Order = GhostOrder;
            var looks = hint.Place with { id = hint.Piece.id };
            o.Show(HexagonArt.Rim(looks, Layout.R));
            o.Show(HexagonArt.Base(looks, Layout.R), 1);
            o.Show(HexagonArt.Face(looks, Layout.R), 2);
            o.Add<HintEffect>(g => g.IsFollowed = () => Board.IsFollowed(hint));
        });
    }

    // ------------------------------------------------------------------ full

    /// <summary>A wave of honey light runs over the comb from the upper right and leaves it in one colour; bees wake under it.</summary>
    public void Shine()
    {
        foreach (var ghost in Object.All<HintEffect>().ToArray()) ghost.Object.Destroy();
        var chosen = Board.pieces[Session.Looks.Next(Math.Max(1, Board.pieces.Count - 1))];
        var hue = HexagonArt.HueOf(chosen);
        HexCell[] cells = [.. Board.pieces.SelectMany(p => p.boardPositions).OrderByDescending(c => c.Column + c.Row)];
        for (int i = 0; i < cells.Length; i++)
        {
            var at = Layout.OnComb(cells[i]);
            Fade("glaze", at, HexagonArt.Glaze(hue, Layout.R), i * WaveStep, GlazeOrder);
            Fade("gleam", at, HexagonArt.Gleam(Layout.R), i * WaveStep, GleamOrder);
        }
        // their lips turn, too
        foreach (var piece in Board.pieces.Where(p => p.IsOnBoard))
            Fade("lip", Layout.OnComb(piece.boardPositions[0]), HexagonArt.Base(piece with { id = chosen.id }, Layout.R),
                piece.boardPositions.Max(c => Array.IndexOf(cells, c)) * WaveStep, PieceOrder);
        // where nobody sleeps, two come flying
        if (bees.Count == 0) foreach (float x in new[] { -90f, 1170f }) AddBee(new(x, 560));
        foreach (var bee in bees)
        {
            int reached = Array.FindIndex(cells, c => Vector2.Distance(Layout.OnComb(c), bee.Object.Position) < Layout.R * 2.2f);
            bee.Wake(Math.Max(0, reached) * WaveStep);
        }
    }

    void Fade(string name, Vector2 at, Picture picture, float after, int order)
    {
        var o = Object.Add(name, at, o => (o.Order, o.Alpha) = (order, 0));
        o.Show(picture);
        o.Change(GlazeTime, t => o.Alpha = order != GleamOrder ? t : .85f * MathF.Sin(t * MathF.PI)).Eased(Eases.InOutSine).After(after);
    }
}

/// <summary>A hint falls into place from the front and breathes there, until a piece lies where it shows.</summary>
public sealed class HintEffect : Component
{
    const float Faintest = .2f, Strongest = .65f, Breath = .6f, Arrival = .3f, Far = 7;
    float age;
    public Func<bool> IsFollowed = () => false;

    protected override void OnCreated()
    {
        Object.Scale = new(Far);
        Object.Alpha = 0;
        Object.ScaleTo(1, Arrival).Eased(Eases.OutQuad);
    }

    protected override void OnStep()
    {
        age += Time.Delta;
        float breath = Faintest + (Strongest - Faintest) * (.5f - .5f * MathF.Cos(age / Breath * MathF.PI));
        // while it is large it covers the whole board: then it is hardly there
        float size = Object.Scale.X;
        Object.Alpha += ((IsFollowed() ? 0 : breath / (size * size)) - Object.Alpha) * .3f;
    }
}

/*
 * Shows what the controller decides and keeps no rules of its own. The controller asks Spawn for
 * each disc, calls Watch after every drop and Mark once a line is made, while Empty is handed to
 * the match for a draw. Light, Hover and Flash answer the pointer, Think and Decide act out the
 * bot's turn. The list of spawned discs and the lit column are the state these methods share.
 */
using static Tessarine.Engine.Kit;
using static Tessarine.Games.Duels.FourInARow.FourInARowBoard;
using static Tessarine.Games.Duels.FourInARow.FourInARowScene;

namespace Tessarine.Games.Duels.FourInARow;

/// <summary>All that the board shows beside its discs: the glowing column, the line of four, the faces below.</summary>
public sealed class FourInARowView : Component
{
    const float Hop = .08f, Dip = 4;
    /// <summary>From a drop until its disc lies.</summary>
    const float Falls = .7f;
    readonly SceneObject[] beams = new SceneObject[Columns];
    /// <summary>
    /// In order of spawning and never shortened, so whoever walks it checks Alive first.
    /// </summary>
    readonly List<FourInARowBall> discs = [];
    SceneObject ring = null!, ray = null!;
    PointingHand? hand;
    /// <summary>
    /// The column whose beam Light has turned on, or -1 for none.
    /// </summary>
    int lit = -1;
    /// <summary>
    /// Never set back, so one view announces a trap at most once.
    /// </summary>
    bool isTrapTold;

    public required SceneObject Plate { get; set; }
    /// <summary>The board behind the discs and before them.</summary>
    public required Sprite Back { get; set; }
    public required Sprite Front { get; set; }
    public required SceneObject Discs { get; set; }
    public required Players Players { get; set; }
    public required FourInARowController Game { get; set; }

    protected override void OnCreated()
    {
        for (int i = 0; i < Columns; i++)
        {
            // Order 5 puts the beam behind the discs at 10 and the front at 20. Centred on 814 and
            // 832 high, it stays within the board's 390 to 1254.
            beams[i] = Plate.Add($"beam {i}", X(i), 814, o => (o.Order, o.Alpha) = (5, 0));
            beams[i].Show(new("four beam", Box(0, 0, 140, 850), c => { using var b = Block(0, 0, 128, 832, 40); Grade(c, b, Pal.Honey.Light, Pal.Honey.Body); }) { Margin = 4 });
        }
        ring = Plate.Add("landing", o =>
        {
            o.Order = 30;
            o.Show(new("four landing", Box(0, 0, 170, 170), c => { using var p = Circle(0, 0, HoleRadius + 2); Line(c, p, Pal.Honey.Light.A(.7f), 26); Line(c, p, SKColors.White, 12); }));
        });
        // Only its x changes later. Its shape covers y 270 to 396, from the held disc down to the
        // board's upper edge.
        ray = Plate.Add("ray", 0, 330, o =>
        {
            o.Order = 31;
            o.Show(new("four ray", Box(0, 0, 160, 140), c =>
            {
                using var p = Poly(1, (-74, -60), (74, -60), (62, 66), (-62, 66));
                Grade(c, p, Pal.Honey.Light.A(0), Pal.Honey.Light.A(.85f));
            }) { Margin = 4 });
        });
        ring.SetActive(false);
        ray.SetActive(false);
    }

    /// <summary>
    /// Reads the manager's Level, which is null until Match.OnStart has run, so the manager has to
    /// start before this component.
    /// </summary>
    protected override void OnStart()
    {
        var hue = FourArt.BoardHue(Game.Manager.Level.Label);
        (Back.Picture, Front.Picture) = (FourArt.Back(hue), FourArt.Front(hue));
    }

    /// <summary>Red's disc comes from the left, the bot's from its own side.</summary>
    public FourInARowBall Spawn(bool red)
    {
        var disc = Discs.Add(red ? "red disc" : "yellow disc", red ? -90 : 1170, HeldY).Add(new FourInARowBall { isRed = red, Game = Game, View = this });
        disc.Object.MoveXTo(red ? 540 : 800, .22f).Eased(Eases.OutBack);
        discs.Add(disc);
        // Only the first disc of level 1 gets the hand, which runs from the waiting place to
        // column 4 at x 678 and then down.
        if (discs.Count == 1 && Game.Manager.Level.Label == 1) hand = Object.PointAlong([new(540, HeldY), new(X(4), HeldY), new(X(4), 640)]);
        return disc;
    }

    /// <summary>A hand shows how the first disc is dropped.</summary>
    public bool Teaches => hand != null && discs.Count == 1;

    /// <summary>The column under the pointer shines; a ring shows where the disc would rest.</summary>
    public void Light(int? column, int row)
    {
        hand?.Leave();
        // The old beam must go out before lit is overwritten, or its index is lost. A null column
        // therefore clears everything.
        if (lit >= 0) beams[lit].FadeTo(0, .06f);
        lit = column ?? -1;
        if (column is { } c) beams[c].FadeTo(1, .06f);
        // A full column comes with row -1: the ring stays away, yet beam and ray still follow the
        // pointer.
        ring.SetActive(column != null && row >= 0);
        ray.SetActive(column != null);
        if (column is not { } at) return;
        ring.Position = new(X(at), Y(Math.Max(0, row)));
        ring.Punch(.12f, .14f);
        ray.X = X(at);
        Players.Watch(X(at));
    }

    /// <summary>Nothing is pressed yet: only the ring tells where a disc would rest.</summary>
    public void Hover(int? column, int row)
    {
        ring.SetActive(column != null && row >= 0);
        if (column is { } c && row >= 0) ring.Position = new(X(c), Y(row));
    }

    /// <summary>
    /// Leaves lit alone, so a tap made before the player's disc is there doesn't upset what Light
    /// remembers.
    /// </summary>
    public void Flash(int column)
    {
        beams[column].FadeTo(1, .1f);
        beams[column].FadeTo(0, .25f).After(.12f);
    }

    /// <summary>The board gives a little; the neighbours tremble.</summary>
    public void Lands(int column, int row)
    {
        Plate.MoveYTo(Dip, .05f);
        // Waits exactly as long as the dip takes, so the two moves follow each other.
        Plate.MoveYTo(0, .12f).After(.05f);
        // More than 1 leaves out the disc's own column, itself included; less than 207 admits one
        // step of 138 but not two. A landing in column 3 shakes discs in columns 2 and 4, at most
        // one row away.
        foreach (var d in discs) if (d is { Alive: true, isPlaced: true } && MathF.Abs(d.Object.X - X(column)) is > 1 and < Step * 1.5f && MathF.Abs(d.Object.Y - Y(row)) < Step * 1.5f)
            d.Object.Shake(3, .16f, 2);
    }

    /// <summary>The robot's eyes run along the columns.</summary>
    public void Think(float seconds) => Players.Object.Change(seconds, t => Look(X((int)(t * 2.99f * Columns) % Columns))).Eased(Eases.Linear);
    /// <summary>
    /// The outer columns, 126 and 954, give about -.99 and .99. Think sweeps with 2.99 instead of 3
    /// so that it ends on the last column: (int)20.93 % 7 is 6, while 21 % 7 would jump back to 0.
    /// </summary>
    void Look(float x) => Players.Blue.Bend = pose => pose with { Look = Math.Clamp((x - 540) / 420, -1, 1) };

    public void Decide(int column)
    {
        // Think's sweep runs on this object; left alive, it could pull the eyes off the chosen
        // column.
        Players.Object.KillTweens();
        Players.Watch(X(column));
        Players.Blue.Object.Squash(.06f, .2f);
    }

    /// <summary>Who is about to lose looks like it; whoever can't be stopped any more is told so.</summary>
    public void Watch(FourInARowBoard board)
    {
        int red = board.WinningColumns(PlayerEnum.Player1), blue = board.WinningColumns(PlayerEnum.AI);
        // Each face depends on the other side's count of columns that win at once.
        Players.Feel(blue == 0 ? Feel.Happy : Feel.Worried, red == 0 ? Feel.Happy : Feel.Worried);
        // The controller checks for a win before it calls Watch, so a drop that ends the match
        // never announces a trap.
        if (isTrapTold || Game.currentState == GameStateEnum.GameOver || Trap.Of(red, blue) is not { } trap) return;
        isTrapTold = true;
        // Watch runs as the drop begins, so the words are held back until the disc lies.
        Object.Praise(trap.Text, 540, 1336, trap.Hue, 120, after: Falls);
        if (trap.IsRed) Call(() => Session.Play(Trap.Sound), Falls);
    }

    /// <summary>A line runs through the four, each hops; all others sink into shade.</summary>
    public void Mark(Line line, IReadOnlyList<FourInARowBall> winners)
    {
        Game.Ball?.Object.FadeTo(0, .15f);
        Session.Play(FourSounds.Line);
        foreach (var d in discs) if (d.Alive && !winners.Contains(d)) d.Object.FadeTo(.35f, .25f);
        // The cells come ordered from one end to the other, so first and last span the line even
        // when it holds five or more.
        Vector2 from = Middle(line.Cells[0]), to = Middle(line.Cells[^1]);
        var tube = Plate.Add("line", o => o.Order = 32)
            .Line([from, to], 44, new Coat(Pal.Honey.Shadow.A(.3f)) { Down = .3f }, new Coat(Pal.Honey.Lip) { Down = .14f }, new Coat(Pal.Honey.Body), new Coat(Pal.Honey.Light, .4f));
        tube.Object.Change(.3f, t => tube.To = MathF.Max(.01f, t));
        bool red = line.Winner == PlayerEnum.Player1;
        var look = new Picture($"four mark {red}", Box(0, 0, 170, 170), c =>
        {
            FourArt.Disc(c, 0, 0, red ? Pal.Cherry : Pal.Honey, HoleRadius - 1);
            using var p = Circle(0, 0, HoleRadius + 2);
            Kit.Line(c, p, SKColors.White, 12);
        });
        // The controller builds winners from line.Cells in the same order, so one index serves
        // both.
        for (int i = 0; i < winners.Count; i++)
        {
            var at = Middle(line.Cells[i]);
            Plate.Add("mark", at, o =>
            {
                o.Order = 33;
                o.Show(look);
                o.Scale = new(.001f);
                o.ScaleTo(1, .16f).After(i * Hop).Eased(Eases.OutBack);
                // Starts after the mark has grown and hands over to the fall at .32. The fourth
                // mark, i = 3, rises at .44 and is down again at .68.
                o.MoveYTo(at.Y - 16, .12f).After(.2f + i * Hop).Eased(Eases.OutQuad);
                o.MoveYTo(at.Y, .12f).After(.32f + i * Hop).Eased(Eases.InQuad);
            });
        }
        Players.End(red);
        if (!red) return;
        Session.Play(Sounds.Confetti);
        Scene.Confetti();
    }

    static Vector2 Middle(Cell c) => new(X(c.Column), Y(c.Row));

    /// <summary>A draw: the floor opens and all discs fall out.</summary>
    public void Empty()
    {
        Session.Play(FourSounds.Shower);
        // 1100 carries even the top row, from 472 to 1572, past the mask's edge at 1254.
        foreach (var d in discs) if (d.Alive) d.Object.MoveYTo(d.Object.Y + 1100, .38f).Eased(Eases.InQuad).After(Session.Looks.NextSingle() * .05f);
    }
}

using static Tessarine.Engine.Kit;
using static Tessarine.Games.Duels.TicTacToe.TicTacToeScene;

namespace Tessarine.Games.Duels.TicTacToe;

/// <summary>Marks that drop into their wells, the glowing line, the banner of the turn, the players behind the board.</summary>
public sealed class TicTacToeView : Component
{
    const float Fall = .09f, SecondBar = .07f, RollIn = .42f, LineTime = .25f, Lands = .3f, Breath = .03f, BreathTime = 1.4f;
    /// <summary>So many cells a second the robot considers.</summary>
    const float Looks = 6;
    readonly SceneObject?[,] marks = new SceneObject?[3, 3];
    readonly HashSet<(int X, int Y)> breathing = [];
    /// <summary>Pale marks: what the player would put there, and what the robot thinks of.</summary>
    SceneObject print = null!, thought = null!, red = null!, blue = null!;
    float age;
    /// <summary>When the word about a trap has gone: it is told once a match, and no banner lies over it.</summary>
    float? trapTold;

    public required Players Players { get; set; }
    public required TicTacToeController Game { get; set; }

    protected override void OnCreated()
    {
        print = Object.Add("print", o => { o.Order = 4; o.Show(Shown('x', 0)); o.Alpha = 0; });
        thought = Object.Add("thought", o => { o.Order = 4; o.Show(Shown('o', 0)); o.Alpha = 0; });
        red = Banner("Your turn", Pal.Cherry);
        blue = Banner("My turn", Pal.Blueberry);
    }

    SceneObject Banner(string text, Hue hue) => Object.Add(text, 540, 300, o =>
    {
        o.Order = 50;
        o.Show(new($"tic banner {text}", Box(0, 0, 680, 210), c => Plaque(c, text, 0, 0, 620, hue, 84)));
        o.Scale = default;
    });

    static Picture Shown(char mark, int icing) =>
        new($"tic mark {mark} {icing}", Box(0, 0, 2.5f * MarkRadius, 2.6f * MarkRadius), c => TicArt.Mark(c, mark, 0, 0, MarkRadius, icing: icing));
    int Icing => TicArt.Icing(Game.Manager.Level.Label);

    protected override void OnStep()
    {
        var f = Input.Pointer;
        var over = Game.Early ?? (f.Seen && !f.Down && Game.IsOpen && Game.currentState == GameStateEnum.Player1Turn ? CellAt(f.Position) : null);
        if (over is { } c && Game.Board[c.X, c.Y] == PlayerEnum.None) (print.Position, print.Alpha) = (Place(c.X, c.Y), .28f); else print.Alpha = 0;
        age += Time.Delta;
        float swell = 1 + Breath * MathF.Sin(age * MathF.Tau / BreathTime);
        foreach (var (x, y) in breathing) if (marks[x, y] is { } o) o.Child("mark")!.Scale = new(swell);
    }

    /// <summary>Two in a line with a free third stir.</summary>
    public void Breathe(TicTacToeBoard board)
    {
        foreach (var (x, y) in breathing) marks[x, y]!.Child("mark")!.Scale = Vector2.One;
        breathing.Clear();
        if (board.GetWinner() != PlayerEnum.None) return;
        foreach (var line in TicTacToeBoard.Lines)
        {
            var taken = line.Where(c => board[c.X, c.Y] != PlayerEnum.None).ToArray();
            if (taken.Length == 2 && board[taken[0].X, taken[0].Y] == board[taken[1].X, taken[1].Y]) breathing.UnionWith(taken);
        }
        Trapped(board);
        // nobody worries with the winning mark in hand
        Feel Of(PlayerEnum who, PlayerEnum other) => board.WinningCell(other) != null && board.WinningCell(who) == null ? Feel.Worried : Feel.Happy;
        Players.Feel(Of(PlayerEnum.Player1, PlayerEnum.AI), Of(PlayerEnum.AI, PlayerEnum.Player1));
    }

    /// <summary>The robot's last mark doesn't lie in its place yet.</summary>
    public bool IsRolling { get; private set; }

    /// <summary>Two lines at once can't be stopped: that is told once, to whoever has set the trap.</summary>
    void Trapped(TicTacToeBoard board)
    {
        if (trapTold != null || Trap.Of(board.WinningCells(PlayerEnum.Player1), board.WinningCells(PlayerEnum.AI)) is not { } trap) return;
        trapTold = age + Lands + Praising.Seconds;
        Object.Praise(trap.Text, 540, 300, trap.Hue, 120, after: Lands);
        if (trap.IsRed) Call(() => Session.Play(Trap.Sound), Lands);
    }

    public void Put(int x, int y, PlayerEnum owner)
    {
        var at = Place(x, y);
        bool cross = owner == PlayerEnum.Player1;
        Players.Watch(at.X);
        IsRolling = !cross;
        var o = marks[x, y] = Object.Add(cross ? "cross" : "ring", at, m => m.Order = 10);
        int icing = Icing;
        var sprite = o.Add("mark").Show(Shown(cross ? 'x' : 'o', icing));
        if (cross)
        {
            Session.Play(TicSounds.Cross);
            red.FadeTo(0, .1f);
            // one bar, then the other across it
            sprite.Picture = new($"tic bar {icing}", Box(0, 0, 2.5f * MarkRadius, 2.6f * MarkRadius), c => TicArt.Bar(c, MarkRadius, icing));
            o.Scale = new(1.9f);
            o.ScaleTo(1, Fall).Eased(Eases.InQuad);
            o.Rest(Fall + SecondBar).Then(() => { sprite.Picture = Shown('x', icing); o.Squash(.12f, .18f); Object.Dust(at + new Vector2(0, 70)); });
            return;
        }
        Session.Play(TicSounds.Ring);
        o.Position = new(1240, at.Y - 60);
        o.Scale = new(.45f, 1.05f);
        o.MoveTo(at, RollIn).Eased(Eases.OutQuad);
        o.ScaleTo(1, .16f).After(RollIn - .06f).Eased(Eases.OutBack);
        o.Rest(RollIn + .1f).Then(() => { IsRolling = false; o.Squash(.1f, .18f); });
    }

    public void Refuse(int x, int y)
    {
        Session.Play(Sounds.Wrong);
        marks[x, y]?.Shake(9, .24f);
    }

    /// <summary>The robot's eyes wander over the free cells and stop at the chosen one; a pale ring goes with them.</summary>
    public void Think(int x, int y, float seconds)
    {
        Vector2[] free = [.. Game.Board.Free().Select(c => Place(c.X, c.Y))];
        Players.Object.Change(seconds, t =>
        {
            var to = t > .6f ? Place(x, y) : free[(int)(t * seconds * Looks) % free.Length];
            (thought.Position, thought.Alpha) = (to, t < 1 ? .25f : 0);
            Players.Blue.Bend = pose => pose with { Look = Math.Clamp((to.X - 812) / 400, -1, 1), Lean = 0 };
        }).Eased(Eases.Linear);
    }

    /// <summary>The robot sees too late what it has left open, and that it is the player's turn.</summary>
    public void Oops() => Call(() =>
    {
        if (Game.currentState == GameStateEnum.GameOver) return;
        Players.Blue.Feel = Feel.Wow;
        Players.Blue.Object.Squash(.1f, .3f);
        Object.Praise("Oops!", 812, 300, Pal.Sky, 120);
        Session.Play(TicSounds.Oops);
    }, RollIn);

    /// <summary>Says whose turn it is, over their heads.</summary>
    public void ChangeBG(GameStateEnum state)
    {
        if (state == GameStateEnum.GameOver || age < trapTold) return;
        bool reds = state == GameStateEnum.Player1Turn;
        var (o, other) = reds ? (red, blue) : (blue, red);
        other.KillTweens();
        other.Alpha = 0;
        (o.Scale, o.Alpha) = (default, 1);
        o.ScaleTo(1, .25f).Eased(Eases.OutBack);
        o.FadeTo(0, .25f).After(.7f);
    }

    /// <summary>The match is over: nobody's turn is told any more.</summary>
    public void EndBanners() { foreach (var banner in new[] { red, blue }) banner.SetActive(false); }

    public void Win(IReadOnlyList<int> lines, bool redWins)
    {
        EndBanners();
        float lands = redWins ? Lands : RollIn + .1f;
        foreach (int i in lines)
        {
            var cells = TicTacToeBoard.Lines[i];
            Vector2 from = Place(cells[0].X, cells[0].Y), to = Place(cells[2].X, cells[2].Y), way = Vector2.Normalize(to - from) * 40;
            var tube = Object.Add("line", o => o.Order = 6).Line([from - way, to + way], 96,
                new Coat(Pal.Honey.Light.A(.35f), 1.4f), new Coat(Pal.Honey.Lip) { Down = .1f }, new Coat(Pal.Honey.Body), new Coat(Pal.Honey.Light, .42f));
            tube.To = .01f;
            tube.Opacity = 0;
            tube.Object.Change(LineTime, t => (tube.To, tube.Opacity) = (MathF.Max(.01f, t), 1)).After(lands);
            for (int k = 0; k < 3; k++) marks[cells[k].X, cells[k].Y]!.Child("mark")!.MoveYTo(-34, .13f).Eased(Eases.OutQuad).After(lands + .1f + .09f * k).Loop(2);
            Call(() => Session.Play(TicSounds.Line), lands);
        }
        Call(() =>
        {
            Players.End(redWins);
            if (!redWins) return;
            Session.Play(Sounds.Confetti);
            Scene.Confetti();
        }, lands + LineTime);
    }

    /// <summary>A draw: the marks tip over and slide off.</summary>
    public void Empty()
    {
        Session.Play(TicSounds.Away);
        Players.Feel(Feel.Worried, Feel.Worried);
        foreach (var m in marks) m?.FlyOff(new(Session.Looks.Next(-300, 300), -200), 200, .4f);
    }
}

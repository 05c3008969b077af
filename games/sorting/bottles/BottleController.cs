using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>
/// One bottle on the shelf: what the player can do with it, and its small motions. What it holds is decided by the
/// board; what it shows follows. The way of the liquid from bottle to bottle is in the other half of this class.
/// </summary>
public sealed partial class BottleController : Component
{
    public const float bottleUp = 30;
    const float LiftTime = .12f, LowerTime = .16f;
    /// <summary>How much the surface answers to each change of the bottle's sideways speed.</summary>
    const float SwingByPush = .035f;
    const float CorkDrop = 120, CorkTime = .18f;
    /// <summary>Share of the way to the finger that it makes in a step.</summary>
    const float Haste = .35f;
    const float CheerUp = 46, CheerTime = .13f;

    Tween? rise;
    readonly Swing swing = new();
    float speed;
    Vector2 last, size;
    int order;
    /// <summary>Chosen; and part of a pour, so that it can only rise when that has ended.</summary>
    bool isChosen, pours;

    public required StackBoard Board;
    /// <summary>Its place in the board's row of posts.</summary>
    public int Number;
    public required BottleView View;
    public SceneObject Foot = null!, Seat = null!;
    /// <summary>Stays on the shelf while the bottle is away.</summary>
    public required Touch Touch;

    /// <summary>The colours that can be seen, from the bottom up.</summary>
    public readonly int[] bottleColors = new int[BottleLevel.Layers];
    public Vector2 originalPosition { get; private set; }
    /// <summary>It is finished, or some bottle is pouring: no pour begins here now.</summary>
    public bool IsLocked { get; private set; }

    public int numberOfColorsInBottle => Board.Count(Number);
    public int topColor => Board.TopColour(Number);
    public int numberOfTopColorLayer => Board.TopRun(Number);
    public bool IsComplete => Board.IsComplete(Number);
    /// <summary>What it shows is what it holds, and no more work is needed.</summary>
    public bool IsDone => View.Amount == numberOfColorsInBottle && (numberOfColorsInBottle == 0 || IsComplete);

    public bool FillBottleCheck(int colour) => Board.Room(Number) > 0 && (numberOfColorsInBottle == 0 || topColor == colour);

    protected override void OnCreated()
    {
        (originalPosition, size, order) = (Object.Position, Object.Scale, Object.Order);
        last = originalPosition;
        int i = 0;
        foreach (byte piece in Board.Pieces(Number)) bottleColors[i++] = Board.Colour(piece);
        (View.Colours, View.Amount) = (bottleColors, i);
        if (IsComplete) { (IsLocked, View.Cork) = (true, 0); Call(Wake, 0); }
    }

    /// <summary>The liquids are still rocking when the level opens.</summary>
    protected override void OnStart() => swing.Push(Number % 2 == 0 ? Swing.Light : -Swing.Light);

    // ------------------------------------------------------------------ picked up, put down

    public void Lift()
    {
        Session.Play(BottleSounds.Lift(numberOfColorsInBottle));
        swing.Push(Swing.Light);
        isChosen = true;
        Hold();
    }

    /// <summary>Waits above its place, as soon as it is back there.</summary>
    public void Hold() { if (!pours) Rise(originalPosition.Y - bottleUp, LiftTime, Eases.OutQuad); }

    /// <summary>Hangs on the finger that pulls it.</summary>
    public void Follow(Finger finger)
    {
        if (pours) return;
        rise?.Stop();
        Object.Position += (originalPosition - new Vector2(0, bottleUp) + finger.Position - finger.PressedAt - Object.Position) * Haste;
    }

    public void Lower()
    {
        isChosen = false;
        Session.Play(BottleSounds.Tick(numberOfColorsInBottle));
        swing.Push(-Swing.Weak);
        Rise(originalPosition.Y, LowerTime, Eases.InOutQuad);
    }

    /// <summary>It may not go there: a shake, then down.</summary>
    public void Refuse()
    {
        isChosen = false;
        Session.Play(Sounds.Wrong);
        Object.Shake();
        swing.Push(Swing.Strong);
        Rise(originalPosition.Y, LowerTime, Eases.InOutQuad).After(.2f);
    }

    /// <summary>Touched, but there is nothing to do with it now.</summary>
    public void Nudge()
    {
        Session.Play(BottleSounds.Tick(numberOfColorsInBottle));
        swing.Push(Swing.Weak);
        if (!pours && Vector2.Distance(Object.Position, originalPosition) < 1) Squash(.035f);
        Object.Get<BottleFace>()?.Laugh();
    }

    /// <summary>A hop for joy.</summary>
    public void Cheer()
    {
        swing.Push(Swing.Light);
        Object.Get<BottleFace>()?.Laugh();
        Rise(originalPosition.Y - CheerUp * Size, CheerTime, Eases.OutQuad).Then(() =>
            Rise(originalPosition.Y, CheerTime, Eases.InQuad).Then(() => Squash(.05f)));
    }

    /// <summary>Wider and lower for a moment; its foot stays where it is.</summary>
    void Squash(float by) => Object.Change(.2f, t =>
    {
        float now = t >= 1 ? 0 : by * MathF.Sin(t * MathF.PI);
        Object.Scale = size * new Vector2(1 + now, 1 - now);
    });

    Tween Rise(float y, float seconds, Ease ease)
    {
        rise?.Stop();
        // while it pours only the pour moves it
        return rise = pours ? Object.Rest(0) : Object.MoveTo(new(originalPosition.X, y), seconds).Eased(ease);
    }

    // ------------------------------------------------------------------ finished

    /// <summary>The cork drops in, and the bottle is out of play.</summary>
    void LockBottle()
    {
        IsLocked = true;
        View.Cork = CorkDrop;
        Object.Change(CorkTime, t => View.Cork = CorkDrop * (1 - t)).Eased(Eases.InQuad).Then(() =>
        {
            View.Cork = 0;
            Log.Info("bottle completed sound and particles here");
            int finished = Enumerable.Range(0, Board.PostCount).Count(Board.IsComplete);
            Session.Play(BottleSounds.Cork((float)finished * BottleLevel.Layers / Board.PieceCount));
            swing.Push(Swing.Strong);
            Squash(.06f);
            var mouth = originalPosition - new Vector2(0, BottleShape.Height + 30) * size;
            Object.Parent!.Burst(mouth, StackArt.Hues[topColor], 14, 760, 26).Object.Order = 60;
            Glints(mouth);
            foreach (var face in Scene.All<BottleFace>()) face.Laugh();
            Wake();
        });
    }

    void Wake() => Object.Add(new BottleFace { View = View });

    void Glints(Vector2 mouth) => Object.Parent!.Fling("glints", mouth, p => { p.Looks.Add(BottleArt.Glint); p.Gravity = 0; p.Object.Order = 61; }, p =>
    {
        foreach (var (x, y, size) in new[] { (50f, -50f, 1f), (-54f, 22f, .7f), (-30f, -70f, .5f) }) p.Emit(new(x, y), default, .6f, size, 90);
    });

    // ------------------------------------------------------------------ every step

    protected override void OnLateStep()
    {
        // the liquid stays behind when the glass is pulled aside; a lying bottle has little surface to rock
        float now = (Object.X - last.X) / Clock.StepSeconds;
        swing.Push((speed - now) * SwingByPush * MathF.Max(.15f, MathF.Cos(Object.Turn * MathF.PI / 180)));
        (speed, last) = (now, Object.Position);
        View.Sway = swing.Step();

        float away = Vector2.Distance(Object.Position, originalPosition);
        View.Air = Math.Clamp((away - bottleUp) / 160, 0, 1);
        Object.Order = order + (away > bottleUp + 1 ? InFront : 0);
        Foot.Alpha = 1 - Math.Clamp(away / 130, 0, 1);
        Seat.Alpha = Math.Clamp((away - 40) / 90, 0, 1);
    }
}

using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>The pour: the bottle flies to the other one's mouth, leans until its liquid runs over the lip, and goes home.</summary>
public sealed partial class BottleController
{
    const float FlyTime = .3f, LayerTime = .33f, LongestPour = 1, BackTime = .36f, CorkAfter = .16f, FilmTime = .1f;
    /// <summary>The pouring lip stands beside and above the other mouth.</summary>
    const float LipAside = 30, LipAbove = 40, Arc = 50;
    /// <summary>So much of a bottle may stick out of the stage while it lies.</summary>
    const float Overhang = 10;
    /// <summary>While the next move waits, each part of a pour takes this share of its time.</summary>
    const float Hurry = .55f;
    const float LowPitch = .8f, HighPitch = 1.5f;
    const int InFront = 30;

    AudioSource boilingSound = null!;

    /// <summary>The bottle that the next pour goes into, or the last one went into.</summary>
    public BottleController? bottleControllerRef;
    public int numberOfColorsToTranfer { get; private set; }
    /// <summary>1 pours over the right lip, -1 over the left one.</summary>
    public int directionMultiplaier { get; private set; } = 1;
    float Size => size.X;
    /// <summary>The player is ahead of the pour.</summary>
    public Func<bool> IsHurried = () => false;
    float Pace => IsHurried() ? Hurry : 1;

    /// <summary>Pours into <see cref="bottleControllerRef"/>. The board has the move at once; returns nothing when it allows none.</summary>
    public StackMove? startColorTransfer()
    {
        var target = bottleControllerRef!;
        int before = target.numberOfColorsInBottle;
        if (Board.Move(Number, target.Number) is not { } move) return null;
        numberOfColorsToTranfer = move.Count;
        // hidden above the other one's surface until the liquid is there
        for (int i = 0; i < move.Count; i++) target.bottleColors[before + i] = target.topColor;
        Session.Play(Sounds.Slide);
        target.swing.Push(Swing.Weak);
        LockAll();
        chosenRotationPointAndDirection();
        rise?.Stop();
        Object.KillTweens();
        Object.Scale = size;
        (isChosen, pours, target.pours) = (false, true, true);
        Run(Pour(target, before));
        return move;
    }

    /// <summary>Over the lip that faces the other bottle, unless the body would then leave the stage.</summary>
    public void chosenRotationPointAndDirection()
    {
        float x = bottleControllerRef!.originalPosition.X, reach = BottleShape.Height * Size + LipAside - Overhang;
        directionMultiplaier = originalPosition.X > x ? -1 : 1;
        if (directionMultiplaier > 0 ? x < reach : x > Camera.StageWidth - reach) directionMultiplaier *= -1;
    }

    /// <summary>One pour at a time; taps choose the next source meanwhile.</summary>
    void LockAll() { foreach (var b in Scene.All<BottleController>()) b.IsLocked = true; }
    void UnlockAll() { foreach (var b in Scene.All<BottleController>()) b.IsLocked = b.IsComplete; }

    IEnumerator<Wait> Pour(BottleController target, int before)
    {
        yield return Wait.Done(MoveBottle(target));
        var stream = target.View.Stream = Begin(target);
        yield return Wait.Done(RotateBottle(target, stream, before));
        stream.IsCut = true;
        if (target.IsComplete) target.Call(target.LockBottle, CorkAfter);
        yield return Wait.Done(MoveBottleBack());
        (Object.Position, Object.Turn) = (originalPosition, 0);
        Session.Play(BottleSounds.Down);
        swing.Push(-Swing.Strong * directionMultiplaier);
        UnlockAll();
        foreach (var b in new[] { this, target })
        {
            b.pours = false;
            if (b.isChosen) b.Hold();
        }
    }

    Tween MoveBottle(BottleController target)
    {
        var from = LipPlace();
        var to = target.originalPosition + new Vector2(-directionMultiplaier * LipAside, -BottleShape.Height - LipAbove) * Size;
        float tilt = BottleShape.TiltFor(View.Amount);
        return Object.Change(FlyTime * Pace, t =>
        {
            float turned = Eases.InOutSine(t) * t;
            Stand(Vector2.Lerp(from, to, Eases.InOutSine(t)) - new Vector2(0, Arc * 4 * t * (1 - t)), tilt * turned);
        }).Eased(Eases.Linear);
    }

    Stream Begin(BottleController target)
    {
        boilingSound ??= Object.Add<AudioSource>(a => (a.Clip, a.Loop) = (BottleSounds.Pour, true));
        var hue = StackArt.Hues[target.topColor];
        View.Film = new(hue, directionMultiplaier);
        return new() { Hue = hue, From = (LipPlace() - target.Object.Position) / Size };
    }

    /// <summary>The amount runs evenly, and the tilt follows it so that the surface always meets the lip.</summary>
    Tween RotateBottle(BottleController target, Stream stream, int before)
    {
        var lip = LipPlace();
        float full = View.Amount;
        int layers = numberOfColorsToTranfer;
        float arrived = 0, seconds = MathF.Min(LongestPour, layers * LayerTime) * Pace;
        return Object.Change(seconds, t =>
        {
            View.Amount = full - layers * t;
            View.Film!.Flow = MathF.Min(1, t * seconds / FilmTime);
            Stand(lip, BottleShape.TiltFor(View.Amount));
            if (stream.Arrived)
            {
                // the other one starts late by the fall and makes up for it
                if (arrived == 0) { arrived = t; PlayBoilingSound(); }
                target.View.Amount = before + layers * (t - arrived) / (1 - arrived);
                boilingSound.Pitch = LowPitch + (HighPitch - LowPitch) * target.View.Amount / BottleLevel.Layers;
            }
            if (t < 1) return;
            target.View.Amount = before + layers;
            target.swing.Push(Swing.Light * directionMultiplaier);
            boilingSound.Stop(.12f);
        }).Eased(Eases.Linear);
    }

    void PlayBoilingSound()
    {
        Log.Info("Liquid Sound");
        boilingSound.Play();
    }

    Tween MoveBottleBack()
    {
        var from = LipPlace();
        float tilt = MathF.Abs(Object.Turn), seconds = BackTime * Pace;
        var to = originalPosition + new Vector2(directionMultiplaier * BottleShape.HalfMouth, -BottleShape.Height) * Size;
        return Object.Change(seconds, t =>
        {
            float back = 1 - t;
            View.Film!.Flow = 1 - t * seconds / FilmTime;
            // it rises to its feet before it goes, or its foot would swing out of the stage
            Stand(Vector2.Lerp(from, to, Eases.InOutSine(MathF.Pow(t, 1.4f))) - new Vector2(0, Arc * 4 * t * back), tilt * Eases.InOutSine(back) * (.4f + .6f * back));
        }).Eased(Eases.Linear);
    }

    // ------------------------------------------------------------------ the lip leads, the bottle hangs on it

    Vector2 LipOffset(float turn) => Vector2.Transform(new Vector2(directionMultiplaier * BottleShape.HalfMouth, -BottleShape.Height) * Size, Matrix3x2.CreateRotation(turn * MathF.PI / 180));
    Vector2 LipPlace() => Object.Position + LipOffset(Object.Turn);
    void Stand(Vector2 lip, float tilt)
    {
        Object.Turn = tilt * directionMultiplaier;
        Object.Position = lip - LipOffset(Object.Turn);
    }
}

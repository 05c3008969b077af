namespace Tessarine.Games.Arcade.Spear;

/// <summary>
/// One drag turns all spears that rest, and letting go throws them. Who holds on while a spear comes to rest turns it from
/// where his finger is then; it flies only if he has meant it.
/// </summary>
public sealed class SpearInput : Component
{
    /// <summary>Stage units that a finger must go to throw a spear that came to rest under it.</summary>
    const float Meant = 20;
    /// <summary>Stage units and degrees: who has gone so far and turned his spear so little has dragged it the wrong way.</summary>
    const float Far = 60, Hardly = 4;

    /// <summary>Where the drag of each spear began, and whether the press is older than its rest.</summary>
    readonly Dictionary<Spear, (Vector2 From, bool Late)> grips = [];

    public required SpearManager Manager { get; set; }
    public bool isPressing { get; private set; }

    public bool Aims(Spear s) => s.allowInput && grips.ContainsKey(s);

    protected override void OnStep()
    {
        var (game, finger) = (Manager.Game, Input.Pointer);
        if (Manager.Play.Ended || Time.IsHeld || finger.Cancelled) { Drop(); return; }
        if (finger.Pressed)
        {
            isPressing = true;
            grips.Clear();
            foreach (var s in game.spears) if (s.allowInput) Take(s, finger.PressedAt, false);
        }
        if (!isPressing) return;
        if (!finger.Held && !finger.Released) { Drop(); return; }
        foreach (var s in game.spears)
        {
            if (!s.allowInput) { grips.Remove(s); continue; }
            if (!grips.ContainsKey(s)) Take(s, finger.Position, true);
            game.Aim(s, (finger.Position - grips[s].From) / Camera.StageWidth);
        }
        if (!finger.Released) return;
        List<Spear> thrown = [];
        foreach (var s in game.spears)
        {
            if (!grips.TryGetValue(s, out var grip)) continue;
            if (grip.Late && Vector2.Distance(grip.From, finger.Position) < Meant) s.Lean = s.Rest;
            else thrown.Add(s);
        }
        // a newcomer's drag that turns nothing costs no throw, nor does a tap in the first room: the hand shows what does
        if (Manager.tutorial is { } lesson && thrown.Count > 0 && thrown.TrueForAll(s => MathF.Abs(s.Lean - s.Rest) < Hardly
            && Vector2.Distance(grips[s].From, finger.Position) is var far && (far > Far || lesson.IsFirst && far < Meant)))
        {
            Drop();
            lesson.ShowAgain();
            return;
        }
        if (thrown.Count > 0) Manager.Throw(thrown);
        grips.Clear();
        isPressing = false;
    }

    void Take(Spear s, Vector2 from, bool late)
    {
        grips[s] = (from, late);
        Manager.OnGrip();
    }

    /// <summary>Nothing is thrown: the game is held, or over.</summary>
    void Drop()
    {
        foreach (var s in grips.Keys) if (s.allowInput) s.Lean = s.Rest;
        grips.Clear();
        isPressing = false;
    }
}

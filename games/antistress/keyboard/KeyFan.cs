namespace Tessarine.Games.Antistress.Keyboards;

/// <summary>Tess beside the text: she nods to the rhythm of the typing, and jumps for joy after each long word and at her own key.</summary>
public sealed class KeyFan : Component
{
    const int LongWord = 5, Echoes = 3;
    const float Nod = 12, Tilt = 9, NodTime = .16f, Jump = 96, JumpTime = .44f;
    /// <summary>Whoever is slower than this has no rhythm.</summary>
    const float Slowest = .9f;
    static readonly Clip joy = new("KeyJoy", s => s.Marimba("E5", .25f).At(.07f).Marimba("G5", .25f).At(.14f).Marimba("C6", .4f).Loud(-22));

    Vector2 home;
    int letters, echoes, side = 1;
    float beat;
    double last;

    protected override void OnCreated() => home = Object.Position;

    /// <summary>A key has gone down.</summary>
    public void Hear(KeyPress key)
    {
        bool jumps = key.specialBtns == SpecialBtns.WINDOW || key.specialBtns == SpecialBtns.SPACE && letters >= LongWord;
        letters = key.specialBtns switch { SpecialBtns.NONE when !key.isNumber => letters + 1, SpecialBtns.SHIFT or SpecialBtns.CAPS_LOCK => letters, _ => 0 };
        beat = (float)(Time.Now - last);
        last = Time.Now;
        CancelCalls(Echo);
        if (jumps) { Leap(); return; }
        Sway(1);
        echoes = Echoes;
        if (beat < Slowest) Call(Echo, beat * 1.3f);
    }

    /// <summary>The rhythm goes on in her for a moment.</summary>
    void Echo()
    {
        Sway(.6f);
        if (--echoes > 0) Call(Echo, beat);
    }

    void Sway(float share)
    {
        side = -side;
        Object.KillTweens();
        Object.Change(NodTime, t =>
        {
            float s = MathF.Sin(t * MathF.PI) * share;
            (Object.Position, Object.Turn) = (home + new Vector2(side * 4, Nod) * s, side * Tilt * s);
        }).Eased(Eases.Linear);
    }

    internal void Leap()
    {
        Object.KillTweens();
        Session.Play(joy);
        Object.Change(JumpTime, t => (Object.Position, Object.Turn) = (home - new Vector2(0, Jump * 4 * t * (1 - t)), side * 360 * t)).Eased(Eases.Linear).Then(() =>
        {
            Object.Turn = 0;
            Object.Squash(.16f, .22f);
            Object.Parent!.Sparkle(home);
        });
    }
}

using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Duels.Ludo;

/// <summary>A side's die in its tray, and the prompt to throw it. It lies there smaller while the other side plays.</summary>
public sealed class LudoDice : Component
{
    /// <summary>From the rest of the die to the move.</summary>
    const float Settles = .3f;
    /// <summary>Of a throw that brings nothing.</summary>
    const float Haste = 1.9f;
    const float Width = 180, Resting = .8f, Breath = .07f, BreathTime = .8f;
    Die die = null!;
    SceneObject glow = null!;
    float age;

    public bool IsRed { get; set; }
    public bool isRolling { get; private set; }
    /// <summary>One press throws it, each time anew.</summary>
    public bool Prompts { get; private set; }

    protected override void OnCreated()
    {
        glow = Object.Add("glow", 0, 20, o => o.Show(new("ludo prompt", Box(0, 0, 320, 320), c =>
        {
            using var disc = Circle(0, 0, 118);
            Fill(c, disc, Pal.Honey.Light.A(.55f), 34);
            Flourish.Ticks(c, 0, 0, 132, 156, SKColors.White.A(.9f), 12, 11);
        })));
        die = Object.Add("die", o => o.Order = 1).Add<Die>(d => (d.Width, d.Pips) = (Width, IsRed ? Pal.Cherry : Pal.Blueberry));
        Object.Scale = new(Resting);
        glow.SetActive(false);
    }

    protected override void OnStep()
    {
        age += Time.Delta;
        float swell = Prompts ? 1 + Breath * MathF.Sin(age * MathF.Tau / BreathTime) : 1;
        die.Object.Scale = new(swell);
        glow.Turn = age * 30;
    }

    public void Show(bool on, bool prompts)
    {
        Object.ScaleTo(on ? 1 : Resting, .2f);
        Prompts = prompts;
        glow.SetActive(prompts);
    }

    /// <param name="quick">It brings nothing, so nobody has to wait for it.</param>
    public void RollDice(int value, bool quick, Action<int> landed, Action<int> rolled)
    {
        if (AdsTimer.timeCompleted || isRolling) return;
        (isRolling, Prompts) = (true, false);
        glow.SetActive(false);
        Session.Play(LudoSounds.Roll(IsRed, quick));
        float haste = quick ? Haste : 1;
        die.Throw(value, () =>
        {
            landed(value);
            die.Object.Parent!.Dust(die.Object.Position + new Vector2(0, Width * .4f));
            if (value == 6) { Session.Play(LudoSounds.Six); die.Object.Parent!.Sparkle(die.Object.Position, 6, Pal.Honey); }
            Call(() => { isRolling = false; rolled(value); }, Settles / haste);
        }, haste);
    }
}

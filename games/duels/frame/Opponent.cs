namespace Tessarine.Games.Duels;

/// <summary>The bot's head beside a table that leaves no room for its body: it follows the game with its eyes and shows what it thinks of it.</summary>
public sealed class Opponent : Component
{
    const float Size = .92f, Shows = 1.6f, Hop = 16, HopTime = .6f;
    /// <summary>Its eyes move in steps, so that few pictures are painted.</summary>
    const float LookStep = .25f;

    Sprite sprite = null!;
    (Feel, float) shown = (Feel.Angry, 0);
    Feel feel, rests;
    float look, home;

    /// <summary>How it feels while nothing happens.</summary>
    public Feel Rests { get => rests; set { rests = value; if (!IsPending(Calm)) Calm(); } }

    protected override void OnCreated()
    {
        (sprite, home) = (Object.Add<Sprite>(), Object.Y);
        Show();
    }

    /// <summary>Looks towards that place of the stage.</summary>
    public void Watch(float x)
    {
        look = MathF.Round(Math.Clamp((x - 540) / 420, -1, 1) / LookStep) * LookStep;
        Show();
    }

    /// <summary>Something has happened: it jumps for joy or flinches, and calms down.</summary>
    public void Feels(Feel now)
    {
        feel = now;
        CancelCalls(Calm);
        Call(Calm, Shows);
        Show();
        if (now != Feel.Joy) { Object.Squash(.12f, .3f); return; }
        Object.Change(HopTime, t => Object.Y = home - Hop * MathF.Abs(MathF.Sin(t * MathF.Tau))).Eased(Eases.Linear);
    }

    void Calm()
    {
        feel = rests;
        Show();
    }

    void Show()
    {
        if (shown == (feel, look)) return;
        shown = (feel, look);
        var (f, l) = shown;
        sprite.Picture = new($"opponent {f} {l}", new(-110 * Size, -125 * Size, 110 * Size, 80 * Size), c => RobotHead.Draw(c, 0, 0, Size, f, l)) { Margin = 4 };
    }
}

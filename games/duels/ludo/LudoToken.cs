using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Duels.Ludo;

/// <summary>Somebody on the board: it bobs when it may go, hops cell by cell, flies home when it is caught.</summary>
public sealed class LudoToken : Component
{
    public const float HopTime = .25f, HopHeight = 84, HomeTime = .7f;
    /// <summary>How large one is that has its place to itself.</summary>
    public const float Size = 1.2f;
    const float Bob = 16, BobTime = .5f;
    /// <summary>From its foot up to its middle, for presses.</summary>
    const float Middle = 40;
    /// <summary>How near to its middle a poke must be.</summary>
    const float Ticklish = 44;

    Sprite sprite = null!;
    SceneObject ring = null!, body = null!;
    bool red;
    Mood mood = Mood.Happy, usual = Mood.Happy;
    float age, jump;

    public int Number { get; set; }
    public bool IsRed { get => red; set => red = value; }
    public Vector2 startPos { get; private set; }
    /// <summary>It is in front; who is overtaken loses it.</summary>
    public SceneObject Crown() => body.Add("crown", 0, -105, o =>
    {
        o.Order = 1;
        o.Show(new("ludo crown", Box(0, 0, 64, 50), c => Signs.Crown(c, 0, 0, 20)) { Margin = 4 });
        o.Punch(.5f, .3f);
    });

    /// <summary>It may be chosen.</summary>
    public bool IsOpen { get; private set; }
    public Vector2 Centre => Object.WorldPosition - new Vector2(0, Middle * Object.Scale.Y);
    public Mood Mood { get => mood; set { if (mood != value) { mood = value; Look(); } } }
    /// <summary>How it feels as long as nothing special happens.</summary>
    public Mood Usual
    {
        get => usual;
        set
        {
            if (mood == usual) Mood = value;
            usual = value;
        }
    }

    protected override void OnCreated()
    {
        startPos = LudoBoard.Yard(red, Number);
        (Object.Position, Object.Scale) = (startPos, new(Size));
        ring = Object.Add("ring", o =>
        {
            o.Order = -1;
            o.Show(new("ludo open", Box(0, -6, 150, 90), c =>
            {
                using var p = Oval(0, -2, 47, 21);
                Fill(c, p, Pal.Honey.Light);
                Line(c, p, Pal.Honey.Shadow.A(.7f), 17);
                Line(c, p, Pal.Honey.Body, 11);
            }));
            o.SetActive(false);
        });
        body = Object.Add("body");
        sprite = body.Add<Sprite>();
        Look();
        Sort();
    }

    void Look() => sprite.Picture = Feeling(red, mood);
    /// <summary>Of its arguments only: it may be painted when the token feels something else already.</summary>
    static Picture Feeling(bool red, Mood mood) => new($"ludo token {red} {mood}", new(-52, -126, 52, 26), c => LudoArt.Token(c, 0, 0, 1, red ? Pal.Cherry : Pal.Sky, mood)) { Margin = 6 };
    void Sort() => Object.Order = (int)(Object.Y / 4);

    protected override void OnStep()
    {
        age += Time.Delta;
        body.Y = -jump - (IsOpen ? Bob * MathF.Abs(MathF.Sin(age * MathF.PI / BobTime)) : 0);
        Sort();
        // one that may not go now is ticklish
        if (IsOpen || !Input.Pointer.Pressed || Vector2.Distance(Centre, Input.Pointer.Position) > Ticklish) return;
        Object.Squash(.14f, .25f);
        Session.Play(Sounds.Match(red ? 3 : 1), .5f);
    }

    public void Open(bool on)
    {
        IsOpen = on;
        ring.SetActive(on);
    }

    /// <summary>To its slot on a cell that it shares.</summary>
    public void Stand(Vector2 foot, float scale)
    {
        Object.MoveTo(foot, .12f);
        Object.ScaleTo(scale, .12f);
    }

    public void Hop(Vector2 foot, float seconds = HopTime, float height = HopHeight)
    {
        Object.ScaleTo(Size, .1f);
        Object.FlyTo(foot, seconds, height).Then(() => Object.Squash(.12f, .14f));
    }

    /// <summary>Caught: it whirls home in a high arc, lands among its friends and is dizzy for a while.</summary>
    public void OnDeath()
    {
        Mood = Mood.Wow;
        Object.Parent!.Sparkle(Object.Position - new Vector2(0, 60), 6, Pal.Honey);
        Object.FlyTo(startPos, HomeTime, 260).Eased(Eases.Linear).Then(() => { Object.Squash(.3f, .3f); Object.Parent!.Dust(startPos); });
        Object.ScaleTo(Size, HomeTime);
        body.TurnTo(720, HomeTime).Eased(Eases.Linear).Then(() => body.Turn = 0);
        Object.Rest(HomeTime + 1.2f).Then(() => Mood = usual);
    }

    /// <summary>On the spot, for joy.</summary>
    public void Jump(float after) => Object.Change(.3f, t => jump = 50 * 4 * t * (1 - t)).After(after).Eased(Eases.Linear);
}

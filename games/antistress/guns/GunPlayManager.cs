using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Guns;

/// <summary>The blaster in hand: shots, bursts, the magazine and its refilling.</summary>
public sealed class GunPlayManager : Component
{
    public static readonly Vector2 Muzzle = new(790, 712);
    static readonly Vector2 Rest = new(418, 986);
    /// <summary>Where the listener sits.</summary>
    public static readonly Vector2 Seat = new(850, 1432);
    /// <summary>A sound word stays within the frame, also while it swells; that of the last shot fills it.</summary>
    const float WordWidth = 480, WordSize = 176, LastWidth = 700, LastSize = 230;
    const float Up = -36, Size = .92f, Kick = 46, KickTurn = 6, KickTime = .04f, BackTime = .14f, FlashTime = .06f, RollIn = .07f;
    /// <summary>A refilling begins after a pause; who taps gets the next quarter of the balls at once.</summary>
    const float Pause = .3f, Hurried = .04f, Snaps = .12f;
    /// <summary>After so many magazines the shells on the floor join in.</summary>
    const int Warm = 3;
    /// <summary>After each so many magazines the strip shows that there are other blasters.</summary>
    const int Boring = 5;
    /// <summary>Ball after ball a note higher.</summary>
    static readonly Clip[] ball = [.. new[] { 0, 2, 4, 7, 9, 12, 14, 16, 19 }.Select(n => new Clip($"BlasterBall{n}", s => s.Pop(new Pitch(440).Up(n + 3), .06f).Loud(-27)))];
    static readonly Clip last = new("BlasterLast", s => s.At(.05f).Bell("C6", .3f, .6f).At(.12f).Bell("E6", .3f, .6f).At(.19f).Bell("G6", .5f, .7f).Loud(-21));
    static readonly Clip snap = new("BlasterSnap", s => s.Ratchet(3, .04f).At(.13f).Wood("C4", .07f).Thud("G2", .06f).Level(.6f));

    /// <summary>Each word leans in a way of its own.</summary>
    static readonly float[] leans = [-9, 5, -4, 8, -12, 3];

    public required GamePlayManagerScript Controller { get; set; }
    public int Kind { get; private set; }
    internal Blaster Now => Blaster.All[Kind];

    /// <summary>Shots fired from the magazine, and those that a burst still has to fire.</summary>
    public int count { get; private set; }
    public int countBurst { get; private set; }
    public bool isBurstplay { get; private set; }
    /// <summary>The trigger is down, and its first shot fired.</summary>
    public bool isfiregun { get; private set; }
    public bool isAutoPlaying { get; private set; }
    /// <summary>Magazines that have been emptied in this visit.</summary>
    public int Emptied { get; private set; }

    /// <summary>A finger is on the trigger, whether or not the blaster can fire.</summary>
    bool isPulled;
    /// <summary>An impatient tap throws balls in, also one that came during the last shot.</summary>
    bool hurried;
    bool IsLast => count == Now.Bullets;
    bool IsReady => count < Now.Bullets && !Controller.isreload && !isBurstplay;

    Sprite sprite = null!;
    SceneObject? word;

    protected override void OnCreated()
    {
        Object.Position = Rest;
        sprite = Object.Add<Sprite>();
    }

    public void Take(int kind)
    {
        CancelCalls();
        (Kind, count, countBurst, isBurstplay, isAutoPlaying) = (kind, 0, 0, false, false);
        Show();
        for (int left = Now.Bullets; left >= 0; left--) for (int pull = 1; pull >= 0; pull--) Session.Pictures.Prepare(Look(Kind, left, pull));
        foreach (string text in Now.AllWords) Session.Pictures.Prepare(Word(text, Now.IsLast(text)));
        Object.Position = Rest + new Vector2(-500, 300);
        Object.MoveTo(Rest, .25f).Eased(Eases.OutBack);
        Controller.Play(Sounds.PanelOpen);
    }

    /// <summary>As it is taken, with a full magazine: ready before the player asks for it.</summary>
    internal void Prepare(int kind) => Session.Pictures.Prepare(Look(kind, Blaster.All[kind].Bullets, 0));

    void Show() => sprite.Picture = Look(Kind, Now.Bullets - count, isfiregun ? 1 : 0);

    /// <summary>The balls behind the glass are what is left in the magazine.</summary>
    static Picture Look(int kind, int balls, int pull) => new($"blaster {kind} {balls} {pull}", new(-400, -460, 490, 440), c =>
    {
        // leaning in its picture: a turned one is dear without a graphics card
        c.RotateDegrees(Up);
        c.Scale(Size);
        Blasters.Draw(c, Blasters.All[kind], balls, Blaster.All[kind].Bullets, pull);
    })
    { Margin = 30 };

    // ------------------------------------------------------------------ the trigger

    public void autoFiredown()
    {
        if (isfiregun) return;
        isPulled = true;
        if (IsReady) { Pull(); return; }
        Object.Shake(5, .12f, 2);
        hurried = count > 0;
        if (hurried && Controller.isreload) return;
        Controller.Play(Sounds.Click);
        AsSoonAs(() => IsReady, Pull, twice: true);
    }

    /// <summary>Somebody waits for the refilling.</summary>
    internal void Hurry() => hurried = Controller.isreload;

    void Pull()
    {
        hurried = false;
        isfiregun = true;
        isAutoPlaying = Now.isAuto;
        countBurst = Now.isBurst ? Now.Bullets : 1;
        isBurstplay = Now.isBurst;
        Fire();
        // a kept tap: its finger has long been lifted
        if (!isPulled) autoFireUp();
    }

    public void autoFireUp()
    {
        (isPulled, isfiregun, isAutoPlaying) = (false, false, false);
        Show();
    }

    void Fire()
    {
        count++;
        countBurst--;
        Show();
        Controller.Play(Now.Shot, pitch: Now.Pitch(count - 1));
        if (Session.Progress.GetInt("Haptic") == 0) Controller.Toy.Buzz(Pulse.Medium);
        Jerk();
        Puff();
        Fly();
        if (Emptied >= Warm) Controller.Caps.Sing(Now.Song);
        Controller.Caps.Throw();
        Speak();
        if (IsLast) Finish();
        CancelCalls(offAnima);
        Call(offAnima, Now.ShotTime);
    }

    /// <summary>A shot is over: the next one, the refilling, or nothing.</summary>
    void offAnima()
    {
        if (IsLast) Reload();
        else if (countBurst > 0 || isAutoPlaying) Fire();
    }

    void Reload()
    {
        (Controller.isreload, isBurstplay) = (true, false);
        Emptied++;
        Controller.Target.Come();
        if (Emptied % Boring == 0) Controller.gunsBtn.ShowMore();
        Run(Refill());
    }

    /// <summary>Ball after ball rolls in, each a note higher, then the magazine snaps shut. Taps hurry it on.</summary>
    IEnumerator<Wait> Refill()
    {
        double next = Time.Now + Pause;
        float roll = RollIn;
        while (count > 0)
        {
            yield return Wait.Until(() => hurried || Time.Now >= next);
            if (hurried) roll = Hurried;
            count = Math.Max(0, count - (hurried ? (Now.Bullets + 3) / 4 : 1));
            hurried = false;
            Show();
            Controller.Play(ball[(Now.Bullets - count - 1) * ball.Length / Now.Bullets]);
            Object.Shake(2, .06f, 1);
            next = Time.Now + roll;
        }
        Controller.Play(snap);
        Object.Punch(.05f, .16f);
        yield return Wait.Seconds(Snaps);
        Controller.isreload = false;
    }

    // ------------------------------------------------------------------ what a shot looks like

    void Jerk()
    {
        var back = new Vector2(-MathF.Cos(Up * MathF.PI / 180), -MathF.Sin(Up * MathF.PI / 180)) * Kick;
        Object.MoveTo(Rest + back, KickTime).Eased(Eases.OutQuad).Then(() => Object.MoveTo(Rest, BackTime).Eased(Eases.OutBack));
        Object.TurnTo(-KickTurn, KickTime).Then(() => Object.TurnTo(0, BackTime).Eased(Eases.OutBack));
        Controller.Listener.Change(.2f, t => Controller.Listener.Y = Seat.Y - 18 * MathF.Sin(t * MathF.PI));
        if (Session.Progress.GetInt("Effect") != 0) return;
        var flash = Controller.Flash;
        flash.SetActive(true);
        (flash.Scale, flash.Turn) = (new(.7f), Session.Looks.Next(40));
        flash.ScaleTo(1, FlashTime).Eased(Eases.OutQuad).Then(() => flash.SetActive(false));
        for (int i = 0; i < 3; i++)
            Controller.Waves.Add("wave", w =>
            {
                w.Add<Wave>();
                (w.Scale, w.Alpha) = (new(.3f), 0);
                w.ScaleTo(1.6f, .25f).After(i * .05f).Eased(Eases.OutQuad);
                w.Change(.25f, t => w.Alpha = .8f * (1 - t)).After(i * .05f).Then(w.Destroy);
            });
    }

    /// <summary>Two puffs leave the muzzle, one to each side.</summary>
    void Puff()
    {
        foreach (int side in new[] { -1, 1 })
            Controller.Waves.Add("puff", 20, -10, p =>
            {
                p.Order = 1;
                p.Show(new("blaster puff", Box(0, 0, 190, 140), c => Blasters.GunsPuff(c, 0, 8, 46)) { Margin = 16 });
                p.Scale = new(.4f);
                p.ScaleTo(1.1f, .34f).Eased(Eases.OutQuad);
                p.MoveBy(new Vector2(60 + side * 70, side * 110 - 40), .34f).Eased(Eases.OutCubic);
                p.FadeTo(0, .16f).After(.2f).Then(p.Destroy);
            });
    }

    void Fly() => Controller.Gun.Object.Parent!.Add("ball", Muzzle.X, Muzzle.Y, b =>
    {
        b.Order = 28;
        var hue = Blasters.Balls[count % Blasters.Balls.Length];
        b.Show(new($"blaster ball {hue.Name}", Box(0, 0, 130, 130), c => Ball(c, 0, 0, 62, hue, false)));
        if (Controller.Target.Place is not { } target) { b.MoveTo(Muzzle + new Vector2(560, -430), .22f).Eased(Eases.Linear).Then(b.Destroy); return; }
        bool last = IsLast;
        b.MoveTo(Vector2.Lerp(Muzzle, target, .6f), .05f).Eased(Eases.Linear).Then(() =>
        {
            Controller.Target.Hit(last);
            // off it the ball jumps out of the picture
            b.MoveBy(new Vector2(Session.Looks.Next(-240, 200), -760), .3f).Eased(Eases.Linear).Then(b.Destroy);
        });
    });

    /// <summary>The last ball of a magazine takes a new colour along for the wall, and the listener jumps.</summary>
    void Finish()
    {
        Controller.Play(last);
        Controller.Wall.Next();
        Scene.Stage.Burst(Muzzle, Blasters.Balls[Emptied % Blasters.Balls.Length], 18, 1100, 32);
        Controller.Listener.KillTweens();
        Controller.Listener.Change(.5f, t => Controller.Listener.Y = Seat.Y - 150 * 4 * t * (1 - t)).Eased(Eases.Linear).Then(() => Controller.Listener.Squash(.12f, .2f));
    }

    static Picture Word(string text, bool last) => new($"blaster word {text}", Box(0, 0, last ? 900 : 760, last ? 420 : 340), c =>
    {
        var hue = last ? Pal.Guava : Pal.Honey;
        c.RotateDegrees(leans[text.Sum(letter => letter) % leans.Length]);
        Kit.Title(c, text, 0, 0, MathF.Min(last ? LastSize : WordSize, (last ? LastWidth : WordWidth) / Kit.TitleWidth(text, 1)), SKColors.White, hue.Body, Pal.Grape.Shadow, rim: .24f, lip: .1f);
    });

    void Speak()
    {
        // shot after shot it throbs; it doesn't begin from nothing each time
        float from = word is { Alive: true } ? MathF.Min(.9f, word.Scale.X) : 0;
        word?.Destroy();
        string text = Now.Word(Emptied * Now.Bullets + count - 1, IsLast);
        bool last = Now.IsLast(text);
        word = Object.Parent!.Add("word", last ? 540 : 370, 400, w =>
        {
            w.Order = 40;
            w.Show(Word(text, last));
            w.Scale = new(from);
            w.Change(.16f, t => w.Scale = new(t < .6f ? from + (1.2f - from) * t / .6f : 1.2f - .2f * (t - .6f) / .4f));
            w.FadeTo(0, .2f).After(.46f).Then(w.Destroy);
        });
    }

    /// <summary>An arc of sound, drawn anew: so large a picture would be dear to stretch.</summary>
    sealed class Wave : Drawer
    {
        static readonly SKPath arc = Build(b => b.AddArc(Box(0, 0, 600, 600), Up - 60, 84));
        protected override bool FadesItself => true;
        protected override void Paint(SKCanvas canvas) => Line(canvas, arc, SKColors.White.A(.8f * Alpha), 20);
    }
}

using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Guns;

/// <summary>The blaster in hand: shots, bursts, the magazine and its refilling.</summary>
public sealed class GunPlayManager : Component
{
    public static readonly Vector2 Muzzle = new(790, 712);
    static readonly Vector2 Rest = new(418, 986);
    const float Up = -36, Size = .92f, Kick = 46, KickTurn = 6, KickTime = .04f, BackTime = .14f, FlashTime = .06f, RollIn = .07f;
    const int MostCaps = 24;
    /// <summary>A cap that lands on others lies so much higher.</summary>
    const float CapWidth = 74, CapHeight = 44, Floor = 1506;
    static readonly Hue[] Foam = [Pal.Cherry, Pal.Honey, Pal.Fern, Pal.Guava, Pal.Tangerine];
    static readonly Clip capLands = new("BlasterCap", s => s.Wood("E6", .03f).At(.07f).Wood("C6", .025f, .5f).Level(.3f));
    static readonly Clip ball = new("BlasterBall", s => s.Pop("A4", .05f).Level(.4f));
    static readonly Clip snap = new("BlasterSnap", s => s.Ratchet(3, .04f).At(.13f).Wood("C4", .07f).Thud("G2", .06f).Level(.6f));

    public GamePlayManagerScript Controller { get; set; } = null!;
    public int Kind { get; private set; }
    internal Blaster Now => Blaster.All[Kind];

    /// <summary>Shots fired from the magazine, and those that a burst still has to fire.</summary>
    public int count { get; private set; }
    public int countBurst { get; private set; }
    public bool isBurstplay { get; private set; }
    /// <summary>The trigger is down, and its first shot fired.</summary>
    public bool isfiregun { get; private set; }
    public bool isAutoPlaying { get; private set; }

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
        for (int left = Now.Bullets; left >= 0; left--) for (int pull = 1; pull >= 0; pull--) Session.Pictures.Prepare(Look(left, pull));
        Object.Position = Rest + new Vector2(-500, 300);
        Object.MoveTo(Rest, .25f).Eased(Eases.OutBack);
        Session.Play(Sounds.PanelOpen);
    }

    /// <summary>As it is taken, with a full magazine: ready before the player asks for it.</summary>
    internal void Prepare(int kind) => Session.Pictures.Prepare(Look(Blasters.All[kind], 9, 0));

    void Show() => sprite.Picture = Look(Now.Bullets - count, isfiregun ? 1 : 0);

    /// <summary>The balls in the dome are what is left in the magazine.</summary>
    Picture Look(int balls, int pull) => Look(Blasters.All[Kind], balls * 9 / Now.Bullets, pull);
    static Picture Look(Blasters.Kind kind, int full, int pull) => new($"blaster {kind.Barrel} {full} {pull}", new(-400, -460, 490, 440), c =>
    {
        // leaning in its picture: a turned one is dear without a graphics card
        c.RotateDegrees(Up);
        c.Scale(Size);
        Blasters.Draw(c, kind, full, pull);
    })
    { Margin = 30 };

    // ------------------------------------------------------------------ the trigger

    public void autoFiredown()
    {
        if (isfiregun) return;
        if (count == Now.Bullets || Controller.isreload || isBurstplay)
        {
            Object.Shake(5, .12f, 2);
            Session.Play(Sounds.Click);
            return;
        }
        isfiregun = true;
        isAutoPlaying = Now.isAuto;
        countBurst = Now.isBurst ? Now.Bullets : 1;
        isBurstplay = Now.isBurst;
        Fire();
    }

    public void autoFireUp()
    {
        (isfiregun, isAutoPlaying) = (false, false);
        Show();
    }

    void Fire()
    {
        count++;
        countBurst--;
        Show();
        if (Session.Progress.GetInt("Vol") == 0) Session.Mixer.PlayOnce(Now.Shot, pitch: Now.Pitch(count - 1));
        if (Session.Progress.GetInt("Haptic") == 0) Controller.Toy.Buzz(Pulse.Medium);
        Jerk();
        Puff();
        Fly();
        Cap();
        Speak();
        Call(offAnima, Now.ShotTime);
    }

    /// <summary>A shot is over: the next one, the refilling, or nothing.</summary>
    void offAnima()
    {
        if (count == Now.Bullets) Reload();
        else if (countBurst > 0 || isAutoPlaying) Fire();
    }

    void Reload()
    {
        (Controller.isreload, isBurstplay) = (true, false);
        Run(Refill());
    }

    /// <summary>Ball after ball rolls into the dome, then it snaps shut.</summary>
    IEnumerator<Wait> Refill()
    {
        yield return Wait.Seconds(.3f);
        while (count > 0)
        {
            count--;
            Show();
            Session.Play(ball);
            Object.Shake(2, .06f, 1);
            yield return Wait.Seconds(RollIn);
        }
        Session.Play(snap);
        Object.Punch(.05f, .16f);
        yield return Wait.Seconds(.16f);
        Controller.isreload = false;
    }

    // ------------------------------------------------------------------ what a shot looks like

    void Jerk()
    {
        var back = new Vector2(-MathF.Cos(Up * MathF.PI / 180), -MathF.Sin(Up * MathF.PI / 180)) * Kick;
        Object.MoveTo(Rest + back, KickTime).Eased(Eases.OutQuad).Then(() => Object.MoveTo(Rest, BackTime).Eased(Eases.OutBack));
        Object.TurnTo(-KickTurn, KickTime).Then(() => Object.TurnTo(0, BackTime).Eased(Eases.OutBack));
        Controller.Listener.Change(.2f, t => Controller.Listener.Y = 1432 - 18 * MathF.Sin(t * MathF.PI));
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
        var hue = Foam[count % Foam.Length];
        b.Show(new($"blaster ball {hue.Name}", Box(0, 0, 130, 130), c => Ball(c, 0, 0, 62, hue, false)));
        b.MoveTo(Muzzle + new Vector2(560, -430), .22f).Eased(Eases.Linear).Then(b.Destroy);
    });

    void Cap()
    {
        var caps = Controller.Caps;
        if (caps.Children.Count >= MostCaps)
        {
            // the oldest on which no other lies: none is left hanging in the air. Those that fly or shrink already don't count
            SceneObject[] lying = [.. caps.Children.Where(x => !x.Tweens().Any())];
            var old = lying.FirstOrDefault(x => !caps.Children.Any(on => on.Y < x.Y - CapHeight / 2 && MathF.Abs(on.X - x.X) < CapWidth)) ?? lying.FirstOrDefault();
            old?.ScaleTo(0, .2f).Then(old.Destroy);
        }
        var hue = Foam[Session.Looks.Next(Foam.Length)];
        caps.Add("cap", 560, 900, o =>
        {
            o.Show(new($"blaster cap {hue.Name}", Box(0, 0, 110, 110), c => Blasters.GunsCap(c, 0, 0, 0, 1, hue)));
            float to = Session.Looks.Next(120, 700), turn = Session.Looks.Next(-300, 300);
            float floor = caps.Children.Where(x => x != o && MathF.Abs(x.X - to) < CapWidth && x.Y > 1200).Select(x => x.Y).DefaultIfEmpty(Floor + CapHeight).Min() - CapHeight;
            // no higher than a hill: further ones roll off it
            if (floor < Floor - 3 * CapHeight) floor = Floor;
            o.Change(.62f, t =>
            {
                // up, down, and one small hop
                float fall = t < .75f ? 900 - 220 * MathF.Sin(t / .75f * MathF.PI) + (floor - 900) * t * t / .5625f : floor - 60 * MathF.Sin((t - .75f) * 4 * MathF.PI);
                (o.Position, o.Turn) = (new(560 + (to - 560) * t, fall), turn * t);
            }).Eased(Eases.Linear);
            Call(() => Session.Play(capLands), .46f);
        });
    }

    void Speak()
    {
        word?.Destroy();
        word = Object.Parent!.Add("word", 338, 400, w =>
        {
            w.Order = 40;
            string text = Now.Word;
            w.Show(new($"blaster word {text}", Box(0, 0, 760, 340), c => { c.RotateDegrees(-9); Kit.Title(c, text, 0, 0, MathF.Min(176, 560 / Kit.TitleWidth(text, 1)), SKColors.White, Pal.Honey.Body, Pal.Grape.Shadow, rim: .24f, lip: .1f); }));
            w.Change(.16f, t => w.Scale = new(t < .6f ? 1.2f * t / .6f : 1.2f - .2f * (t - .6f) / .4f));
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

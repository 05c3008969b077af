namespace Tessarine.Games.Arcade.Spear;

/// <summary>
/// A horned figure that minds its own business, with an eye on every spear. An aim line that crosses it startles it, a hit beside it
/// makes it gasp, a miss makes it laugh; hit, it goes limp and rides along, pinned by its chest.
/// </summary>
public sealed class Enemy : Component
{
    /// <summary>Its size on a spear, the time to get there, and where its chest is.</summary>
    const float Small = .62f, Shrinks = .15f, Chest = .42f;
    /// <summary>How hard the body is pulled to where it hangs, how soon that dies away, how much wind there is in a flight.</summary>
    const float Pull = 130, Calm = 7, Wind = 3;
    const float Rim = 10;
    const int Round = 16;
    /// <summary>Seconds in which it appears, from left to right.</summary>
    const float Pops = .3f;
    /// <summary>Seconds that a mood lasts, and how far the face turns after a spear: further, the feet would turn, too.</summary>
    const float Gasps = .7f, Laughs = 1.3f, Turns = .4f;
    /// <summary>Degrees.</summary>
    const float Ducks = 20;

    static readonly Hue[] hairs = [Pal.Grape, Pal.Cherry, Pal.Blueberry, Pal.Tangerine, Pal.Guava, Pal.Lagoon, Pal.Honey, Pal.Fern];
    static readonly Hue[] tunics = [Pal.Ink, Pal.Blueberry, Pal.Grape, Pal.Ink, Pal.Sky, Pal.Cherry, Pal.Blueberry, Pal.Tangerine];
    public static Dress Imp(int i) => Cast.Enemy with { Head = hairs[i % hairs.Length], Legs = hairs[i % hairs.Length], Top = tunics[i % tunics.Length] };

    /// <summary>Stands on a board and holds the ropes.</summary>
    static Pose Swings(float t)
    {
        float sin = MathF.Sin(t * MathF.Tau);
        return new(new(-65, -118, -.4f), new(65, -118, .4f), new(-20, 0), new(20, 0), -2 - 2 * sin, 3 * sin, -3 * sin);
    }
    static readonly Act swing = new(Swings, 1.8f, Feel.Happy);
    static readonly Act dance = new(t => Pose.Cheer(t), .7f, Feel.Joy);
    static readonly Act[] ground = [Act.Run, dance, Act.Fight, Act.Hurry, Act.Idle, Act.Cheer];

    /// <summary>Holds its belly.</summary>
    static Pose Laugh(float t)
    {
        float hop = MathF.Abs(MathF.Sin(t * MathF.Tau));
        return new(new(-16, -66, -1), new(16, -64, 1), new(-20, 0), new(20, 0), -3 + 5 * hop, 3 * MathF.Sin(t * MathF.PI), -7 + 5 * hop);
    }

    /// <summary>Startled they stand still, so that the white rim is a kept picture.</summary>
    static Pose Startled(Perch perch) => perch switch
    {
        Perch.Trapeze => new(new(-64, -176, .2f), new(64, -176, -.2f), new(-22, 0, 30), new(22, 0, -30), 4),
        Perch.Swing => new(new(-65, -118, -.4f), new(65, -118, .4f), new(-17, 0), new(17, 0), 4),
        _ => new(new(-60, -138, .7f), new(60, -138, -.7f), new(-20, 0), new(20, 0), 6),
    };
    static readonly Act[] startled = [.. Enum.GetValues<Perch>().Select(p => new Act(_ => Startled(p), 1, Feel.Wow))];
    static readonly Picture[] rims = [.. Enum.GetValues<Perch>().Select(p => new Picture($"startled rim {p}", new(-140, -Figure.Height - 30, 140, 30), c =>
    {
        using var white = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = white };
        c.SaveLayer(paint);
        // a filter that fattens takes ten times as long as the figure itself, moved all round
        for (int i = 0; i < Round; i++)
        {
            var (x, y) = Kit.At(0, 0, Rim, i * 360f / Round);
            Cast.Draw(c, x, y, Figure.Height, Imp(0), Startled(p), Feel.Wow, ground: false);
        }
        c.Restore();
    }))];

    Puppet puppet = null!;
    Sprite rim = null!;
    Act usual = Act.Idle, mood = Act.Idle;
    float angle, spin, limbs, limbSpin, since, moodFor, gaze, duck, ducksTo;
    Vector2 from, last, speed;

    public required Figure Plan { get; set; }
    public int Index { get; set; }
    public bool IsTaken { get; private set; }

    protected override void OnCreated()
    {
        var looks = Session.Looks;
        usual = Plan.Perch switch { Perch.Trapeze => Act.Hang, Perch.Swing => swing, _ => Plan.Wander != 0 ? Act.Walk : ground[looks.Next(ground.Length)] };
        usual = usual with { Seconds = usual.Seconds / (.85f + .3f * looks.NextSingle()) };
        rim = Object.Show(rims[(int)Plan.Perch]);
        (rim.Order, rim.Opacity) = (-1, 0);
        // it takes ten frames to paint, and the first aim shows it
        Session.Pictures.Prepare(rim.Picture!);
        var body = Object.Add("body");
        puppet = body.Add<Puppet>(p => (p.Dress, p.Height, p.Act, p.Ground, p.Left) = (Imp(Index), Figure.Height, usual, Plan.Perch == Perch.Ground, Plan.Wander == 0 && Plan.X > 540));
        Object.Scale = new(.001f);
        Object.ScaleTo(1, Pops).Eased(Eases.OutBack).After(Plan.X / 1080 * .2f);
        puppet.Bend = pose =>
        {
            pose = pose with { Lean = pose.Lean + Ducks * duck };
            // whoever walks or runs looks where it goes
            return MathF.Abs(pose.Look) > Turns ? pose : pose with { Look = gaze * Turns, Nod = pose.Nod + 7 * gaze };
        };
    }

    /// <summary>A friend was hit.</summary>
    public void Gasp() => Feels(usual with { Feel = Feel.Wow }, Gasps);
    /// <summary>A throw has met nobody.</summary>
    public void Tease() => Feels(Plan.Perch == Perch.Ground && Plan.Wander == 0 ? new(Laugh, .5f, Feel.Joy) : usual with { Feel = Feel.Joy }, Laughs);
    /// <summary>All the others are gone.</summary>
    public void Worry() => usual = usual with { Feel = Feel.Worried };

    /// <summary>A spear has struck the wood: whoever stands near feels it in his feet.</summary>
    public void Jolt(Vector2 at)
    {
        if (!IsTaken && Plan.Perch == Perch.Ground && Vector2.Distance(at, Object.Position) < 360) Object.Squash(.13f, .24f);
    }

    /// <summary>Leans out of the way of a spear that only just misses it, until its tail is past.</summary>
    public void Duck(Vector2 tip, Vector2 way)
    {
        var to = Object.Position - new Vector2(0, Figure.High) - tip;
        float ahead = Vector2.Dot(to, way);
        var off = to - way * ahead;
        if (ahead is > -Spear.Whole and < 300 && off.Length() is > Figure.Width and < 220) ducksTo = MathF.Sign(off.X);
    }

    void Feels(Act act, float seconds) => (mood, moodFor) = (act, seconds);

    /// <summary>Where it is now, whether an aim line crosses it, and the spear that it watches.</summary>
    public void Show(Vector2 at, bool aimedAt, Vector2? spear)
    {
        if (IsTaken) return;
        // startled it looks straight ahead, as its white rim does
        float side = puppet.Left ? -1 : 1, aside = !aimedAt && spear is { } s ? Math.Clamp((s.X - at.X) / 240, -1, 1) * side : 0;
        duck += (ducksTo * side - duck) * MathF.Min(1, Time.Delta * 16);
        ducksTo = 0;
        gaze += (aside - gaze) * MathF.Min(1, Time.Delta * 12);
        moodFor -= Time.Delta;
        if (Plan.Wander != 0 && MathF.Abs(at.X - Object.X) > .01f) puppet.Left = at.X < Object.X;
        Object.Position = at;
        var act = aimedAt ? startled[(int)Plan.Perch] : moodFor > 0 ? mood : usual;
        if (puppet.Act != act) { puppet.Act = act; since = 0; }
        since += Time.Delta;
        rim.Opacity = aimedAt ? Math.Clamp((since - .1f) / .06f, 0, 1) : 0;
    }

    /// <summary>Impaled: from now on it hangs where the spear takes it.</summary>
    public void Death()
    {
        IsTaken = true;
        Object.KillTweens();
        Object.Scale = Vector2.One;
        Object.Punch(.2f, .22f);
        (rim.Opacity, since) = (0, 0);
        puppet.Bend = null;
        (puppet.Act, puppet.Ground) = (new Act(_ => Limp(), 1, Feel.Dizzy), false);
        // its middle is now the chest
        from = last = Object.Position -= new Vector2(0, Figure.Height * Chest);
        puppet.Object.Y = Figure.Height * Chest;
    }

    /// <summary>A pendulum at the chest: it hangs down when the spear rests, and trails behind when it flies.</summary>
    public void Ride(Vector2 pin, float seconds)
    {
        if (seconds <= 0) return;
        since += seconds;
        float there = Eases.OutQuad(MathF.Min(1, since / Shrinks));
        var at = Vector2.Lerp(from, pin, there);
        speed += ((at - last) / seconds - speed) * .3f;
        last = at;
        var way = new Vector2(0, 1) - speed / Spear.moveSpeed * Wind;
        Swing(ref angle, ref spin, MathF.Atan2(-way.X, way.Y) * 180 / MathF.PI, Pull, Calm, seconds);
        Swing(ref limbs, ref limbSpin, angle, Pull * 1.6f, Calm * .6f, seconds);
        puppet.Height = Figure.Height * (1 - (1 - Small) * there);
        (Object.Position, Object.Turn) = (at, angle);
        puppet.Object.Y = puppet.Height * Chest;
    }

    static void Swing(ref float angle, ref float spin, float goal, float pull, float calm, float seconds)
    {
        float away = MathF.IEEERemainder(goal - angle, 360);
        spin += (away * pull - spin * calm) * seconds;
        spin = Math.Clamp(spin, -1400, 1400);
        angle += spin * seconds;
    }

    /// <summary>Arms and legs follow the body a little later.</summary>
    Pose Limp()
    {
        float behind = Math.Clamp(MathF.IEEERemainder(limbs - angle, 360), -70, 70) * MathF.PI / 180;
        var (sin, cos) = MathF.SinCos(behind);
        Tip Hang(float x, float y, float length, float turn) => new(x - sin * length, y + cos * length, turn);
        return new(Hang(-34, -92, 48, -.3f), Hang(34, -92, 48, .3f), Hang(-17, -48, 42, 24), Hang(17, -48, 42, -24), 0, 0, Math.Clamp(-behind * 20, -14, 14));
    }
}

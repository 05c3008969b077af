namespace Tessarine.Games.Arcade.PingPong;

/// <summary>Paints the match as it is: painted score, net, bats that lean into their way, a ball whose shadow tells its height.</summary>
public sealed class PingPongView : Drawer
{
    const float FlashTime = .09f, GiveTime = .12f, Give = 14, RingTime = .2f, FlatTime = .05f, StretchTime = .12f, ScoreTime = .4f, SwayTime = .5f, Sway = 8;
    const float Lean = 24, HangHead = 10, LeanBySpeed = 1.6f;
    /// <summary>World units a second from which a swing is seen in the air.</summary>
    const float Swoosh = 6;
    /// <summary>The share of a full swing from which a hit shakes the hall.</summary>
    const float Smash = 1.85f;
    const int SwooshSteps = 9;
    /// <summary>The ball's half width on the table, and how far its shadow drops at its highest.</summary>
    const float LowBall = 34, ShadowDrop = 114, BatShadowDrop = 46;
    /// <summary>It drops in from above, and hops on the spot until it is hit.</summary>
    const float DropTime = .3f, HopTime = .62f, HopHeight = .28f;
    /// <summary>A ball that waits longer for its serve hops on without a sound.</summary>
    const int HeardHops = 6;
    /// <summary>World units from the bounce to the top of the next arc.</summary>
    const float Rise = 3.4f;

    /// <summary>So far a face slides towards the ball, and so near the ball is when it is stared at, in stage units.</summary>
    const float Gaze = 34, Stare = 420;
    /// <summary>No lower stands a face, measured from the net.</summary>
    const float Lowest = 725;
    /// <summary>Seconds that a face is proud of a hit or feels a point, and until it dozes over a ball that nobody serves.</summary>
    const float Proud = .3f, Feels = 1.7f, Dozes = 5, BlinkEvery = 3.7f, BlinkTime = .11f;
    /// <summary>Hits from which a rally is praised with its point.</summary>
    public const int LongRally = 6;
    /// <summary>Hits from which the rally is counted on the net and heats up the ball; so many more and it burns.</summary>
    public const int Counted = 4;
    const int Burns = 8;
    const float EmberTime = .38f, CountTime = .22f;
    /// <summary>After so many seconds the bot puts on what it has earned by losing.</summary>
    const float Dresses = .7f;

    /// <summary>A bat as it is drawn: a little behind the true one, and leaning.</summary>
    sealed class Shown { public Vector2 At; public float Turn, Hang, SinceHit = 9, SincePoint = 9; public bool Won, Brushed; public List<Vector2> Way = []; }

    readonly Shown mine = new() { At = PingPongPlayer.Rest(Player.Player1) }, theirs = new() { At = new(0, PingPongBot.stayPoint) };
    readonly int[] shownScore = [0, 0];
    readonly float[] sinceScore = [9, 9];
    readonly List<(Vector2 At, float Age)> flashes = [], rings = [];
    float sinceServe, sinceHit = 9, sinceBounce = 9, sinceNet = 9;
    bool atNet;
    int hops, rally, lost;
    double now;
    PingPongCrowd crowd = null!;
    readonly List<(Vector2 At, float Age)> embers = [];

    public PingPongManager Rules { get; set; } = null!;
    public required PingPongScene.Matches Visit { get; set; }
    /// <summary>0 at first, 1 when the ball burns.</summary>
    float Heat => Math.Clamp((rally - Counted + 1f) / Burns, 0, 1);
    float Unit => Scene.Camera.Unit;

    protected override void OnStart()
    {
        lost = Math.Max(0, Visit.Won);
        crowd = Object.Add("crowd", o => o.Order = -1).Add(new PingPongCrowd { Visit = Visit, Rules = Rules });
        if (lost > 0) Call(() => Session.Play(PingPongSounds.Dresses), Dresses);
    }

    // ------------------------------------------------------------------ news

    public void Tell(PingPongNews news)
    {
        bool me = news.By == Player.Player1;
        switch (news.What)
        {
            case PingPongEvent.Served:
                (sinceServe, sinceHit, hops, rally) = (0, 9, 0, 0);
                crowd.Rally = 0;
                (mine.Hang, theirs.Hang) = (0, 0);
                break;
            case PingPongEvent.Hit:
                var hitter = me ? mine : theirs;
                hitter.Brushed = (me ? Rules.player1 : Rules.player2)?.Push < .5f;
                if (!hitter.Brushed) flashes.Add((news.At, 0));
                if (Rules.ball.multiplierFromPlayer > Smash) { Scene.Camera.Shake(5, .14f); Object.Parent!.Burst(news.At, me ? Pal.Cherry : Pal.Sky, 5, 520, 18); }
                hitter.SinceHit = sinceHit = 0;
                crowd.Rally = ++rally;
                crowd.Hit();
                Session.Play(PingPongSounds.Hit(Rules.ball.Speed));
                break;
            case PingPongEvent.Bounce:
                rings.Add((news.At, 0));
                sinceBounce = 0;
                Session.Play(PingPongSounds.Bounce);
                break;
            case PingPongEvent.Point:
                sinceScore[me ? 0 : 1] = 0;
                (me ? theirs : mine).Hang = HangHead;
                foreach (var bat in new[] { mine, theirs }) (bat.SincePoint, bat.Won) = (0, bat == mine == me);
                crowd.Point(me);
                bool longest = rally > Visit.LongestRally && Visit.LongestRally >= LongRally;
                Visit.LongestRally = Math.Max(rally, Visit.LongestRally);
                if (rally >= LongRally && !Rules.isCompleted) Scene.Stage.Praise(longest ? "Longest rally!" : "What a rally!", 540, PingPongArt.Middle + 150, size: 100);
                else if (me && Rules.ball.multiplierFromPlayer > Smash && !Rules.isCompleted) Scene.Stage.Praise("Smash!", 540, PingPongArt.Middle);
                if (me) Object.Parent!.Cheer(new(0, -350 / Unit), Pal.Honey, 14);
                Session.Play(Rules.isCompleted ? null : me ? PingPongSounds.Point : PingPongSounds.Lost);
                break;
            case PingPongEvent.Won:
                Session.Play(PingPongSounds.Last);
                break;
        }
    }

    protected override void OnStep()
    {
        float d = Time.Delta;
        if (d == 0) return;
        sinceServe += d;
        sinceHit += d;
        sinceBounce += d;
        sinceNet += d;
        now += d;
        for (int i = 0; i < 2; i++)
        {
            sinceScore[i] += d;
            // the number changes at the top of its jump
            if (sinceScore[i] > ScoreTime * .25f) shownScore[i] = i == 0 ? Rules.player1Score : Rules.player2Score;
        }
        Age(flashes, FlashTime);
        Age(rings, RingTime);
        Age(embers, EmberTime);
        if (Heat > .3f && Rules.ball.isMoving) embers.Add((Rules.ball.At + new Vector2(Session.Looks.NextSingle() - .5f, Session.Looks.NextSingle() - .5f) * .5f, 0));
        Follow(mine, Rules.player1.At);
        Follow(theirs, Rules.bot?.At ?? Rules.player2!.At);
        bool net = PingPongTable.IsAtNet(Rules.player1.At);
        if (net && !atNet) { sinceNet = 0; Session.Play(PingPongSounds.Net); }
        atNet = net;
        if (Rules.ball is { IsShown: true, isMoving: false } && sinceServe > DropTime + hops * HopTime) { if (hops++ < HeardHops) Session.Play(PingPongSounds.Hop); }

        void Age(List<(Vector2 At, float Age)> list, float life)
        {
            for (int i = list.Count - 1; i >= 0; i--) if ((list[i] = (list[i].At, list[i].Age + d)).Age > life) list.RemoveAt(i);
        }

        void Follow(Shown bat, Vector2 to)
        {
            var before = bat.At;
            bat.At = Vector2.Lerp(bat.At, to, .5f);
            bat.SinceHit += d;
            bat.SincePoint += d;
            float lean = Math.Clamp((bat.At.X - before.X) / d * LeanBySpeed, -Lean, Lean) + bat.Hang;
            bat.Turn += (lean - bat.Turn) * .22f;
            if ((bat.At - before).Length() / d > Swoosh) bat.Way.Add(bat.At); else if (bat.Way.Count > 0) bat.Way.RemoveAt(0);
            if (bat.Way.Count > SwooshSteps) bat.Way.RemoveAt(0);
        }
    }

    // ------------------------------------------------------------------ the picture

    SKPoint Spot(Vector2 p) => new(p.X * Unit, -p.Y * Unit);

    protected override void Paint(SKCanvas c)
    {
        var kept = Session.Pictures;
        Number(kept, c, 1, -350);
        Number(kept, c, 0, 350);
        foreach (var ring in rings)
        {
            float t = ring.Age / RingTime;
            var p = Spot(ring.At);
            using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 8, Color = SKColors.White.A(1 - t) };
            c.DrawCircle(p, 30 + 50 * t, paint);
        }
        var ball = Rules.ball;
        float height = Height();
        if (ball.IsShown) Drawn(kept, c, PingPongArt.BallShadow, Spot(ball.At) + new SKPoint(0, 14 + (ShadowDrop - 14) * height), .62f + .38f * height, 1 - .45f * height);
        float sway = sinceNet < SwayTime ? Sway * MathF.Sin(sinceNet * 40) * (1 - sinceNet / SwayTime) : 0;
        kept.Draw(c, PingPongArt.Net, 0, sway);
        if (rally >= Counted) Drawn(kept, c, PingPongArt.Count(rally), new(0, sway - 10), 1 + .45f * MathF.Max(0, 1 - sinceHit / CountTime));
        Bat(kept, c, theirs, PingPongArt.TheirBat, PingPongArt.TheirShadow, 180, 1);
        Bat(kept, c, mine, PingPongArt.MyBat, PingPongArt.MyShadow, 0, -1);
        foreach (var ember in embers)
        {
            float t = ember.Age / EmberTime;
            using var paint = new SKPaint { IsAntialias = true, Color = Hot(Pal.Honey.Body, MathF.Max(Heat, t)).A(1 - t) };
            c.DrawCircle(Spot(ember.At) + new SKPoint(0, -40 * t), (8 + 9 * MathF.Abs(ember.At.X * 7 % 1)) * (1 - .7f * t), paint);
        }
        foreach (var flash in flashes) Drawn(kept, c, PingPongArt.Flash, Spot(flash.At), .8f + .4f * flash.Age / FlashTime);
        if (ball.IsShown) Ball(kept, c, ball, height);
    }

    void Number(PictureCache kept, SKCanvas c, int side, float y)
    {
        float t = Math.Clamp(sinceScore[side] / ScoreTime, 0, 1), jump = t < .25f ? t * 4 : 1 - (t - .25f) / .75f;
        Drawn(kept, c, PingPongArt.Number(shownScore[side]), new(0, y), 1 + .25f * jump, .32f + .68f * jump);
    }

    void Bat(PictureCache kept, SKCanvas c, Shown bat, Turning look, Picture shadow, float turned, int back)
    {
        float give = bat.SinceHit < GiveTime ? Give * MathF.Sin(MathF.PI * bat.SinceHit / GiveTime) : 0;
        var p = Spot(bat.At) - new SKPoint(0, give * back);
        float turn = turned + bat.Turn;
        if (bat.Way.Count > 2)
        {
            using var way = Kit.Build(b => { b.MoveTo(Spot(bat.Way[0])); for (int i = 1; i < bat.Way.Count; i++) b.LineTo(Spot(bat.Way[i])); b.LineTo(p); });
            Flourish.Trail(c, way, 15, 250, SKColors.White, .36f, 12);
        }
        c.Save();
        c.Translate(p.X, p.Y + BatShadowDrop);
        c.RotateDegrees(turn);
        kept.Draw(c, shadow, 0, 0);
        c.Restore();
        c.Save();
        c.Translate(p.X, p.Y);
        c.RotateDegrees(turn);
        look.Draw(c, kept);
        c.Restore();
        Face(kept, c, bat, p);
    }

    /// <summary>It looks where the ball is, and feels what has become of it.</summary>
    void Face(PictureCache kept, SKCanvas c, Shown bat, SKPoint p)
    {
        var ball = Rules.ball;
        var to = ball.IsShown ? Spot(ball.At) - p : default;
        float far = MathF.Max(Stare, to.Length), radius = bat == mine ? PingPongArt.Mine : PingPongArt.Theirs;
        bool comes = ball is { IsShown: true, isMoving: true } && ball.playerHit == Player.Player1 != (bat == mine);
        var mood = bat.SincePoint < Feels || Rules.isCompleted ? bat.Won ? Mood.Joy : Mood.Sad
            : bat.SinceHit < Proud ? bat.Brushed ? Mood.Worried : Mood.Joy
            : comes ? ball.multiplierFromPlayer > Smash ? Mood.Worried : Mood.Wow
            : ball is { IsShown: true, isMoving: false } && sinceServe > Dozes ? Mood.Sleepy : Mood.Happy;
        bool blink = (now + (bat == mine ? 0 : 1.3)) % BlinkEvery < BlinkTime;
        c.Save();
        // a bat that waits behind the table peeps over the edge of the hall
        c.Translate(p.X + to.X / far * Gaze, Math.Clamp(p.Y + to.Y / far * Gaze, -Lowest, Lowest));
        c.RotateDegrees(bat.Turn);
        kept.Draw(c, PingPongArt.Face(radius, mood, blink), 0, 0);
        float worn = bat == mine || lost == 0 ? 0 : Math.Clamp((float)(now - Dresses) / .3f, 0, 1);
        if (worn > 0 && lost > 1) Drawn(kept, c, PingPongArt.Glasses, default, Eases.OutBack(worn));
        c.Restore();
        if (worn == 0 || PingPongArt.Hat(lost) is not { } hat) return;
        c.Save();
        c.Translate(p.X, p.Y);
        c.RotateDegrees(bat.Turn);
        Drawn(kept, c, hat, default, Eases.OutBack(worn));
        c.Restore();
    }

    /// <summary>0 on the table, 1 at its highest.</summary>
    float Height()
    {
        var ball = Rules.ball;
        if (!ball.isMoving)
        {
            if (sinceServe < DropTime) return 1.6f * (1 - sinceServe * sinceServe / (DropTime * DropTime));
            float hop = (sinceServe - DropTime) % HopTime / HopTime;
            return 4 * hop * (1 - hop) * HopHeight;
        }
        if (ball.isColliding)
        {
            float on = Vector2.Distance(ball.Landing, ball.At) / (2 * Rise);
            return on < 1 ? 4 * on * (1 - on) * .8f : 0;
        }
        float way = Vector2.Distance(ball.From, ball.Landing), t = way > 0 ? Math.Clamp(Vector2.Distance(ball.From, ball.At) / way, 0, 1) : 1;
        return .35f * (1 - t) + 3.3f * t * (1 - t);
    }

    void Ball(PictureCache kept, SKCanvas c, PingPongBall ball, float height)
    {
        var p = Spot(ball.At);
        float size = (LowBall + (PingPongArt.BallRadius - LowBall) * height) / PingPongArt.BallRadius;
        if (ball.isMoving)
        {
            // the slow have none
            float length = MathF.Min(Vector2.Distance(ball.From, ball.At), (ball.Speed - 8) * .2f);
            var from = Spot(ball.At - ball.direction * length);
            if (length > .3f) Tail(c, from, p, PingPongArt.BallRadius * size * .92f, Hot(Pal.Honey.Light, Heat));
        }
        else if (sinceServe < DropTime) p.Y -= 160 * MathF.Max(0, height - .4f);
        c.Save();
        c.Translate(p.X, p.Y);
        if (sinceBounce < FlatTime) c.Scale(1.15f, .85f);
        else if (ball.isMoving && sinceHit < StretchTime)
        {
            float turn = MathF.Atan2(-ball.direction.Y, ball.direction.X) * 180 / MathF.PI;
            c.RotateDegrees(turn);
            c.Scale(1.2f, 1 / 1.12f);
            c.RotateDegrees(-turn);
        }
        c.Scale(size);
        kept.Draw(c, PingPongArt.BallLook, 0, 0);
        c.Restore();
    }

    /// <summary>From a cold colour over orange to red.</summary>
    static SKColor Hot(SKColor cold, float heat) => heat < .5f ? Pal.Mix(cold, Pal.Tangerine.Body, heat * 2) : Pal.Mix(Pal.Tangerine.Body, Pal.Cherry.Body, heat * 2 - 1);

    /// <summary>From nothing to the width of the ball.</summary>
    static void Tail(SKCanvas c, SKPoint from, SKPoint to, float half, SKColor colour)
    {
        var way = to - from;
        float length = way.Length;
        var side = new SKPoint(-way.Y / length * half, way.X / length * half);
        using var path = Kit.Build(b => b.AddPoly([from, to + side, to - side], true));
        using var shader = SKShader.CreateLinearGradient(from, to, [colour.A(0), colour.A(.85f)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        c.DrawPath(path, paint);
    }

    static void Drawn(PictureCache kept, SKCanvas c, Picture picture, SKPoint at, float size = 1, float alpha = 1)
    {
        c.Save();
        c.Translate(at.X, at.Y);
        c.Scale(size);
        kept.Draw(c, picture, 0, 0, alpha);
        c.Restore();
    }
}

/*
 * Draws a run from the live state of the track and adds short effects that the rules know nothing
 * of. OnStep moves timers and eased values on; the controller hands each piece of news to Tell
 * after a track step, which restarts timers, plays sounds and throws bursts; Paint reads the
 * result. A timer that starts at 9 lies past its window, and one below 0 has not begun. Track must
 * be set first, as the controller does in its OnStart. World y points up and canvas y down, so
 * Paint's On flips it.
 */
namespace Tessarine.Games.Arcade.Snake;

/// <summary>Paints the track as it is, with what bites and bursts add to it for a moment.</summary>
public sealed class SnakeView : Drawer
{
    const float FlashTime = .12f, PunchTime = .1f, TearTime = .5f, ClearTime = .22f;
    /// <summary>Beads a second that a swallowed one passes on its way to the tail.</summary>
    const float Swallow = 40;
    /// <summary>
    /// The waves start at 0, -7, -14, -21 and -28 beads, so at 40 beads a second they leave the
    /// head .175 seconds apart.
    /// </summary>
    const int Waves = 5, WaveApart = 7;
    /// <summary>The drawn head gives so much on each bite, and leans so far into its way.</summary>
    const float Thrust = 14, Lean = 12;
    const float Sight = 4;
    const float CountAbove = 166, CountSize = 100, CountRim = 24;
    /// <summary>The count jumps over a block that is so near, and so far above its middle: both numbers are to be read.</summary>
    const float Near = 2, Over = 1;
    /// <summary>On the last stretch arrows lie so far apart; they light up one after the other.</summary>
    const float ArrowEvery = 2 * SnakeTrack.Lane, LightTime = .6f, HomeRun = 6 * ArrowEvery;

    /// <summary>The first land ends so far from the start, each other one is so long.</summary>
    const float FirstSeam = 9, LandLength = 15;
    /// <summary>Blocks right ahead wake up so far from the head; the weak ones tremble.</summary>
    const float Wakes = 3.6f, Tremble = 5;

    readonly List<(Vector2 At, Hue Hue, float Age)> flashes = [];
    /// <summary>
    /// Places along the body, counted in beads from the head at 0; below 0 a bulge still waits its
    /// turn.
    /// </summary>
    readonly List<float> bulges = [];
    SnakeAutoDestroy? bitten;
    float sinceBite = 9, sinceFood = 9, torn = -1, cleared = -1, lean, rise = CountAbove;
    Vector2 gaze;
    int row, lit = -1, land;
    float sinceLit = 9, age;

    public SnakeTrack Track { get; set; } = null!;
    public int FirstLand { get; set; }
    float Unit => Scene.Camera.Unit;

    // ------------------------------------------------------------------ news

    protected override void OnStep()
    {
        float d = Time.Delta;
        age += d;
        if (Land(Track.SM.Height) > land && !Track.IsOver) { land++; Session.Play(SnakeSounds.Land); }
        sinceBite += d;
        sinceFood += d;
        if (torn >= 0) torn += d;
        if (cleared >= 0) cleared += d;
        for (int i = flashes.Count - 1; i >= 0; i--) if ((flashes[i] = flashes[i] with { Age = flashes[i].Age + d }).Age > FlashTime) flashes.RemoveAt(i);
        for (int i = bulges.Count - 1; i >= 0; i--) if ((bulges[i] += d * Swallow) > Track.SM.BodyParts.Count) bulges.RemoveAt(i);
        sinceLit += d;
        // Floor, not a cast: 1 unit before the stretch gives -.44, which must become -1 and not 0,
        // or the first arrow would light up early.
        int passed = (int)MathF.Floor((Track.SM.Height - LastStretch) / ArrowEvery);
        if (passed > lit && !Track.IsOver && !Track.IsFinished) { (lit, sinceLit) = (passed, 0); Session.Play(SnakeSounds.Run(passed)); }
        // Three tenths of the remaining way in each step, however long the step is, so the count
        // glides instead of jumping.
        rise += (MathF.Max(CountAbove, (Ahead() + Over) * Unit) - rise) * .3f;
        gaze += (Gaze() - gaze) * .15f;
        lean += (Math.Clamp(Track.SM.Drift * 4, -Lean, Lean) - lean) * .2f;
    }

    /// <summary>From the head up to the block right before it, or nothing.</summary>
    float Ahead()
    {
        var head = Track.SM.Head;
        // Of several blocks in reach the farthest counts, so that the number clears them all.
        // Reach is .9 units to either side and 2 upwards.
        float far = 0;
        foreach (var b in Track.BM.Blocks)
            if (b.life > 0 && MathF.Abs(b.At.X - head.X) < SnakeTrack.Lane * .8f && b.At.Y - head.Y is > 0 and < Near and var up) far = MathF.Max(far, up);
        return far;
    }

    /// <summary>Towards the nearest thing ahead, be it food or a block.</summary>
    Vector2 Gaze()
    {
        if (Track.IsOver) return default;
        var (head, least, way) = (Track.SM.Head, Sight, default(Vector2));
        foreach (var b in Track.BM.Blocks) if (b.life > 0) Look(b.At);
        foreach (var f in Track.Food.Items) Look(f.At);
        return way;

        void Look(Vector2 at)
        {
            float far = Vector2.Distance(at, head);
            // Only what lies above the head counts, so far is more than 0 and the division yields
            // a direction of length 1.
            if (at.Y > head.Y && far < least) (least, way) = (far, (at - head) / far);
        }
    }

    /// <summary>What has just happened is seen and heard.</summary>
    public void Tell(SnakeNews news)
    {
        var parent = Object.Parent!;
        switch (news.What)
        {
            case SnakeEvent.Bite:
                // Reads sinceBite before the next line resets it. The sixth bite of a row, at row
                // 5, is the first to sound a half tone higher. Before is the block in front, so a
                // bite at a side alone leaves bitten null.
                row = sinceBite < .3f ? row + 1 : 0;
                (sinceBite, bitten) = (0, Track.SM.Before);
                Session.Play(SnakeSounds.Bite(row));
                // Number is the life left after the bite; one more gives the colour the block had
                // before it.
                parent.Burst(news.At, SnakeArt.HueOf(news.Number + 1), 3, 420, 20);
                break;
            case SnakeEvent.Burst:
                // Here Number is the block's full worth, since its life is down to 0.
                var hue = SnakeArt.HueOf(news.Number);
                flashes.Add((news.At, hue, 0));
                parent.Burst(news.At, hue, 15, 900, 34);
                // what it was worth: the large ones are a risk that pays. Above the next lane, where it covers neither a number nor the beads
                float aside = news.At.X > 0 ? -SnakeTrack.Lane : SnakeTrack.Lane;
                parent.Praise($"+{news.Number}", news.At.X + aside, news.At.Y + 1.05f, hue, 76 + 1.4f * MathF.Min(news.Number, 50));
                Scene.Camera.Shake(6 + .2f * MathF.Min(news.Number, 50), .18f);
                Session.Play(SnakeSounds.Burst);
                break;
            case SnakeEvent.Food:
                sinceFood = 0;
                bulges.Add(0);
                Session.Play(SnakeSounds.Food(news.Number));
                parent.Sparkle(news.At, 4);
                break;
            case SnakeEvent.Finish:
                torn = 0;
                Session.Play(SnakeSounds.Ribbon);
                // joy runs down all its beads, wave after wave
                for (int i = 0; i < Waves; i++) bulges.Add(-i * WaveApart);
                foreach (var colour in (Hue[])[Pal.Honey, Pal.Guava, Pal.Sky]) parent.Burst(Track.SM.Head, colour, 8, 1100, 34);
                break;
            case SnakeEvent.Dead:
                cleared = 0;
                Session.Play(SnakeSounds.Fail);
                RollAway(parent, news.At);
                break;
        }
    }

    /// <summary>The head and a few beads bounce off the track.</summary>
    static void RollAway(SceneObject parent, Vector2 at)
    {
        var pictures = new[] { SnakeArt.Heads[(int)SnakeLook.Dizzy], SnakeArt.Beads[0], SnakeArt.Beads[1], SnakeArt.Beads[0], SnakeArt.Beads[1] };
        for (int i = pictures.Length - 1; i >= 0; i--)
        {
            var piece = parent.Add("rolling", at + new Vector2(0, -.1f * i));
            piece.Show(pictures[i]);
            piece.FlyOff(new(i == 0 ? .6f : (i % 2 == 0 ? 1 : -1) * (1 + i * .5f), i == 0 ? 5 : 3.4f), i % 2 == 0 ? 260 : -260, 1.1f);
        }
    }

    // ------------------------------------------------------------------ the picture

    float LastStretch => Track.Finish - HomeRun;

    /// <summary>
    /// Land 0 ends at 9, land 1 at 24, land 2 at 39; Seam gives the start of a land, from land 1
    /// on. The cast may truncate, as y is at least FirstSeam there.
    /// </summary>
    static int Land(float y) => y < FirstSeam ? 0 : 1 + (int)((y - FirstSeam) / LandLength);
    static float Seam(int land) => FirstSeam + (land - 1) * LandLength;

    void Floor(PictureCache kept, SKCanvas c, float eye, Func<Vector2, SKPoint> on)
    {
        // Land 0 gets no cover here. Each other one is cut to 6 units around the eye, a little
        // more than the 5 in view.
        for (int l = Math.Max(1, Land(eye - 6)); l <= Land(eye + 6); l++) SnakeArt.Cover(c, FirstLand + l, on(new(0, MathF.Min(eye + 6, Seam(l + 1)))).Y, on(new(0, MathF.Max(eye - 6, Seam(l)))).Y);
        for (int row = (int)MathF.Floor((eye - 5) / SnakeTrack.Lane); row * SnakeTrack.Lane < eye + 6; row++)
        {
            var p = on(new(0, row * SnakeTrack.Lane));
            // Rows are negative near the start, where the remainder of odd ones is -1: hence != 0
            // and not == 1. On the last stretch the land is null.
            kept.Draw(c, SnakeArt.Squares(row % 2 != 0, row * SnakeTrack.Lane < LastStretch - .5f ? FirstLand + Land(row * SnakeTrack.Lane) : null), p.X, p.Y);
        }
        for (int l = Math.Max(1, Land(eye - 6)); l <= Land(eye + 6); l++) if (on(new(0, Seam(l))) is var seam) kept.Draw(c, SnakeArt.Seam(FirstLand + l), seam.X, seam.Y);
        // Six arrows, 0 to 5, 2.25 units apart; a seventh would lie on the finish line, which the
        // upper bound keeps out.
        for (int number = Math.Max(0, (int)MathF.Ceiling((eye - 6 - LastStretch) / ArrowEvery)); LastStretch + number * ArrowEvery is var y && y < MathF.Min(eye + 6, Track.Finish - .5f); number++)
        {
            var p = on(new(0, y));
            // The arrow just passed flares to .9 and sinks to .3 within .6 seconds; those still
            // ahead stay at .14.
            float alpha = number < lit ? .3f : number == lit ? .3f + .6f * MathF.Max(0, 1 - sinceLit / LightTime) : .14f;
            kept.Draw(c, SnakeArt.Arrows, p.X, p.Y, alpha);
        }
    }

    protected override void Paint(SKCanvas c)
    {
        float eye = Scene.Camera.Place.Y;
        bool Seen(float y) => MathF.Abs(y - eye) < 6.2f;
        SKPoint On(Vector2 p) => new(p.X * Unit, -p.Y * Unit);
        // 1 during the run; after the last bead is gone it falls to 0 in .22 seconds.
        float size = cleared < 0 ? 1 : MathF.Max(0, 1 - cleared / ClearTime);
        var kept = Session.Pictures;

        Floor(kept, c, eye, On);
        foreach (var post in Track.BM.Posts) if (Seen(post.Low)) Shown(kept, c, SnakeArt.Post((post.High - post.Low) * Unit), On(new(post.X, (post.Low + post.High) / 2)), size);
        foreach (var food in Track.Food.Items)
        {
            if (!Seen(food.At.Y)) continue;
            var p = On(food.At);
            Shown(kept, c, SnakeArt.Food, p, size);
            // The text does not shrink with its bead, so it goes as soon as the shrinking begins.
            if (size == 1) kept.Text(c, $"{food.foodAmount}", p.X, p.Y + 2, 62, SKColors.White, outline: Kit.Deep(Pal.Fern));
        }
        if (Seen(Track.Finish)) Ribbon(kept, c, On(new(0, Track.Finish)));
        foreach (var block in Track.BM.Blocks)
        {
            if (block.life <= 0 || !Seen(block.At.Y)) continue;
            var (p, hue) = (On(block.At), SnakeArt.HueOf(block.life));
            float give = block == bitten && sinceBite < PunchTime ? .94f + .06f * sinceBite / PunchTime : 1;
            c.Save();
            // A block is afraid when the snake could eat it and live: a 5 trembles before 6 beads
            // but not before 5, since it would take the last one.
            bool awake = IsAhead(block), afraid = awake && block.life < Track.SM.BodyParts.Count;
            c.Translate(p.X + (afraid ? Tremble * MathF.Sin(age * 55 + p.X) : 0), p.Y);
            c.Scale(size * give);
            kept.Draw(c, SnakeArt.Block(hue), 0, 0);
            if (awake) kept.Draw(c, SnakeArt.Eyes(afraid), 0, 0);
            kept.Text(c, $"{block.life}", 0, awake ? 8 : 2, block.life > 999 ? 52 : block.life > 99 ? 68 : 88, SKColors.White, outline: Kit.Deep(hue));
            c.Restore();
        }
        // Grows from .7 to 1.1 while it fades from 1 to .4. This age is the flash's own and hides
        // the field.
        foreach (var (at, hue, age) in flashes) Shown(kept, c, SnakeArt.Flash(hue), On(at), .7f + .4f * age / FlashTime, 1 - age / FlashTime * .6f);
        Snake(kept, c, On, Seen);
    }

    /// <summary>
    /// Midway between two lanes the head is .5625 from both centres, less than the .675 allowed, so
    /// blocks in both wake up.
    /// </summary>
    bool IsAhead(SnakeAutoDestroy block) => !Track.IsOver && !Track.IsFinished
        && MathF.Abs(block.At.X - Track.SM.Head.X) < SnakeTrack.Lane * .6f && block.At.Y - Track.SM.Height is > 0 and < Wakes;

    static void Shown(PictureCache kept, SKCanvas c, Picture picture, SKPoint at, float size, float alpha = 1)
    {
        if (size == 1) { kept.Draw(c, picture, at.X, at.Y, alpha); return; }
        c.Save();
        c.Translate(at.X, at.Y);
        c.Scale(size);
        kept.Draw(c, picture, 0, 0, alpha);
        c.Restore();
    }

    void Ribbon(PictureCache kept, SKCanvas c, SKPoint p)
    {
        float t = torn < 0 ? 0 : Eases.OutQuad(MathF.Min(1, torn / TearTime));
        foreach (int side in new[] { 1, -1 })
        {
            c.Save();
            c.Translate(p.X + side * 480 * t, p.Y - 60 * t);
            // Mirrors one half before the turn, so that both swing alike; at t = 1 they are fully
            // faded.
            c.Scale(side, 1);
            c.RotateDegrees(-50 * t);
            kept.Draw(c, SnakeArt.Ribbon, 0, 0, 1 - t);
            c.Restore();
        }
    }

    void Snake(PictureCache kept, SKCanvas c, Func<Vector2, SKPoint> on, Func<float, bool> seen)
    {
        var parts = Track.SM.BodyParts;
        if (parts.Count == 0) return;
        for (int i = parts.Count - 1; i > 0; i--) if (seen(parts[i].At.Y) && Stands(i)) { var p = on(parts[i].At); kept.Draw(c, SnakeArt.BeadShadow, p.X, p.Y); }
        // each lies on the one behind it
        for (int i = parts.Count - 1; i > 0; i--)
        {
            if (!seen(parts[i].At.Y) || !Stands(i)) continue;
            float swell = 1;
            // 1.2 at the bulge, 1.1 one bead off, 1 from two beads on; where waves meet the
            // largest counts, and they do not add up.
            foreach (float b in bulges) swell = MathF.Max(swell, 1.2f - .1f * MathF.Abs(b - i));
            Shown(kept, c, SnakeArt.Beads[parts[i].Light ? 1 : 0], on(parts[i].At), swell);
        }
        var head = on(parts[0].At);
        // the bead that was bitten off is still on its way into the mouth
        if (parts.Count > 1 && Vector2.Distance(parts[0].At, parts[1].At) is var gap && gap > SnakeMovement.minDistance * 1.05f)
        {
            // Keeps the usual distance to the bead behind, so it slips into the head as the gap
            // closes: with a gap of 1.08 it lies half way.
            var p = on(Vector2.Lerp(parts[1].At, parts[0].At, SnakeMovement.minDistance / gap));
            // Shades take turns, so the swallowed bead had the other shade than the one now behind
            // the head.
            kept.Draw(c, SnakeArt.Beads[parts[1].Light ? 0 : 1], p.X, p.Y);
        }
        // The .16 seconds outlast the pause between bites at a block in front, .1 at first and
        // then less, so the face keeps chewing through a row. With two beads or fewer it looks
        // worried instead.
        bool chews = sinceBite < .16f, last = parts.Count <= 2;
        float thrust = sinceBite < PunchTime ? Thrust * (1 - sinceBite / PunchTime) : 0;
        c.Save();
        c.Translate(head.X, head.Y - thrust);
        c.RotateDegrees(lean);
        var look = last ? SnakeLook.Worried : chews ? SnakeLook.Chewing : SnakeLook.Happy;
        kept.Draw(c, SnakeArt.Heads[(int)look], 0, 0);
        if (look != SnakeLook.Chewing) kept.Draw(c, SnakeArt.Pupils, gaze.X * 13, -gaze.Y * 7);
        c.Restore();
        // Half a sine wave: 1.25 at .125 seconds and back to 1 at .25, so the count ends its hop
        // without a jump.
        float hop = sinceFood < .25f ? 1 + .25f * MathF.Sin(MathF.PI * sinceFood / .25f) : 1;
        c.Save();
        // at the edge of the track it stays in sight
        float aside = SnakeTrack.HalfWidth * Unit - Kit.TextWidth($"{parts.Count}", CountSize) / 2 - CountRim;
        c.Translate(Math.Clamp(head.X, -aside, aside), head.Y - rise);
        c.Scale(hop);
        kept.Text(c, $"{parts.Count}", 0, 0, CountSize, last ? Pal.Cherry.Light : SKColors.White, outline: Pal.Ink.Lip);
        c.Restore();

        // new beads wait in the last one until there is room for them
        bool Stands(int i) => i == 1 || i == parts.Count - 1 || parts[i].At != parts[i + 1].At;
    }
}

namespace Tessarine.Games.Emoji.Draw;

/// <summary>
/// A pen that knows the way: while the finger is down it goes on along the outline and leaves its line behind; lifted, it waits
/// where it is. What it draws is a riddle: only the next dots are seen, and at the end of the way the answer floods the line with colour.
/// </summary>
public sealed class Pen : Component
{
    /// <summary>Stage units a second; quicker on long ways, so that no picture takes much longer than another.</summary>
    const float Slowest = 560, Longest = 5.5f;
    /// <summary>Stage units between two points of the line.</summary>
    const float minDistance = 10.8f;
    const float FloodTime = .7f, FloodReach = 1000, Width = 26;
    /// <summary>So far ahead the way is seen, as dots so far apart.</summary>
    const float Ahead = 150, Dots = 30;
    /// <summary>Held from below, as a hand would; near the edges it leans inwards, so that it stays on the paper.</summary>
    const float Lean = 38;
    /// <summary>Where it lies while nothing is drawn: beside the large button.</summary>
    static readonly Vector2 rest = new(352, 652);
    const float RestTurn = -26, RestSize = .7f, WalkTime = .35f;

    const float Reminds = 1;

    IReadOnlyList<Vector2> way = [];
    readonly List<Vector2> points = [];
    float at;
    /// <summary>Seconds since it was last drawing.</summary>
    float lifted;
    bool wasDown;
    string picture = "";
    int number;
    Vector2 previousPosition;
    SceneObject? guide, shown;
    float reach;
    AudioSource scratch = null!;

    public Stroke Line { get; private set; } = null!;
    public bool isDrawable { get; private set; }
    public bool IsDrawing => wasDown;
    public required SceneObject PenToolTip { get; set; }
    public required SceneObject HoldToDrawObj { get; set; }
    /// <summary>Runs when the picture stands there in colour.</summary>
    public Action Finished { get; set; } = () => { };

    protected override void OnCreated()
    {
        scratch = Object.Add<AudioSource>(a => (a.Clip, a.Loop, a.Volume) = (DrawSounds.Scratch, true, .8f));
        Line = Object.Add("line", o => o.Order = 5).Line(points, Width);
        PenToolTip.MoveTo(Object);
    }

    /// <summary>Puts the pen at the beginning of a picture.</summary>
    internal void Begin(int next)
    {
        number = next;
        var (name, hue, _) = DrawPictures.All[number];
        (picture, way, at) = (name, DrawPictures.Way(name), 0);
        points.Clear();
        points.Add(previousPosition = way[0]);
        guide?.Destroy();
        shown?.Destroy();
        shown = Object.Add("picture", o => o.Order = 3);
        var look = DrawPictures.Look(picture, DrawPictures.Half);
        Session.Pictures.Prepare(look);
        reach = 0;
        shown.Paint(c => Paint(c, look));
        guide = Object.Add("guide", o => o.Order = 1);
        guide.Paint(PaintAhead);
        // the last one may still be fading
        Line.Object.KillTweens();
        Line.Object.Alpha = 1;
        Line.Coats = [new(Kit.Deep(hue), 1.3f) { Down = .14f }, new(hue.Lip) { Down = .2f }, new(hue.Body), new(SKColors.White.A(.5f), .18f) { Down = -.22f }];
        isDrawable = true;
        Walk(way[0], LeanAt(way[0]), 1);
    }

    static float LeanAt(Vector2 tip) => Lean * tip.X / DrawPictures.Half;

    /// <summary>Without drawing.</summary>
    void Walk(Vector2 to, float turn, float size)
    {
        PenToolTip.MoveTo(to, WalkTime).Eased(Eases.InOutQuad);
        PenToolTip.TurnTo(turn, WalkTime);
        PenToolTip.ScaleTo(size, WalkTime);
    }

    internal void LieDown() => Walk(rest, RestTurn, RestSize);

    void PaintAhead(SKCanvas c)
    {
        for (float place = (MathF.Floor(at / Dots) + 1) * Dots; place < at + Ahead && place < way.Count * DrawPictures.Apart; place += Dots)
        {
            var p = way[(int)(place / DrawPictures.Apart)];
            using var dot = Kit.Circle(p.X, p.Y, 10);
            Kit.Fill(c, dot, Pal.Blueberry.Lip.A(.75f * (1 - (place - at) / Ahead)));
        }
    }

    /// <summary>The finished picture is somebody else's from now on.</summary>
    internal SceneObject? Release()
    {
        if (shown == null || reach < FloodReach) return null;
        var drawn = Object.Add("drawn", o => { (o.Order, o.Turn) = (3, shown.Turn); o.Show(DrawPictures.Look(picture, DrawPictures.Half)); });
        shown.Destroy();
        shown = null;
        return drawn;
    }

    void Paint(SKCanvas c, Picture look)
    {
        if (reach >= FloodReach) { Session.Pictures.Draw(c, look, 0, 0); return; }
        if (reach == 0) return;
        // colour runs out of the end of the line
        c.Save();
        using var part = Kit.Circle(way[^1].X, way[^1].Y, reach);
        c.ClipPath(part, SKClipOperation.Intersect, true);
        Session.Pictures.Draw(c, look, 0, 0);
        c.Restore();
    }

    protected override void OnStep()
    {
        bool down = isDrawable && Input.Pointer.Held;
        if (down != wasDown) { wasDown = down; if (down) PenDown(); else scratch.Stop(.08f); }
        if (!down) { Remind(); return; }
        float whole = (way.Count - 1) * DrawPictures.Apart;
        int part = Part();
        at = MathF.Min(whole, at + MathF.Max(Slowest, whole / Longest) * Time.Delta);
        if (Part() is var now && now > part && now <= DrawSounds.Parts) Session.Play(DrawSounds.Way(now - 1));
        float place = at / DrawPictures.Apart;
        int i = Math.Min((int)place, way.Count - 2);
        var tip = PenToolTip.Position = Vector2.Lerp(way[i], way[i + 1], place - i);
        PenToolTip.Turn = LeanAt(tip);
        if (Vector2.Distance(tip, previousPosition) > minDistance) points.Add(previousPosition = tip);
        if (at >= whole) Finish();

        int Part() => (int)(at / whole * (DrawSounds.Parts + 1));
    }

    /// <summary>Who only tapped, or lifted the pen half-way, is told once more how to go on.</summary>
    void Remind()
    {
        lifted += Time.Delta;
        if (!isDrawable || lifted < Reminds || HoldToDrawObj.ActiveSelf) return;
        HoldToDrawObj.SetActive(true);
        HoldToDrawObj.Alpha = 0;
        HoldToDrawObj.FadeTo(1, .2f);
    }

    void PenDown()
    {
        lifted = 0;
        HoldToDrawObj.SetActive(false);
        PenToolTip.KillTweens();
        PenToolTip.Scale = Vector2.One;
        PenToolTip.Squash(.08f, .16f);
        scratch.Play();
    }

    void Finish()
    {
        isDrawable = false;
        scratch.Stop(.08f);
        points.Add(way[^1]);
        Session.Play(DrawSounds.Flood);
        LieDown();
        var picture = shown!;
        picture.Change(FloodTime, t => reach = t * FloodReach).Eased(Eases.InQuad).Then(() =>
        {
            guide?.Destroy();
            guide = null;
            Line.Object.FadeTo(0, .25f);
            picture.Cheer(default, Pal.Honey, 16);
            Session.Play(DrawSounds.Alive);
            Hop(picture);
            picture.Add<Touch>(t => t.Area = Kit.Box(0, 0, 1.7f * DrawPictures.Half, 1.7f * DrawPictures.Half)).Pressed += _ => Meadow.Sing(picture, number);
            Finished();
        });
    }

    /// <summary>It has come alive.</summary>
    static void Hop(SceneObject o)
    {
        o.MoveYTo(-46, .18f).Eased(Eases.OutQuad).Then(() => o.MoveYTo(0, .16f).Eased(Eases.InQuad).Then(() =>
        {
            o.Squash(.06f, .3f);
            o.TurnTo(3, .9f).Eased(Eases.InOutSine).Loop();
        }));
    }
}

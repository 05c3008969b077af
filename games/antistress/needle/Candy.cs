using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Needle;

/// <summary>The candy in play: six pieces round a shape. Traced pieces snap off; a needle astray cracks the shape.</summary>
public sealed class Candy : Component
{
    public const int Kinds = 6;
    public static readonly SKColor Dark = Pal.Mix(NeedleArt.NeedleCandy.Body, NeedleArt.NeedleCandy.Lip, .8f);
    /// <summary>So many patches inside the shape crack it.</summary>
    const int Cracking = 5;
    const float Lip = 46;
    static readonly Lazy<CandyShape>[] shapes = [.. Enumerable.Range(0, Kinds + NeedleArt.Secrets.Length).Select(i => new Lazy<CandyShape>(() => new(i)))];

    readonly HashSet<int> outer = [], inner = [];
    readonly List<SceneObject?> pieces = [];
    SceneObject shape = null!;
    Spot last = new(-1, -1, false);

    /// <summary>The shape in it: see <see cref="NeedleArt.NeedleShape"/>.</summary>
    public int Kind { get; set; }
    public required MurrowelGameController Controller { get; set; }
    public CandyShape Shape => shapes[Kind].Value;
    /// <summary>Pieces broken off, of all that there are.</summary>
    public int currentBreakcount { get; private set; }
    public int totalBreakCount => Shape.Pieces;
    public bool innerBreak { get; private set; }
    /// <summary>Where the needle waits, in the units of the stage.</summary>
    public Vector2 startPoint => Object.Position + Shape.Outline[0];
    public SceneObject candy_transform => shape;

    protected override void OnCreated()
    {
        for (int i = 0; i < Shape.Pieces; i++)
        {
            int piece = i;
            // all lips lie beneath all faces, so that no seam shows
            pieces.Add(Object.Add($"piece {i}", o => { o.Show(Look(piece, lip: true)); o.Show(Look(piece, lip: false), 100); }));
        }
        shape = Object.Add("shape", o => { o.Show(Look(-1, lip: true)); o.Show(Look(-1, lip: false), 100); });
    }

    /// <summary>While the last one is cheered.</summary>
    public static void Prepare(PictureCache pictures, int kind)
    {
        for (int i = -1; i < shapes[kind].Value.Pieces; i++) foreach (bool lip in new[] { true, false }) pictures.Prepare(Look(kind, i, lip));
    }

    Picture Look(int piece, bool lip) => Look(Kind, piece, lip);

    /// <summary>No larger than the piece itself: a dozen pictures of the whole disc would be dear to show.</summary>
    static Picture Look(int kind, int piece, bool lip) => new($"candy {kind} {piece} {lip}", shapes[kind].Value.Area(piece), c =>
    {
        var shape = shapes[kind].Value;
        using var part = piece < 0 ? new SKPath(shape.Path) : shape.Piece(piece);
        if (lip) { NeedleArt.NeedleBake(c, part, 0, 0, CandyShape.Radius, Lip, piece + 3); return; }
        c.ClipPath(part, SKClipOperation.Intersect, true);
        using (var disc = Circle(0, 0, CandyShape.Radius)) NeedleArt.NeedleBake(c, disc, 0, 0, CandyShape.Radius, Lip, 3);
        NeedleArt.NeedleGloss(c, 0, 0, CandyShape.Radius, 166, 32);
        NeedleArt.NeedleGloss(c, 0, 0, CandyShape.Radius, -22, 22);
        foreach (float crack in shape.Cracks)
        {
            using var line = NeedleArt.NeedleCrack(0, 0, CandyShape.Radius, crack);
            using var thin = Tube(line, 10);
            if (piece >= 0) Well(c, thin, Dark, 4);
        }
        using (var groove = Tube(shape.Path, 34)) Well(c, groove, Dark, 10);
        if (piece < 0) Asleep(c);
    })
    { Margin = lip ? Lip * 2.6f : 4 };

    /// <summary>One that flies: half as dear to turn as lip and face apart.</summary>
    Picture Loose(int piece)
    {
        Picture lip = Look(piece, lip: true), face = Look(piece, lip: false);
        return new($"candy {Kind} {piece} loose", lip.Bounds, c => { lip.Paint(c); face.Paint(c); }) { Margin = lip.Margin };
    }

    static void Asleep(SKCanvas c)
    {
        foreach (string d in new[] { "M-110 0 Q-74 40 -38 0", "M38 0 Q74 40 110 0", "M-30 58 Q-15 80 0 58 Q15 80 30 58" })
        {
            using var line = Svg(d);
            using var thick = Tube(line, 15);
            Well(c, thick, Dark, 5);
        }
    }

    // ------------------------------------------------------------------ the needle's way

    public bool Holds(Vector2 stage) => Vector2.Distance(stage, Object.Position) < CandyShape.Radius;

    /// <summary>The needle has come to a place of the stage. A part counts when it is left, once.</summary>
    public Spot Trace(Vector2 stage)
    {
        var now = Shape.At(stage - Object.Position);
        if (now.Outer != last.Outer || now.Inner != last.Inner) Leave();
        last = now;
        return now;
    }

    /// <summary>Lifting the needle leaves the part beneath it, too.</summary>
    public void Leave()
    {
        var (was, done) = (last, innerBreak || currentBreakcount == totalBreakCount);
        last = new(-1, -1, false);
        if (done) return;
        if (was.Inner >= 0 && inner.Add(was.Inner)) Astray();
        if (was.Outer < 0 || !outer.Add(was.Outer)) return;
        int piece = Shape.PieceOf[was.Outer];
        if (pieces[piece] != null && Enumerable.Range(0, Shape.Parts).All(i => Shape.PieceOf[i] != piece || outer.Contains(i))) Snap(piece);
        if (currentBreakcount == totalBreakCount) Controller.Completed();
    }

    /// <summary>Places of the stage along the outline that the needle has still to pass, from its start on.</summary>
    public IEnumerable<Vector2> Untraced(int apart)
    {
        for (int i = 0; i < Shape.Outline.Count; i += apart)
            if (!outer.Contains(Shape.PartOf(i))) yield return Object.Position + Shape.Outline[i];
    }

    void Snap(int piece)
    {
        var o = pieces[piece]!;
        pieces[piece] = null;
        currentBreakcount++;
        Controller.Broke(currentBreakcount);
        Peek(currentBreakcount == 1 ? Mood.Wow : Mood.Happy);
        float to = piece + 1 < Shape.Pieces ? Shape.Cracks[piece + 1] : Shape.Cracks[0] + 360, middle = (Shape.Cracks[piece] + to) / 2 * MathF.PI / 180;
        Vector2 way = new(MathF.Cos(middle), MathF.Sin(middle));
        Object.Burst(way * 300, Pal.Honey, 12, 620, 22, 500);
        o.Order = 400;
        o.MoveBy(new(way.X * 50, MathF.Sign(way.Y == 0 ? 1 : way.Y) * 170), .4f).Eased(Eases.OutSine);
        o.TurnTo(14 * MathF.Sign(way.X * way.Y + .01f), .4f);
        // it shrinks towards its own middle
        var area = Shape.Area(piece);
        Vector2 heart = new(area.MidX, area.MidY), rest = default;
        o.Change(.7f, t =>
        {
            if (rest == default) rest = o.Position;
            (o.Scale, o.Position) = (new(1 - t), rest + heart * t);
        }).After(.9f).Eased(Eases.InQuad).Then(o.Destroy);
    }

    /// <summary>Hairlines grow from the needle, one more each time, so the last one is no surprise.</summary>
    void Astray()
    {
        int count = inner.Count;
        if (count == 1) for (int i = 0; i < pieces.Count; i++) if (pieces[i] != null) Session.Pictures.Prepare(Loose(i));
        var at = Controller.needle_transform.Object.Position - Object.Position;
        shape.Add("hairline", at.X, at.Y, o =>
        {
            o.Order = 150;
            // painted in its direction: five large turned pictures would be dear to show
            int turn = Session.Looks.Next(24) * 15;
            o.Show(new($"hairline {count} {turn}", Box(0, 0, 320, 320), c =>
            {
                for (int i = 0; i < count + 1; i++)
                {
                    using var line = NeedleArt.NeedleCrack(0, 0, 60 + 18 * count, turn + i * 360f / (count + 1));
                    Line(c, line, Dark, 6);
                }
            }));
        });
        Peek(count < Cracking ? Mood.Worried : Mood.Wow);
        if (count < Cracking) { Controller.Warned(count); return; }
        innerBreak = true;
        currentBreakcount++;
        Controller.Cracked();
        shape.Order = 400;
        shape.Shatter();
        shape.Change(.4f, t => shape.Scale = new(1 - t)).After(.3f).Eased(Eases.InBack);
        for (int i = 0; i < pieces.Count; i++)
        {
            if (pieces[i] is not { } p) continue;
            var (lip, face) = (p.All<Sprite>().First(), p.All<Sprite>().Last());
            (lip.Picture, face.Picture) = (Loose(i), null);
            // a lip lies over what is above it, never over a face below
            p.Order = (int)Shape.Area(i).MidY / 10;
            p.FlyOff(new(Session.Looks.Next(-300, 300), -200), Session.Looks.Next(-90, 90), 1);
        }
    }

    // ------------------------------------------------------------------ its face

    const float Peeks = .9f;
    SceneObject? face;

    /// <summary>It opens its eyes for a moment: somebody is at work out there.</summary>
    void Peek(Mood mood)
    {
        Show(new($"candy peeks {mood}", Box(0, 0, 400, 300), c =>
        {
            using var patch = Oval(0, 30, 150, 84);
            Fill(c, patch, Pal.Mix(NeedleArt.NeedleCandy.Light, NeedleArt.NeedleCandy.Body, .38f), 18);
            Face(c, 0, 20, 118, mood);
        }));
        CancelCalls(Sleep);
        Call(Sleep, Peeks);
    }

    void Sleep() { face.OrGone()?.Destroy(); }

    void Show(Picture look)
    {
        Sleep();
        face = shape.Add("face", o => { o.Order = 200; o.Show(look); });
    }

    /// <summary>A panel has taken the needle away: what it lay on just then doesn't count.</summary>
    public void Forget() => last = new(-1, -1, false);

    /// <summary>The freed shape is iced, and wakes up for good.</summary>
    internal void Wake(Hue icing, Trim trim, bool golden)
    {
        CancelCalls(Sleep);
        Show(NeedleArt.Iced(Kind, CandyShape.Size, icing, trim, Mood.Joy, golden));
        face!.Punch(.08f, .3f);
    }
}

namespace Tessarine.Engine;

/// <summary>
/// Keeps each picture as pixels at the sizes in which it is shown. A piece that grows for a moment uses the pixels it has;
/// one that rests at another size gets its own. Each game has its own keys. Its pictures go when the player has left it, and
/// any picture does when nobody has seen it for a minute.
/// </summary>
public sealed class PictureCache : IDisposable
{
    const long Most = 320L << 20;
    const int MostTexts = 500;
    /// <summary>Frames at the same size after which a picture is painted for it.</summary>
    const int Rest = 12;
    /// <summary>So many of them are painted in one frame: after a change of the window's size all are due at once.</summary>
    const int Sharpened = 3;
    /// <summary>Pixels from which on a picture may take longer than a frame: a piece in the hand, a room.</summary>
    const float Large = 60_000;
    /// <summary>Frames after which a size that nobody shows any more may go, and after which a picture goes that nobody sees.</summary>
    const int Forgotten = 600, Unseen = 3600;
    /// <summary>Pixels may be stretched so far while a piece moves.</summary>
    const float Blurry = 1.5f;
    const float SameSize = 1e-3f;
    /// <summary>So many stages a picture may cover at most: what is shown larger flies by, and its pixels are stretched.</summary>
    const float Largest = 2.5f;
    /// <summary>Pictures painted on other threads while the game goes on.</summary>
    static readonly int MostAside = Math.Clamp(Environment.ProcessorCount / 2, 1, 4);
    /// <summary>Pictures that wait, ready, for things outside the window.</summary>
    const int MostForeseen = 60;

    readonly Dictionary<string, GamePictures> games = new() { [""] = new() };
    readonly Dictionary<(string, float, SKColor, float, SKColor?), Picture> texts = [];
    readonly SKPaint paint = new();
    GamePictures here;
    string game = "";
    /// <summary>Only while a frame is looked at for what it needs.</summary>
    Dictionary<string, (Picture Picture, float Scale)>? needed;
    readonly Dictionary<string, (Picture Picture, float Scale)> news = [];
    /// <summary>They go with the next frame: this one may still show them.</summary>
    readonly List<Pixels> gone = [];
    float usual = 1;
    long bytes, shown;
    int sharpened;

    public PictureCache() => here = games[""];

    /// <summary>The running game. Those of the hub, whose name is empty, stay for the player's return.</summary>
    public string Game
    {
        get => game;
        set
        {
            if (game == value) return;
            game = value;
            foreach (var (name, left) in games) if (name != "" && name != value) { Drop(left); games.Remove(name); }
            if (!games.TryGetValue(value, out here!)) games[value] = here = new();
        }
    }

    /// <summary>Set by tests: a key that is painted in two ways is an error.</summary>
    public bool Strict { get => twins != null; set => twins = value ? twins ?? new() : null; }
    TwinPictures? twins;

    /// <summary>Takes turned pictures over while a frame is taken down; nothing for those that it leaves to the canvas.</summary>
    internal Func<SKCanvas, Print, TurnedPrint?>? Turned { get; set; }

    /// <summary>True when a graphics card draws.</summary>
    public bool HasCard { get; set; }

    /// <summary>
    /// Pixels a stage unit takes at the usual size; nothing is kept smaller than that while it grows into place.
    /// Set it at the start of every frame: by this the cache also counts how long a size has rested.
    /// </summary>
    public float Usual
    {
        get => usual;
        set
        {
            (usual, sharpened) = (value, 0);
            foreach (var old in gone) old.Dispose();
            gone.Clear();
            if (++here.Frame % 60 == 0) Forget(here);
            // a game's first frame has all threads to itself
            if (here.Frame > 1) BeginWaiting();
        }
    }

    /// <summary>How many pictures have been painted so far.</summary>
    public int Painted { get; private set; }
    /// <summary>Memory that the pixels take.</summary>
    public long Bytes => bytes;

    /// <summary>Draws only what lies within a shape, quicker than a clip does: for large pieces that turn.</summary>
    public void DrawWithin(SKCanvas c, SKPath shape, Picture p, float alpha = 1)
    {
        float scale = ScaleOf(c.TotalMatrix);
        if (scale < 1e-4f || alpha <= 0 || Get(p, scale, c, 0, 0) is not { } pixels) return;
        var rest = pixels.Rest;
        using var shader = pixels.Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Print.Smooth, new(1 / pixels.Scale, 0, rest.Left, 0, 1 / pixels.Scale, rest.Top, 0, 0, 1));
        (paint.Color, paint.ColorFilter, paint.Shader, paint.IsAntialias) = (SKColors.White.A(alpha), null, shader, true);
        c.DrawPath(shape, paint);
        (paint.Shader, paint.IsAntialias) = (null, false);
    }

    internal static float ScaleOf(in SKMatrix m) => MathF.Sqrt(MathF.Abs(m.ScaleX * m.ScaleY - m.SkewX * m.SkewY));

    public void Draw(SKCanvas c, Picture p, float x, float y, float alpha = 1, SKColorFilter? tint = null)
    {
        var m = c.TotalMatrix;
        float scale = ScaleOf(m);
        if (scale < 1e-4f || alpha <= 0) return;
        if (Get(p, scale, c, x, y) is not { } pixels) return;
        var place = m.PreConcat(SKMatrix.CreateTranslation(x, y));
        Note(pixels.Number, place, alpha, tint);
        var print = new Print(pixels, place, alpha, tint);
        if (Turned?.Invoke(c, print) is { } turned) turned.Draw(c, paint);
        else print.Draw(c, paint, HasCard);
    }

    // ------------------------------------------------------------------ what has changed

    /// <summary>A number for all that has been drawn since <see cref="BeginLook"/>: which pictures, where and how.</summary>
    internal ulong Look { get; private set; }
    internal void BeginLook() => Look = 1;

    internal void Note(ulong what, in SKMatrix place, float alpha, SKColorFilter? tint = null) =>
        Look = Likeness.Mix(Likeness.Mix(Likeness.Mix(Likeness.Mix(Look, what), place), alpha), tint == null ? 0 : (ulong)tint.Handle);

    /// <summary>Notes a picture without drawing it, and tells how it lies in the window; nothing when it isn't seen.</summary>
    internal Print? Note(Picture p, SKMatrix place, float alpha, SKColorFilter? tint, SKRectI within)
    {
        float scale = ScaleOf(place);
        if (scale < 1e-4f || alpha <= 0) return null;
        bool isSeen = place.MapRect(p.Whole).IntersectsWith(within);
        if (!isSeen && !here.Kept.ContainsKey(p.Key))
        {
            Foresee(p, scale);
            return null;
        }
        if (Pixels(p, scale) is not { } pixels || !isSeen) return null;
        Note(pixels.Number, place, alpha, tint);
        return new(pixels, place, alpha, tint);
    }

    /// <summary>It may come into view soon: further down in a list.</summary>
    void Foresee(Picture p, float scale) { if (here.Frame > 0 && here.Coming.Count < MostForeseen) IsReady(p, scale); }

    // ------------------------------------------------------------------ painting ahead

    /// <summary>
    /// Has a large picture painted on another thread, so that its first showing holds up no frame: while a loading screen
    /// stands, or before a board comes in. Its painting may use nothing that changes meanwhile.
    /// </summary>
    /// <param name="size">How large it will be shown, 1 being its own size on the stage.</param>
    public void Prepare(Picture p, float size = 1)
    {
        if (here.Kept.ContainsKey(p.Key) || here.Coming.ContainsKey(p.Key)) return;
        here.Waiting.TryAdd(p.Key, (p, usual * size));
        // where nothing is ever drawn, nothing need be ready
        if (here.Frame > 0) BeginWaiting();
    }

    /// <summary>
    /// The same for all pictures at and below an object that isn't seen yet: they are painted at once, side by side. True when
    /// all of them are there.
    /// </summary>
    public bool Prepare(SceneObject unseen)
    {
        // where nothing is ever drawn, nothing need be ready
        if (here.Frame == 0) return true;
        bool ready = true;
        foreach (var drawer in unseen.All<Drawer>())
        {
            if (!drawer.On || drawer.Recorded is not { } p || IsReady(p)) continue;
            ready = false;
            Begin(p, usual);
        }
        return ready;
    }

    bool CanBegin => here.Coming.Values.Count(static t => !t.IsCompleted) < MostAside;

    void BeginWaiting()
    {
        while (here.Waiting.Count > 0 && CanBegin) { var (p, scale) = here.Waiting.GetAt(0).Value; Begin(p, scale); }
    }

    void Begin(Picture p, float scale)
    {
        here.Waiting.Remove(p.Key);
        if (!here.Kept.ContainsKey(p.Key) && !here.Coming.ContainsKey(p.Key)) here.Coming[p.Key] = Task.Run(() => p.Pixelate(scale));
    }

    /// <summary>Whether it can be shown at once. If not, and a scale is given, it is painted on another thread, few at a time.</summary>
    public bool IsReady(Picture p, float? scale = null)
    {
        if (needed != null || here.Kept.ContainsKey(p.Key)) return true;
        if (here.Coming.TryGetValue(p.Key, out var task)) return task.IsCompleted;
        if (scale is not { } s) return false;
        float size = MathF.Max(Within(p, s), usual);
        if (CanBegin) Begin(p, size);
        // a hundred others may wait, which nobody sees yet
        else if (here.Waiting.Remove(p.Key)) here.Waiting.Insert(0, p.Key, (p, size));
        return false;
    }

    /// <summary>
    /// Looks at a frame before it is drawn: all its new pictures are painted side by side. <paramref name="show"/> draws it
    /// on a canvas that shows nothing.
    /// </summary>
    internal void PrepareFrame(float width, float height, Action<SKCanvas> show)
    {
        using var nowhere = new SKNoDrawCanvas((int)width, (int)height);
        needed = [];
        try
        {
            show(nowhere);
            // the largest first, so that none is still being painted when all others are done
            foreach (var (p, scale) in needed.Values.OrderByDescending(n => n.Picture.Whole.Width * n.Picture.Whole.Height)) Begin(p, scale);
        }
        finally { needed = null; }
    }

    /// <summary>
    /// What a running scene shows for the first time in this frame. A panel brings a dozen new pictures at once: they are
    /// painted side by side.
    /// </summary>
    internal void Meet(Picture p, SKMatrix place, float width, float height)
    {
        if (needed != null || here.Kept.ContainsKey(p.Key) || here.Coming.ContainsKey(p.Key)) return;
        var at = place.MapRect(p.Whole);
        if (at.Right <= 0 || at.Bottom <= 0 || at.Left >= width || at.Top >= height) return;
        float scale = ScaleOf(place);
        if (scale >= 1e-4f) news.TryAdd(p.Key, (p, MathF.Max(Within(p, scale), usual)));
    }

    /// <summary>Begins with what has been met, while the frame draws what lies beneath. A single picture needs no help.</summary>
    internal void BeginMet()
    {
        if (news.Count > 1) foreach (var (p, scale) in news.Values) Begin(p, scale);
        news.Clear();
    }

    /// <summary>The picture of a text, made once for each wording and look.</summary>
    internal Picture TextPicture(string text, float size, SKColor colour, float align, SKColor? outline)
    {
        var look = (text, size, colour, align, outline);
        if (texts.TryGetValue(look, out var picture)) return picture;
        if (texts.Count >= MostTexts) texts.Clear();
        return texts[look] = TextPictures.Picture(text, size, colour, align, outline);
    }

    // ------------------------------------------------------------------ what is kept

    /// <summary>Null for a picture that has never been seen and isn't now either.</summary>
    Pixels? Get(Picture p, float scale, SKCanvas c, float x, float y)
    {
        if (!here.Kept.ContainsKey(p.Key))
        {
            var whole = p.Whole;
            whole.Offset(x, y);
            if (c.QuickReject(whole))
            {
                Foresee(p, scale);
                return null;
            }
        }
        return Pixels(p, scale);
    }

    /// <summary>Null while a frame is only looked at for what it needs.</summary>
    internal Pixels? Pixels(Picture p, float scale)
    {
        twins?.Meet(game, p);
        scale = Within(p, scale);
        if (!here.Kept.TryGetValue(p.Key, out var kept))
        {
            float first = MathF.Max(scale, usual);
            if (needed == null) return Keep(p, new(), here.Coming.Remove(p.Key, out var task) ? Awaited(task) ?? p.Pixelate(first) : p.Pixelate(first));
            needed.TryAdd(p.Key, (p, first));
            return null;
        }
        if (needed != null) return null;
        var best = kept.Nearest(scale);
        (best.Shown, best.Seen) = (++shown, here.Frame);
        if (Same(scale, best.Scale)) best.Fitted = here.Frame;
        else
        {
            bool rests = kept.Rested(scale, here.Frame) >= Rest, blurry = scale >= best.Scale * Blurry;
            if ((blurry || rests && sharpened++ < Sharpened) && Sharper(p, scale, best.Scale) is { } sharp) return Keep(p, kept, sharp);
        }
        return best;
    }

    /// <summary>The picture at another size than it has. A large one is painted on another thread: null until it is ready.</summary>
    Pixels? Sharper(Picture p, float scale, float now)
    {
        if (here.Coming.TryGetValue(p.Key, out var task))
        {
            if (!task.IsCompleted) return null;
            here.Coming.Remove(p.Key);
            if (Awaited(task) is not { } made) return p.Pixelate(scale);
            // what has gone on growing meanwhile still looks better with it
            if (Same(scale, made.Scale) || made.Scale > now && made.Scale < scale) return made;
            made.Dispose();
        }
        var whole = p.Whole;
        if (whole.Width * whole.Height * scale * scale < Large) return p.Pixelate(scale);
        if (CanBegin) here.Coming[p.Key] = Task.Run(() => p.Pixelate(scale));
        return null;
    }

    float Within(Picture p, float scale)
    {
        var whole = p.Whole;
        return MathF.Min(scale, usual * MathF.Max(1, MathF.Sqrt(Largest * Camera.StageWidth * Camera.StageHeight / (whole.Width * whole.Height))));
    }

    /// <summary>Null when it failed: what needs its own thread is painted on that.</summary>
    static Pixels? Awaited(Task<Pixels> task)
    {
        try { return task.GetAwaiter().GetResult(); }
        catch (Exception) { return null; }
    }

    Pixels Keep(Picture p, KeptPicture kept, Pixels made)
    {
        (made.Shown, made.Seen, made.Fitted, made.Usual) = (++shown, here.Frame, here.Frame, usual);
        kept.Sizes.RemoveAll(s => (s.Usual != usual || here.Frame - s.Fitted > Forgotten) && Release(s));
        here.Kept[p.Key] = kept;
        here.Waiting.Remove(p.Key);
        kept.Sizes.Add(made);
        bytes += made.Bytes;
        Painted++;
        if (bytes > Most) Trim();
        return made;
    }

    /// <summary>For a picture that will never be shown again, such as a drawn line that is gone.</summary>
    public void Return(Picture p)
    {
        if (here.Kept.Remove(p.Key, out var kept)) foreach (var s in kept.Sizes) Release(s);
        if (here.Coming.Remove(p.Key, out var task)) Release(task);
        here.Waiting.Remove(p.Key);
    }

    void Forget(GamePictures of)
    {
        foreach (var (key, kept) in of.Kept)
            if (kept.Sizes.RemoveAll(s => of.Frame - s.Seen > Unseen && Release(s)) > 0 && kept.Sizes.Count == 0) of.Kept.Remove(key);
    }

    /// <summary>Lets the longest unused quarter go.</summary>
    void Trim()
    {
        var all = games.Values.SelectMany(g => g.Kept.Select(k => (Game: g, k.Key, k.Value.Sizes))).SelectMany(k => k.Sizes.Select(s => (k.Game, k.Key, k.Sizes, Old: s)));
        foreach (var (of, key, sizes, old) in all.OrderBy(k => k.Old.Shown).ToArray())
        {
            if (bytes < Most * 3 / 4 || old.Shown == shown) break;
            Release(old);
            sizes.Remove(old);
            if (sizes.Count == 0) of.Kept.Remove(key);
        }
    }

    bool Release(Pixels old)
    {
        bytes -= old.Bytes;
        gone.Add(old);
        return true;
    }

    static void Release(Task<Pixels> task) => task.ContinueWith(t => t.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);

    void Drop(GamePictures all)
    {
        foreach (var kept in all.Kept.Values) foreach (var s in kept.Sizes) Release(s);
        foreach (var task in all.Coming.Values) Release(task);
        all.Kept.Clear();
        all.Coming.Clear();
        all.Waiting.Clear();
    }

    public void Clear()
    {
        foreach (var all in games.Values) Drop(all);
        foreach (var old in gone) old.Dispose();
        gone.Clear();
        texts.Clear();
    }

    internal static bool Same(float a, float b) => MathF.Abs(a - b) < b * SameSize;

    public void Dispose()
    {
        Clear();
        paint.Dispose();
    }
}

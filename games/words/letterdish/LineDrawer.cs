using Tessarine.Games.Template;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>
/// The player's stroke over the dish. A letter counts where the stroke begins, ends or rests on it, turns on it, or passes near
/// its middle: one that is only grazed isn't meant. Letters can be typed, too.
/// </summary>
public sealed class LineDrawer : Component
{
    /// <summary>How near its middle a letter is passed; degrees of a turn; the way back along which a direction is measured.</summary>
    const float Near = 48, TurnAngle = 50, Back = 34;
    /// <summary>Steps without motion after which a finger rests.</summary>
    const int Rest = 6;
    const float Wide = 46;

    readonly List<int> currentIndexes = [];
    readonly List<Vector2> trail = [];
    Pan pan = null!;
    TextPreview textPreview = null!;
    DialogController dialogs = null!;
    Stroke line = null!;
    Vector2 came, mousePoint;
    int under = -1, still;

    public bool isDragging { get; private set; }
    public IReadOnlyList<int> Chosen => currentIndexes;
    float RADIUS => Sweet.Radius * pan.SweetSize;

    protected override void OnStart()
    {
        (pan, textPreview, dialogs) = (Scene.Find<Pan>()!, Scene.Find<TextPreview>()!, DialogController.instance);
        line = Object.Add("band", o => o.Order = 1).Line([], Wide, Band);
        line.Round = 4;
    }

    static readonly Coat[] Band =
    [
        new(Pal.Ink.Shadow.A(.22f), 1.04f) { Down = .36f }, new(Pal.Guava.Lip) { Down = .22f }, new(Pal.Guava.Lip) { Down = .11f },
        new(Pal.Guava.Body), new(Pal.Mix(Pal.Guava.Body, Pal.Guava.Light, .45f), .6f) { Down = -.1f }, new(SKColors.White.A(.55f), .16f) { Down = -.2f },
    ];

    protected override void OnStep()
    {
        if (dialogs.IsDialogShowing()) { Drop(); return; }
        // what is typed behind a panel or a loading screen isn't meant for the dish
        if (Time.IsHeld) { Drop(); return; }
        var pointer = Input.Pointer;
        if (pointer.Pressed) Begin();
        if (isDragging)
        {
            foreach (var place in pointer.Stroke) Follow(Object.ToLocal(place));
            if (pointer.Released) { Meant(); Judge(); }
            // a control or a closing window has taken the finger away
            else if (!pointer.Held) Drop();
            else if (still >= Rest) Meant();
        }
        else Type();
        Show();
    }

    void Begin()
    {
        Drop();
        textPreview.ClearText();
        textPreview.FadeIn();
        isDragging = true;
    }

    void Follow(Vector2 at)
    {
        bool first = trail.Count == 0;
        still = !first && Vector2.Distance(at, mousePoint) < 1 ? still + 1 : 0;
        mousePoint = at;
        if (still > 0) return;
        trail.Add(at);
        if (trail.Count > 64) trail.RemoveRange(0, 32);
        int slot = Nearest(at);
        if (slot != under) (under, came) = (slot, Direction());
        if (slot >= 0 && (first || Vector2.Distance(at, pan.Slot(slot)) < Near || Angle(came, Direction()) > TurnAngle)) Touch(slot);
    }

    /// <summary>The stroke ends or rests here.</summary>
    void Meant() { if (under >= 0) Touch(under); }

    int Nearest(Vector2 at)
    {
        int nearest = Enumerable.Range(0, pan.numLetters).MinBy(i => Vector2.DistanceSquared(pan.Slot(i), at));
        return Vector2.Distance(pan.Slot(nearest), at) < RADIUS ? nearest : -1;
    }

    Vector2 Direction()
    {
        float way = 0;
        for (int i = trail.Count - 1; i > 0; i--)
            if ((way += Vector2.Distance(trail[i], trail[i - 1])) >= Back) return trail[^1] - trail[i - 1];
        return default;
    }

    static float Angle(Vector2 a, Vector2 b) => a == default || b == default ? 0 : MathF.Acos(Math.Clamp(Vector2.Dot(Vector2.Normalize(a), Vector2.Normalize(b)), -1, 1)) * 180 / MathF.PI;

    /// <summary>Going back over the last letter but one takes the last one back.</summary>
    void Touch(int slot)
    {
        if (currentIndexes.Count >= 2 && currentIndexes[^2] == slot) TakeBack();
        else if (!currentIndexes.Contains(slot)) Choose(slot);
    }

    void Choose(int slot)
    {
        currentIndexes.Add(slot);
        pan.At(slot).Choose(true);
        pan.Tip(slot);
        textPreview.SetIndexes(currentIndexes);
        Session.Play(WordSoundManager.tap(currentIndexes.Count));
    }

    void TakeBack()
    {
        pan.At(currentIndexes[^1]).Choose(false);
        currentIndexes.RemoveAt(currentIndexes.Count - 1);
        textPreview.SetIndexes(currentIndexes);
        Session.Play(WordSoundManager.LetGo);
    }

    /// <summary>Each letter chooses the next free one of its kind, Backspace takes it back, Enter lets go.</summary>
    void Type()
    {
        foreach (var (_, sign) in Input.PressedSigns)
        {
            char letter = char.ToUpperInvariant(sign);
            int slot = Enumerable.Range(0, pan.numLetters).FirstOrDefault(i => pan.panWord[i] == letter && !currentIndexes.Contains(i), -1);
            if (slot < 0) continue;
            if (currentIndexes.Count == 0) textPreview.FadeIn();
            Choose(slot);
        }
        if (currentIndexes.Count == 0) return;
        if (Input.IsPressed(Key.Back)) TakeBack();
        if (Input.IsPressed(Key.Enter)) Judge();
    }

    void Judge()
    {
        string word = textPreview.GetText();
        bool any = currentIndexes.Count > 0;
        Clear();
        if (any && word != "") WordRegion.instance?.CheckAnswer(word);
    }

    /// <summary>Nothing is judged.</summary>
    public void Drop()
    {
        if (currentIndexes.Count > 0) textPreview.ClearText();
        Clear();
    }

    void Clear()
    {
        foreach (int slot in currentIndexes) pan.At(slot).Choose(false);
        currentIndexes.Clear();
        trail.Clear();
        (isDragging, under, still) = (false, -1, 0);
        line.Points = [];
    }

    void Show()
    {
        List<Vector2> points = [.. currentIndexes.Select(pan.Slot)];
        if (isDragging && points.Count > 0 && (points.Count == 1 || Vector2.Distance(mousePoint, points[^1]) >= RADIUS)) points.Add(mousePoint);
        line.Points = points.Count < 2 ? [] : [points[0], .. Curver.MakeSmoothCurve(points, 8)];
    }
}

public static class Curver
{
    /// <summary>A smooth way through all points. A way that ends where it began is closed.</summary>
    public static List<Vector2> MakeSmoothCurve(IReadOnlyList<Vector2> points, int smoothness)
    {
        if (points.Count < 2) return [.. points];
        bool closed = points.Count > 2 && Vector2.DistanceSquared(points[0], points[^1]) < 1e-10f;
        Vector2 before = closed ? points[^2] : points[0] + (points[0] - points[1]), after = closed ? points[1] : points[^1] + (points[^1] - points[^2]);
        Vector2[] control = [before, .. points, after];
        int count = control.Length * smoothness, sections = control.Length - 3;
        List<Vector2> curve = new(count);
        for (int i = 1; i <= count; i++)
        {
            float t = (float)i / count * sections;
            int k = Math.Min((int)t, sections - 1);
            float u = t - k;
            var (a, b, c, d) = (control[k], control[k + 1], control[k + 2], control[k + 3]);
            curve.Add(.5f * ((-a + 3 * b - 3 * c + d) * u * u * u + (2 * a - 5 * b + 4 * c - d) * u * u + (-a + c) * u + 2 * b));
        }
        return curve;
    }
}

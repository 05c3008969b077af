/*
 * Takes typed letters into one line and draws it as a label with a caret. Build makes both, so it
 * must run before Text or HasKeys changes. While the field has the keys, OnStep reads Input and
 * writes through Text; a change of Text or HasKeys ends in Show, which sets label and caret
 * afresh.
 */
namespace Tessarine.Engine;

/// <summary>One line that the player types. A press on it takes the keys; a press elsewhere, Enter or Escape gives them back.</summary>
public sealed class TextField : Component
{
    const float Blink = 1.1f, Inside = 34;

    string text = "";
    Label label = null!;
    SceneObject caret = null!;
    float width;

    public string Text
    {
        get => text;
        set
        {
            // Cut before comparing, so a 25th letter in a full field of 24 leaves the text equal
            // and raises no Changed.
            string fits = value.Length > Most ? value[..Most] : value;
            if (fits == text) return;
            text = fits;
            Show();
            Changed?.Invoke(text);
        }
    }
    /// <summary>Letters that it takes.</summary>
    public int Most { get; set; } = 24;
    /// <summary>Shown while it is empty.</summary>
    public string Hint { get; set; } = "";
    /// <summary>Which letters it takes; nothing takes all that can be seen.</summary>
    public Func<char, bool>? Takes { get; set; }
    public event Action<string>? Changed;
    /// <summary>Enter was pressed.</summary>
    public event Action<string>? Entered;

    public bool HasKeys
    {
        get;
        set
        {
            // OnDisabled also comes here for a field without keys; this return keeps it from
            // clearing the shared Input.WantsText.
            if (field == value) return;
            Input.WantsText = field = value;
            Show();
        }
    }

    internal void Build(SKRect area, float size)
    {
        width = area.Width - 2 * Inside;
        Object.Show(new Picture($"field {area}", area, c =>
        {
            using var well = Kit.Block(area.MidX, area.MidY, area.Width, area.Height, area.Height * .3f);
            Kit.Well(c, well, Pal.Cream.Light);
        }));
        label = Object.Label("", area.Left + Inside, area.MidY, size, align: 0);
        label.MaxWidth = width;
        caret = Object.Add("caret", 0, area.MidY);
        caret.Show(new Picture($"caret {size}", new(-4, -size * .55f, 4, size * .55f), c =>
        {
            using var stroke = Kit.Block(0, 0, 8, size * 1.1f, 4);
            Kit.Fill(c, stroke, Pal.Cherry.Body);
        }));
        Object.Add<Touch>(t => { t.Area = area; t.Pressed += _ => HasKeys = true; });
        Show();
    }

    void Show()
    {
        label.Text = text == "" && !HasKeys ? Hint : text;
        label.Colour = text == "" ? Pal.Ink.Lip.A(.45f) : Pal.Ink.Lip;
        // Before an empty text the caret stands at the label's start, ahead of the hint. A long
        // text moves it no further than width + 10.
        caret.X = label.Object.X + (text == "" ? 0 : MathF.Min(width, Kit.TextWidth(text, label.Size)) + 10);
        caret.SetActive(HasKeys);
    }

    protected override void OnStep()
    {
        if (!HasKeys) return;
        // Shown for the first .55 of each 1.1 seconds: at 2.5 the remainder is .3, so it shows; at
        // 2.9 it is .7, so it doesn't.
        caret.Alpha = Time.Unscaled % Blink < Blink / 2 ? 1 : 0;
        // Without Takes the call gives null, which is not false, so the letter passes.
        string typed = string.Concat(Input.Typed.Where(c => !char.IsControl(c) && Takes?.Invoke(c) != false));
        if (typed != "") Text += typed;
        if (Input.IsPressed(Key.Back) && text != "") Text = text[..^1];
        if (Input.IsPressed(Key.Delete)) Text = "";
        // The keys go first, so that a handler of Entered can take them again.
        if (Input.IsPressed(Key.Enter)) { HasKeys = false; Entered?.Invoke(text); }
        // A finger that nothing owns gives null, which also differs from Object, so the keys go.
        if (Input.IsPressed(Key.Escape) || Input.Fingers.Any(f => f.Down && f.Owner?.Object != Object)) HasKeys = false;
    }

    /// <summary>
    /// OnStep no longer runs to give them back.
    /// </summary>
    protected override void OnDisabled() => HasKeys = false;
}

public static class TextFields
{
    /// <summary>
    /// The hint comes before Build, whose Show already reads it.
    /// </summary>
    public static TextField TextField(this SceneObject parent, string name, SKRect area, float size = 56, string hint = "") =>
        parent.Add(name).Add<TextField>(f => { f.Hint = hint; f.Build(area, size); });
}

namespace Tessarine.Games.Antistress.Keyboards;

/// <summary>What has been typed, with the caret inside it. Long text scrolls with the caret.</summary>
public sealed class TypedText : Drawer
{
    const float Size = 82, LineHeight = 96, Left = 34, Room = 670;
    const int Shown = 2;

    public SKRect Area { get; set; }
    /// <summary>The field's text; its last sign is the stroke that stands for the caret and is drawn as one.</summary>
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }
    float born;
    /// <summary>A word that could come next; what is missing of it stands pale behind the caret.</summary>
    public Func<string> Offered { get; set; } = () => "";
    /// <summary>The word before the caret.</summary>
    public string Word => Text[(Text[..Caret].LastIndexOfAny([' ', '\n']) + 1)..Caret];

    /// <summary>The first text; the caret stays before it.</summary>
    public void Begin(string text) => (Text, Caret) = (text, 0);

    public void InsertText(string text)
    {
        Text = Text.Insert(Caret, text);
        Caret += text.Length;
        born = .09f;
    }

    public void AddNewLine() => InsertText("\n");

    public void HandleBackspace()
    {
        if (Caret == 0) return;
        Text = Text.Remove(--Caret, 1);
    }

    /// <summary>Touched: the line trembles, and its newest letter lands once more.</summary>
    public void Poke()
    {
        born = .09f;
        Session.Play(Sounds.Tap, .8f);
        Object.Shake(8, .2f, 2);
    }

    protected override void OnStep() => born = MathF.Max(0, born - Clock.StepSeconds);

    /// <summary>Lines as they fit, broken where the player breaks them or where the room ends.</summary>
    internal static List<string> Lines(string text)
    {
        List<string> lines = [];
        foreach (var paragraph in text.Split('\n'))
        {
            string line = "";
            foreach (char c in paragraph)
            {
                if (Kit.TextWidth(line + c, Size) > Room && line != "")
                {
                    int space = line.LastIndexOf(' ');
                    // only what is longer than a line is torn
                    bool word = space > 0 && line[..space].Trim() != "";
                    lines.Add(word ? line[..space] : line);
                    line = word ? line[(space + 1)..] : "";
                }
                line += c;
            }
            lines.Add(line);
        }
        return lines;
    }

    protected override void Paint(SKCanvas canvas)
    {
        var lines = Lines(Text[..Caret]);
        int first = Math.Max(0, lines.Count - Shown);
        for (int i = first; i < lines.Count; i++)
        {
            float y = Area.Top + 56 + (i - first) * LineHeight, x = Area.Left + Left;
            string line = lines[i];
            bool last = i == lines.Count - 1;
            if (last && born > 0 && line != "")
            {
                // the newest letter lands
                string old = line[..^1];
                if (old.Trim() != "") Kit.Text(canvas, old, x, y, Size, Pal.Ink.Lip, 0);
                x += old == "" ? 0 : Kit.TextWidth(old, Size);
                if (line[^1] != ' ') Kit.Text(canvas, line[^1..], x, y, Size * (1 + 3 * born), Pal.Ink.Lip, 0);
            }
            else if (line.Trim() != "") Kit.Text(canvas, line, x, y, Size, Pal.Ink.Lip, 0);
            if (!last) continue;
            Offer(canvas, line == "" ? 0 : Kit.TextWidth(line, Size), y, isLowest: i - first == Shown - 1);
            using var caret = Kit.Block(Area.Left + Left + (line == "" ? 0 : Kit.TextWidth(line, Size)) + 14, y, 10, 80, 5);
            if (Time.Unscaled % 1 < .6 || born > 0) Kit.Fill(canvas, caret, Pal.Cherry.Body);
        }
    }

    /// <summary>Behind the caret, or below it where the line is full.</summary>
    void Offer(SKCanvas canvas, float x, float y, bool isLowest)
    {
        string offered = Offered(), word = Word;
        if (!offered.StartsWith(word, StringComparison.OrdinalIgnoreCase) || offered.Length == word.Length) return;
        string rest = offered[word.Length..];
        bool fits = x + Kit.TextWidth(rest, Size) < Room;
        if (!fits && (isLowest || word != "")) return;
        Kit.Text(canvas, rest, Area.Left + Left + (fits ? x + 26 : 0), fits ? y : y + LineHeight, Size, Pal.Lagoon.Lip.A(.3f), 0);
    }
}

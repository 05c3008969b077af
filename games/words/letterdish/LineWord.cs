using Tessarine.Games.Template;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>One hidden answer. Its object stands at the line's left lower corner.</summary>
public sealed class LineWord : Component
{
    /// <summary>From one letter of a found word to the next.</summary>
    const float Follow = .1f;

    public string answer { get; set; } = "";
    public float cellSize { get; set; }
    public Hue Hue { get; set; }
    public List<Cell> cells { get; } = [];
    public bool isShown => cells.TrueForAll(c => c.isShown);
    /// <summary>One sign a cell, 1 for an open one.</summary>
    public string Progress => string.Concat(cells.Select(c => c.isShown ? '1' : '0'));

    public void Build()
    {
        for (int i = 0; i < answer.Length; i++)
            cells.Add(Object.Add("cell", cellSize * (.5f + (1 + BoardLayout.CELL_GAP_COEF) * i), -cellSize / 2)
                .Add<Cell>(c => (c.letter, c.size, c.Hue) = (answer[i].ToString(), cellSize, Hue)));
    }

    public void SetProgress(string progress)
    {
        for (int i = 0; i < cells.Count && i < progress.Length; i++) if (progress[i] == '1' && !cells[i].isShown) cells[i].ShowText();
    }

    /// <summary>All of it counts as open at once; the letters come flying one after the other.</summary>
    /// <param name="from">Where each letter stands on the plate.</param>
    public void ShowAnswer(Func<int, Vector2> from)
    {
        for (int i = 0; i < cells.Count; i++)
            if (cells[i].isShown) cells[i].Hop(i * Follow); else cells[i].Animate(from(i), i * Follow);
    }

    /// <summary>Seconds until its last letter has landed.</summary>
    public float Flight => (answer.Length - 1) * Follow + Cell.FlyTime;

    /// <summary>Opens its first hidden letter.</summary>
    public void ShowHint() => cells.Find(c => !c.isShown)?.ShowHint();
}

/// <summary>The place of one letter.</summary>
public sealed class Cell : Component
{
    public const float FlyTime = .2f;
    const float Swell = 1.3f, SwellTime = .15f, Bend = -.3f;
    SceneObject? tile;

    public string letter { get; set; } = "";
    public float size { get; set; }
    public Hue Hue { get; set; }
    public bool isShown { get; private set; }

    protected override void OnCreated() => Object.Show(new($"dish cell {size:0.#}", Box(0, 0, size, size), c =>
    {
        using var p = Block(0, size * .03f, size, size, size * .29f);
        Shadow(c, p, 6, 8, Pal.Sky.Shadow.A(.3f));
        // on a pale sky the place needs an edge
        Line(c, p, Pal.Sky.Lip.A(.16f), size * .07f);
        Well(c, p, Pal.Mix(Pal.Sky.Light, SKColors.White, .62f), size * .07f);
    }));

    Picture Tile => new($"dish tile {letter} {Hue.Name} {size:0.#}", Box(0, 0, size, size), c => WordParts.Tile(c, 0, 0, size, letter, Hue));

    public void ShowText()
    {
        isShown = true;
        tile = Object.Add("letter", o => { o.Order = 1; o.Show(Tile); });
    }

    public void Animate(Vector2 from, float after)
    {
        isShown = true;
        Vector2 to = Object.WorldPosition, middle = CUtils.GetMiddlePoint(from, to, Bend);
        Scene.Stage.Add("flying letter", from, o =>
        {
            o.Layer = 60;
            o.Show(Tile);
            o.Scale = new(.001f);
            o.Change(FlyTime, t =>
            {
                o.Scale = new(MathF.Min(1, .55f + t));
                o.Position = Vector2.Lerp(Vector2.Lerp(from, middle, t), Vector2.Lerp(middle, to, t), t);
            }).Eased(Eases.OutQuad).After(after).Then(() =>
            {
                o.Destroy();
                if (tile == null) ShowText();
                Session.Play(WordSoundManager.Lands);
                Object.Sparkle(default, 3, Hue, 200, size * .2f);
                Pop();
            });
        });
    }

    public void ShowHint()
    {
        ShowText();
        Object.Cheer(default, Hue, 6);
        Pop();
    }

    /// <summary>An open letter takes part in the joy of the others.</summary>
    public void Hop(float after) => Object.Rest(after + FlyTime).Then(Pop);

    void Pop()
    {
        if (tile is not { } o) return;
        Object.Order = 1;
        o.ScaleTo(Swell, SwellTime).Eased(Eases.OutQuad).Then(() => o.ScaleTo(1, SwellTime).Then(() => Object.Order = 0));
    }
}

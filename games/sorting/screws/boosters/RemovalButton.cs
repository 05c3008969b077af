namespace Tessarine.Games.Sorting.Screws;

/// <summary>One kind of obstacle on the removal panel, and how to clear it.</summary>
public sealed record HomeExtral(ExtralPlayType type, int quantity, Picture icon, Action actionExtralDone);

/// <summary>A button of the removal panel: the icon of each kind it clears, with the count or, when that is used up, the sign of a rewarded pause.</summary>
public sealed class RemovalButton : Component
{
    const float Cell = 170, Height = 150, Icon = .62f, Appearing = .3f;
    Button button = null!;

    /// <summary>Kinds and what is left of their removals.</summary>
    public IReadOnlyList<(Picture Icon, int Count)> Kinds { get; private set; } = [];
    public Action Clicked { get; set; } = () => { };
    public bool Ready => button.Ready;

    public static RemovalButton Add(SceneObject parent, string name, float x, float y)
    {
        RemovalButton made = null!;
        parent.Add(name, x, y, o =>
        {
            var b = o.Add<Button>();
            made = o.Add<RemovalButton>(r => r.button = b);
            (b.Face, b.Clicked, b.Sound) = (made.Draw, () => made.Clicked(), null);
            o.SetActive(false);
        });
        return made;
    }

    public void Show(params IReadOnlyList<(Picture Icon, int Count)> kinds)
    {
        Kinds = kinds;
        button.Area = Kit.Box(0, 0, Cell * Math.Max(1, kinds.Count) + 40, Height);
        button.Key = "removal " + string.Join(' ', kinds.Select(k => $"{k.Icon.Key}:{Math.Max(0, k.Count)}"));
        button.Refresh();
    }

    public void SetReady(bool on)
    {
        button.Ready = on;
        button.Refresh();
    }

    /// <summary>Comes into view, or comes again.</summary>
    public void Appear()
    {
        Object.SetActive(true);
        Object.KillTweens();
        Object.Scale = new(.001f);
        Object.ScaleTo(1, Appearing).Eased(Eases.OutBack);
    }

    void Draw(SKCanvas c, float press)
    {
        using var p = Kit.Round(button.Area, Height * .36f);
        Kit.Toy(c, p, Pal.Sky, 17, press);
        for (int i = 0; i < Kinds.Count; i++)
        {
            c.Save();
            c.Translate((i - (Kinds.Count - 1) / 2f) * Cell, 17 * press);
            c.Save();
            c.Translate(-32, 0);
            c.Scale(Icon);
            Kinds[i].Icon.Paint(c);
            c.Restore();
            if (Kinds[i].Count > 0) Kit.Title(c, $"{Kinds[i].Count}", 42, 4, 54, SKColors.White, SKColors.White, Kit.Deep(Pal.Sky));
            else Kit.Play(c, 44, 4, 24, Kit.Deep(Pal.Sky));
            c.Restore();
        }
    }
}

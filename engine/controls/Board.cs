namespace Tessarine.Engine;

public static class Boards
{
    /// <summary>What a dialog lies on: a cream board and, with a title, a coloured sign on its upper edge.</summary>
    public static Sprite Board(this SceneObject panel, SKRect area, string title = "", Hue hue = default, float width = 600) =>
        panel.Show(new($"board {area} {title} {hue.Name} {width}", area, c =>
        {
            Kit.Panel(c, area);
            if (title != "") Kit.Plaque(c, title, area.MidX, area.Top, width, hue);
        }));
}

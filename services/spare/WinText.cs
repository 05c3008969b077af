/*
 * Draws a random picture for the title whenever it is enabled; with an empty list the title stays
 * unchanged.
 */
namespace Tessarine.Services;

/// <summary>Another title picture each time.</summary>
public sealed class WinText : Component
{
    public required Sprite title;
    public List<Picture> sprites = [];
    public int sel;

    protected override void OnEnabled()
    {
        if (sprites.Count > 0) title.Picture = sprites[sel = Session.Looks.Next(sprites.Count)];
    }
}

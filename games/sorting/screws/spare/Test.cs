namespace Tessarine.Games.Sorting.Screws;

/// <summary>Tries another colour on a nut.</summary>
public sealed class Test : Component
{
    public NutView _renderer = null!;
    public List<int> _groupColors = [];
    public void ChangeColor() => _renderer.Colour = _groupColors[0];
}

namespace Tessarine.Games.Numbers;

/// <summary>A brick on the board. It moves as one; its face alone sinks and rises under the finger.</summary>
public sealed class NumberedBrick : Component
{
    Sprite sprite = null!;
    int number, colour, pose;

    public Func<NumberedBrick, Picture> Look { get; set; } = null!;
    public int Number { get => number; set { number = value; if (sprite != null) Refresh(); } }
    /// <summary>The number whose hue it wears, when that is not its own: it is part of a line that is about to clear. 0 is its own.</summary>
    public int ColorIndex { get => colour == 0 ? number : colour; set { if (colour != value) { colour = value; Refresh(); } } }
    /// <summary>Another look of the same number: awake, asleep, of no use just now. 0 is the usual one.</summary>
    public int Pose { get => pose; set { if (pose != value) { pose = value; Refresh(); } } }
    public SceneObject Face { get; private set; } = null!;

    protected override void OnCreated()
    {
        Face = Object.Add("face");
        sprite = Face.Add<Sprite>();
        Refresh();
    }

    /// <summary>Its number or the theme has changed.</summary>
    public void Refresh() => sprite.Picture = Look(this);

    /// <summary>Swells and is gone, in chips of its hue.</summary>
    public void Pop(Hue hue, float after = 0)
    {
        Object.ScaleTo(1.15f, .07f).Eased(Eases.OutQuad).After(after);
        Object.ScaleTo(.001f, .13f).Eased(Eases.InQuad).After(after + .07f).Then(Object.Destroy);
        Object.Rest(after + .06f).Then(() => Object.Parent!.Burst(Object.Position, hue));
    }
}

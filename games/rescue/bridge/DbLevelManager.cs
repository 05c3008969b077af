namespace Tessarine.Games.Rescue.Bridge;

/// <summary>The pieces of a level: what hangs or lies still until the child sets out.</summary>
public sealed class DbLevelManager : Component
{
    /// <summary>Who has only tapped, and then rests for so long, sees the hand again.</summary>
    const float Patience = 2;

    public ToiletFinish finish = null!;
    public DbCharacter character = null!;
    public readonly List<Obstacle> obstacles = [];
    public Crocodile? Crocodile;
    public SceneObject Wish = null!;
    PointingHand? tutorial;
    IReadOnlyList<Vector2> way = [];
    bool hasLeft;

    /// <summary>A hand shows how to draw, in the first level that the player ever sees here.</summary>
    public void ShowTutorial(IReadOnlyList<Vector2> shown)
    {
        if (!Preferences.IsBridgeTutorialDone) tutorial = Scene.Stage.PointAlong(way = shown);
    }

    protected override void OnStep()
    {
        if (tutorial == null) return;
        if (Input.Pointer.Pressed) StartDrawingLine();
        else if (hasLeft && Input.Calm > Patience && !Input.Pointer.Down && character.Game.CanHint) { hasLeft = false; tutorial.Stroke(way); }
    }

    public void StartDrawingLine()
    {
        if (tutorial == null || hasLeft) return;
        Preferences.IsBridgeTutorialDone = hasLeft = true;
        tutorial.Leave();
    }

    public void RunCharacter()
    {
        foreach (var o in obstacles) o.Fall();
        Wish.ScaleTo(.01f, .16f).Then(Wish.Destroy);
        character.Run();
    }
}

namespace Tessarine.Games.Rescue.Bridge;

/// <summary>The pieces of a level: what hangs or lies still until the child sets out.</summary>
public sealed class DbLevelManager : Component
{
    public ToiletFinish finish = null!;
    public DbCharacter character = null!;
    public readonly List<Obstacle> obstacles = [];
    public Crocodile? Crocodile;
    public SceneObject Wish = null!;
    PointingHand? tutorial;

    /// <summary>A hand shows how to draw, until the first press of the player's life in this game.</summary>
    public void ShowTutorial(IReadOnlyList<Vector2> way)
    {
        if (!Preferences.IsBridgeTutorialDone) tutorial = Scene.Stage.PointAlong(way);
    }

    protected override void OnStep() { if (tutorial != null && Input.Pointer.Pressed) StartDrawingLine(); }

    public void StartDrawingLine()
    {
        if (tutorial == null) return;
        Preferences.IsBridgeTutorialDone = true;
        tutorial.Leave();
        tutorial = null;
    }

    public void RunCharacter()
    {
        foreach (var o in obstacles) o.Fall();
        Wish.ScaleTo(.01f, .16f).Then(Wish.Destroy);
        character.Run();
    }
}

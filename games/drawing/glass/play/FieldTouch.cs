namespace Tessarine.Games.Drawing.Glass;

/// <summary>Nothing on the field keeps still under a finger, also while the water runs: it answers, each in its own way.</summary>
public sealed class FieldTouch : Component
{
    protected override void OnStep()
    {
        if (!Input.Pointer.Pressed) return;
        foreach (var c in Scene.Physics().At(Scene.Camera.ToWorld(Input.Pointer.PressedAt), 1u << Field.Obstacle))
            if (c.Object.InParents<Answer>() is { } answer) { answer.Touched(); return; }
    }
}

/// <summary>What a thing does when it is touched. Only pictures move: bodies stay where they are.</summary>
public sealed class Answer : Component
{
    const float Play = 16, JiggleTime = .35f;

    public Action Touched { get; set; } = () => { };

    public static void Rattle(SceneObject picture)
    {
        picture.Shake();
        picture.Scene.Session.Play(Sounds.Wrong, .5f);
    }

    /// <summary>A tap opens with the line, not by hand: its handle has some play, no more.</summary>
    public static void Jiggle(SceneObject grip)
    {
        grip.Change(JiggleTime, t => grip.Turn = Play * (1 - t) * MathF.Sin(t * 6 * MathF.PI));
        BrimwellAudio.instance?.PlayStuckLever();
    }
}

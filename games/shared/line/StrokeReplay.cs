using Tessarine.Engine.Testing;

namespace Tessarine.Games;

/// <summary>Draws a stroke on a test stage as a finger would: proofs of levels, and the search for hints, rest on it.</summary>
public static class StrokeReplay
{
    /// <summary>World units that the finger goes in one step.</summary>
    const float Pace = .25f;

    public static void Draw(Stage stage, IReadOnlyList<Vector2> stroke, Vector2 shift = default)
    {
        var session = stage.Session;
        var camera = stage.Scene.Camera;
        session.Enter();
        var at = stroke[0] + shift;
        session.Input.Press(0, camera.ToStage(at));
        stage.Steps(1);
        for (int i = 1; i < stroke.Count; i++)
        {
            var to = stroke[i] + shift;
            int steps = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(at, to) / Pace));
            for (int s = 1; s <= steps; s++)
            {
                session.Input.Move(0, camera.ToStage(Vector2.Lerp(at, to, (float)s / steps)));
                stage.Steps(1);
            }
            at = to;
        }
        session.Input.Release(0, camera.ToStage(at));
        stage.Steps(1);
    }
}

namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>Which way a lifted screw leans, so that its head hides no other hole.</summary>
public sealed partial class Hole
{
    /// <summary>From its hole up to the middle of a lifted screw's head; so far from it a hole is in full view.</summary>
    static readonly Vector2 Head = new(.1f, 1.5f);
    const float Clear = .95f;
    /// <summary>Stage units in which that head is in full view.</summary>
    static readonly SKRect HeadRoom = new(80, 200, 1000, 1920);
    static readonly float[] Leans = [0, 40, -40, 60, -60, 75, -75];

    /// <summary>It leans aside, rather inwards, where its head would hide another hole or lie under the top bar.</summary>
    float Lean()
    {
        float inwards = Object.WorldPosition.X > 0 ? 1 : -1, best = 0, most = float.MinValue;
        foreach (float lean in Leans)
        {
            var head = HeadAt(lean * inwards);
            float view = Clear;
            foreach (var h in WoodScrewLevelManager.inst?.holes ?? []) if (h != this) view = MathF.Min(view, Vector2.Distance(head, h.Object.WorldPosition));
            var p = Scene.Camera.ToStage(head);
            if (!HeadRoom.Contains(p.X, p.Y)) view -= Clear;
            if (view > most) (best, most) = (lean * inwards, view);
        }
        return best;
    }

    Vector2 HeadAt(float lean) => Object.WorldPosition + Vector2.Transform(Head, Matrix3x2.CreateRotation(lean * MathF.PI / 180));
    /// <summary>Where the head of its lifted screw is.</summary>
    public Vector2 LiftedHead => HeadAt(lean);
}

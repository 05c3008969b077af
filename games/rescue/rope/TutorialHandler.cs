namespace Tessarine.Games.Rescue.Rope;

/// <summary>Shows the steps of a hint one after another: a hand that draws the swipe.</summary>
public sealed class TutorialHandler : Component
{
    public IReadOnlyList<(Vector2 From, Vector2 To)> Steps = [];
    public readonly List<SceneObject> Tutorials = [];

    protected override void OnCreated()
    {
        foreach (var (from, to) in Steps)
        {
            var hand = Object.PointAlong([from, to]).Object;
            hand.Order = 80;
            hand.SetActive(false);
            Tutorials.Add(hand);
        }
    }

    public void PlayNextTutrial(int step)
    {
        if (step > 0 && step <= Tutorials.Count) Tutorials[step - 1].SetActive(false);
        if (step < Tutorials.Count) Tutorials[step].SetActive(true);
    }
}

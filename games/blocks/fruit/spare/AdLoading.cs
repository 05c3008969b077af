namespace Tessarine.Games.Blocks.Fruits;

/// <summary>
/// Counts from three to nothing on a panel of its own once <see cref="time"/> has come down to three seconds. No scene has one:
/// the house announces its breaks itself.
/// </summary>
public sealed class AdLoading : Component
{
    const float Step = .85f, From = 3;

    public float time = float.MaxValue;
    public required SceneObject timerePanel;
    public required Label timertxt;
    /// <summary>It is counting.</summary>
    public bool isTimeroff { get; private set; }

    protected override void OnStep()
    {
        if (isTimeroff || time > From) return;
        isTimeroff = true;
        Run(Count());
    }

    IEnumerator<Wait> Count()
    {
        timerePanel.SetActive(true);
        foreach (string text in new[] { "03", "02", "01" })
        {
            timertxt.Text = text;
            yield return Wait.Seconds(Step);
        }
        timertxt.Text = "00";
        timerePanel.SetActive(false);
        // the next count needs a new time, else it would never end
        (isTimeroff, time) = (false, float.MaxValue);
    }
}

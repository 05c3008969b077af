/*
 * Shows a praise box whose button, or Escape, closes it, and throws confetti each time the box is
 * enabled rather than once when it is laid out.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>Praise, for whatever calls for it.</summary>
public sealed class CongratulationBox : FriendBox
{
    public static CongratulationBox Setup(bool isSaveBox = false, Action? actionOpenBoxSave = null) =>
        Popups.Keep<CongratulationBox>(isSaveBox, actionOpenBoxSave);

    internal override void Lay(SceneObject o) =>
        Lay(o, "Congratulations!", Pal.Honey, Mood.Joy, "Hooray!", Close, name: "close").Shortcut = Key.Escape;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Scene.Confetti();
        // Without a GameController the confetti still flies, only without its sound.
        GameController.Instance?.musicManager.PlayConfetti();
    }
}

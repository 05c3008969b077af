namespace Tessarine.Games.Emoji;

/// <summary>The mark on the Draw button: it greets those who have come to their fourth mini game without having seen a quiz scene.</summary>
public sealed class DrawBtnScript : Component
{
    public required SceneObject Mark { get; set; }

    protected override void OnStart()
    {
        var store = FamilyProgress.Of(Session).Store;
        if (store.GetInt("ModeTst") != 0) { Mark.SetActive(false); return; }
        if (store.GetInt("DrawBtn") == 0) Mark.SetActive(false);
        if (FamilyProgress.Of(Session).Level1SubLevel == 3) store.Set("DrawBtn", 1);
    }
}

namespace Tessarine.Services;

/// <summary>
/// Waits for the player on a win panel, or carries him on by itself where the setting "winScreenBtns" says so:
/// the buttons vanish, a ribbon passes through, and "next" is pressed.
/// </summary>
public sealed class LevelCompletePanelABTest : Component
{
    public Button NextBtn = null!, HomeBtn = null!;
    public SceneObject NextLevelImg = null!;

    protected override void OnStart()
    {
        if (FirebaseManager.hasWinScreenBtnsEnabled) return;
        foreach (var b in new[] { NextBtn, HomeBtn }) b.Object.SetActive(false);
        NextLevelImg.MoveXTo(0, .25f).After(.7f).Unscaled().Then(() =>
            NextLevelImg.MoveXTo(-1200, .25f).After(.85f).Unscaled().Then(() => { Log.Info("Next"); NextBtn.Clicked(); }));
    }
}

/// <summary>Lets decorations pulse, each at its own pace.</summary>
public sealed class sparkleAnim : Component
{
    public List<SceneObject> objectsToScale = [];
    public float minScale = .8f, maxScale = 1.2f, durationMin = .5f, durationMax = 1.5f;
    public float randomScale, duration;

    protected override void OnStart()
    {
        foreach (var o in objectsToScale)
        {
            randomScale = Between(minScale, maxScale);
            duration = Between(durationMin, durationMax);
            o.ScaleTo(randomScale, duration).Eased(Eases.InOutSine).Loop().After(Random.NextSingle());
        }
    }

    float Between(float a, float b) => a + (b - a) * Random.NextSingle();
}

/// <summary>Another title picture each time.</summary>
public sealed class WinText : Component
{
    public Sprite title = null!;
    public List<Picture> sprites = [];
    public int sel;

    protected override void OnEnabled()
    {
        if (sprites.Count > 0) title.Picture = sprites[sel = Random.Next(sprites.Count)];
    }
}

namespace Tessarine.Services;

/// <summary>
/// Waits for the player on a win panel, or carries him on by itself where the setting "winScreenBtns" says so:
/// the buttons vanish, a ribbon passes through, and "next" is pressed.
/// </summary>
public sealed class LevelCompletePanelABTest : Component
{
    const float Slide = .25f;
    public Button NextBtn = null!, HomeBtn = null!;
    public SceneObject NextLevelImg = null!;

    protected override void OnStart()
    {
        // a wide window shows also what waits beside the stage
        NextLevelImg.Alpha = 0;
        if (FirebaseManager.hasWinScreenBtnsEnabled) return;
        foreach (var b in new[] { NextBtn, HomeBtn }) b.Object.SetActive(false);
        Pass(0, 1, after: .7f).Then(() => Pass(-1200, 0, after: .85f).Then(() => { Log.Info("Next"); NextBtn.Clicked(); }));
    }

    Tween Pass(float x, float alpha, float after)
    {
        NextLevelImg.FadeTo(alpha, Slide).After(after).Unscaled();
        return NextLevelImg.MoveXTo(x, Slide).After(after).Unscaled();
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

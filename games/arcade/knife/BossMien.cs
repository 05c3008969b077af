namespace Tessarine.Games.Arcade.Knives;

/// <summary>What a boss shows: he starts at each hit, worries when half the blades stick, and laughs at one that bounces.</summary>
public sealed class BossMien : Component
{
    const float Starts = .35f, Laughs = 1.6f;

    Sprite sprite = null!;
    Mood? shown;
    Mood sudden;
    float lasts;

    public BossFace Boss { get; set; }
    public required KnifeStage Stage { get; set; }

    public void Start() => (sudden, lasts) = (Mood.Wow, Starts);
    public void Laugh() => (sudden, lasts) = (Mood.Joy, Laughs);

    protected override void OnCreated()
    {
        sprite = Object.Add<Sprite>();
        Show();
    }

    protected override void OnStep()
    {
        lasts -= Time.Delta;
        Show();
    }

    void Show()
    {
        var mood = lasts > 0 ? sudden : Stage.knifeCount * 2 <= Stage.Plan.Knives ? Mood.Worried : BossArt.Of(Boss).Mood;
        if (mood == shown) return;
        shown = mood;
        sprite.Picture = BossArt.Mien(Boss, mood);
    }
}

/*
 * Plays one floating text, or an icon with or without an amount, for MoneyEffectController, which
 * places the object first and then calls one of the Set methods. Each of these runs Begin to clear
 * the last use, fills in the content and starts a chain of tweens. The outer object carries place,
 * following and fading, while childObj carries scale and flight, so an effect can rise and follow
 * at once. At the end of a chain the object is set inactive, which marks it as free for the
 * controller's pool.
 */
namespace Tessarine.Games.Sorting.Screws;

public enum TypeMoveEffect { MoveToCome, FlyUp }

/// <summary>One line or icon that flies over the screen and then rests until it is needed again. It runs during a pause, too.</summary>
public sealed class MoneyEffect : Component
{
    const float Long = 180, Short = 65, Icon = 250, Swell = .3f;
    const float IconSize = .62f, IconX = -88, AmountX = 42, AmountWidth = 176;

    /// <summary>An icon with its amount lies on it, to be seen over anything.</summary>
    static readonly Picture Plate = new("gain plate", Kit.Box(0, 0, 320, 116), c =>
    {
        using var p = Kit.Block(0, 0, 320, 116, 50);
        Kit.Toy(c, p, Pal.Ink, 10);
    });

    public TypeMoveEffect typeMoveEffect;
    public SceneObject childObj = null!;
    SceneObject plate = null!;
    public Sprite iconItem = null!;
    public Label addValueTxt = null!;
    public Notice textContent = null!;
    public bool isFollowObject { get; private set; }
    public SceneObject? objectFollow { get; private set; }
    public Vector2 offsetFollow { get; private set; }

    internal static MoneyEffect Add(SceneObject parent, TypeMoveEffect type) => parent.Add("effect").Add<MoneyEffect>(e =>
    {
        e.typeMoveEffect = type;
        e.childObj = e.Object.Add("child");
        e.plate = e.childObj.Add("plate", p => p.Show(Plate));
        e.iconItem = e.childObj.Add("icon", i => i.Scale = new(IconSize)).Add<Sprite>();
        e.addValueTxt = e.childObj.Title("", AmountX, 0, 64);
        e.addValueTxt.MaxWidth = AmountWidth;
        e.textContent = e.childObj.Add("text").Add<Notice>();
    });

    // ------------------------------------------------------------------ what it shows, and how it goes

    public void SetMoveTextFlyUp(string text, SKColor colour, bool follow, SceneObject? target)
    {
        Begin(0, follow, target);
        ShowText(text, colour);
        // Grows for .2 s, then rises for 1.5 s; the fade takes 1.2 s of that, so the text has
        // vanished before the object is put to rest.
        childObj.ScaleTo(1, .2f).Eased(Eases.OutBack).Unscaled().Then(() => Rise(Long, 1.5f, fade: 1.2f));
    }

    public void SetMoveTextFlyUpTypePlayer(string text, SKColor colour, bool follow, SceneObject? target)
    {
        Begin(1, follow, target);
        ShowText(text, colour);
        ShortRise(.45f);
    }

    public void SetMoveFlyUp(GiftType item, int amount, SKColor colour, bool follow, SceneObject? target)
    {
        Begin(0, follow, target);
        ShowItem(item, amount, colour);
        childObj.ScaleTo(1, Swell).Eased(Eases.OutBack).Unscaled().Then(() => Rise(Icon, 3, fade: 3));
    }

    public void SetMoveFlyUpCoinPlayer(GiftType item, int amount, SKColor colour, bool follow, SceneObject? target)
    {
        Begin(1, follow, target);
        ShowItem(item, amount, colour);
        ShortRise(1);
    }

    /// <summary>To a place in the world, as the camera shows it when the icon sets out.</summary>
    public void SetUpMoveCome(Vector2 target, GiftType item, Action? actionCome, bool follow, SceneObject? followed)
    {
        Begin(0, follow, followed);
        ShowItem(item, null, SKColors.White);
        childObj.ScaleTo(1, Swell).Eased(Eases.OutBack).Unscaled().Then(() =>
            childObj.FlyTo(Scene.Camera.ToStage(target), .5f).Eased(Eases.InBack).Unscaled().Then(() =>
            {
                // Rest comes before the callback, so an effect that the callback asks for can
                // already reuse this one.
                Object.SetActive(false);
                actionCome?.Invoke();
            }));
    }

    void Begin(float scale, bool follow, SceneObject? target)
    {
        // Tweens left from an earlier use would go on moving, fading or hiding the object in its
        // new one.
        childObj.KillTweens();
        Object.KillTweens();
        (childObj.Position, childObj.Scale, Object.Alpha) = (default, new(MathF.Max(.001f, scale)), 1);
        (isFollowObject, objectFollow) = (follow, target);
        // Object must already stand at its start, because the offset is measured from there:
        // effect at (500, 300), target at (450, 250), offset (50, 50).
        if (follow && target != null) offsetFollow = Object.WorldPosition - Place(target);
    }

    void ShortRise(float seconds) => childObj.ScaleTo(1, .1f).Eased(Eases.OutBack).Unscaled().Then(() =>
        childObj.MoveYTo(-Short, seconds).Eased(Eases.OutQuad).Unscaled().Then(() =>
            Object.FadeTo(0, .1f).Unscaled().Then(() => Object.SetActive(false))));

    void Rise(float way, float seconds, float fade)
    {
        // The fade must not outlast the rise, whose end hides the object.
        Object.FadeTo(0, fade).Eased(Eases.InQuad).Unscaled();
        childObj.MoveYTo(-way, seconds).Eased(Eases.OutQuad).Unscaled().Then(() => Object.SetActive(false));
    }

    void ShowText(string text, SKColor colour)
    {
        foreach (var o in new[] { plate, iconItem.Object, addValueTxt.Object }) o.SetActive(false);
        textContent.Object.SetActive(true);
        (textContent.Text, textContent.Colour) = (text, colour);
    }

    void ShowItem(GiftType item, int? amount, SKColor colour)
    {
        Gift? gift = null;
        // Without a controller or an entry for the item, gift stays null: the icon is hidden, but
        // plate and amount still show if an amount is given.
        GameController.Instance?.dataContain.giftDatabase.GetGift(item, out gift);
        iconItem.Picture = gift?.getGiftSprite;
        iconItem.Object.SetActive(gift != null);
        iconItem.Object.X = amount != null ? IconX : 0;
        textContent.Object.SetActive(false);
        plate.SetActive(amount != null);
        // 5 reads "+5", 0 reads "+0" and -5 reads "-5"; null fails the comparison and gives an
        // empty text.
        addValueTxt.Object.SetActive(amount != null);
        (addValueTxt.Text, addValueTxt.Colour) = (amount >= 0 ? $"+{amount}" : $"{amount}", colour);
    }

    /// <summary>
    /// A target that is gone counts as null, and the effect then stays where it last stood.
    /// </summary>
    protected override void OnStep() { if (isFollowObject && objectFollow.OrGone() is { } o) Object.WorldPosition = Place(o) + offsetFollow; }

    /// <summary>
    /// Objects of the world go through the camera, so that offsets are taken between stage
    /// positions.
    /// </summary>
    static Vector2 Place(SceneObject o) => o.InWorld ? o.Scene.Camera.ToStage(o.WorldPosition) : o.WorldPosition;
}

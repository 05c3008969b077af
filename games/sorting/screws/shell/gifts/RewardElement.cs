/*
 * Shows one gift and is used again for others. Add builds the parts once for a small or a normal
 * size, Init fills them for each showing and lets the whole pop up, and SetIconScale then fits
 * light and amount to the picture. OnStep keeps the light turning, while MakeX2 only counts the
 * label up and leaves value as it is.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>One gift in the reward popup: its picture or something that moves, and the amount.</summary>
public class RewardElement : Component
{
    const float Appear = .3f, PulseTime = .01f, CountStep = .02f, TurnSpeed = 30;
    const float AmountSize = 58, SmallAmountSize = 46;

    public bool smallRewardElement;
    public SceneObject animParent = null!, rotateObj = null!, aura = null!;
    public Sprite iconImg = null!;
    public Label valueTxt = null!;
    public int value { get; private set; }

    internal static T Add<T>(SceneObject parent, bool small = false) where T : RewardElement, new() => parent.Add("reward").Add<T>(r =>
    {
        var o = r.Object;
        r.smallRewardElement = small;
        r.rotateObj = o.Add("shine");
        r.aura = BoxArt.Aura(r.rotateObj, 0, -20, small ? 110 : 146, .9f);
        r.animParent = o.Add("anim", 0, -20);
        r.iconImg = o.Add("icon", 0, -20).Add<Sprite>();
        r.valueTxt = o.Label("", 0, 92, small ? SmallAmountSize : AmountSize);
    });

    public virtual void Init(Picture? iconSpr, int value, Template? rewardAnim, bool isAnim)
    {
        // Goes over a copy, so that despawning may take children out meanwhile.
        foreach (var old in animParent.Children.ToArray()) SimplePool.Despawn(old);
        this.value = value;
        // A moving template goes before the icon; with neither, only the amount is left.
        iconImg.Object.SetActive(rewardAnim == null && iconSpr != null);
        iconImg.Picture = iconSpr;
        if (rewardAnim != null)
        {
            var moving = SimplePool.Spawn(rewardAnim);
            moving.MoveTo(animParent, keepPlace: false);
            (moving.Position, moving.Scale) = (default, Vector2.One);
        }
        // The other Init may have hidden the label of this element.
        valueTxt.Object.SetActive(true);
        valueTxt.Text = value == 0 ? "" : $"{value}";

        // A tween left from an earlier showing would go on changing the scale and switch the shine
        // on too soon.
        Object.KillTweens();
        rotateObj.SetActive(!isAnim);
        Object.Scale = new(isAnim ? .001f : 1);
        if (isAnim) Object.ScaleTo(1, Appear).Eased(Eases.OutBack).Unscaled().Then(() => rotateObj.SetActive(true));
    }

    /// <summary>Sizes the picture; light and amount make room for it.</summary>
    internal void SetIconScale(float scale)
    {
        iconImg.Object.Scale = animParent.Scale = new(scale);
        // lights side by side stay apart
        aura.Scale = new(scale > 1.2f ? scale : .8f);
        // At scale 1.5 a normal amount has size 87 and lies at 149; at 1.1 it has 63.8 and lies at
        // 117.8.
        valueTxt.Size = (smallRewardElement ? SmallAmountSize : AmountSize) * scale;
        valueTxt.Object.Y = 78 * scale + 32;
    }

    /// <summary>For a player instead of a gift there is nothing to show.</summary>
    public void Init(int playerId)
    {
        foreach (var o in new[] { iconImg.Object, valueTxt.Object, Object }) o.SetActive(false);
    }

    protected override void OnStep() => aura.Turn += TurnSpeed * Clock.StepSeconds;

    /// <summary>Counts the shown number up to twice the amount.</summary>
    public void MakeX2() => Run(Double());

    IEnumerator<Wait> Double()
    {
        // 50 goes up by 5 and reaches 100 in ten steps; 25 goes up by 2 to 49, and Math.Min then
        // stops it at 50. For zero and below, the target is not above the start, so nothing is
        // counted.
        int target = 2 * value, step = value is > 9 or < -9 ? value / 10 : 1;
        for (int shown = value; shown < target;)
        {
            shown = Math.Min(target, shown + step);
            valueTxt.Object.ScaleTo(1.1f, PulseTime).Loop(2).Unscaled();
            valueTxt.Text = $"{shown}";
            yield return Wait.Seconds(CountStep);
        }
    }
}

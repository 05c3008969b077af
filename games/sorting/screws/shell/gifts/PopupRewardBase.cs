/*
 * Lays a list of gifts out on a board and runs the caller's callback when the showing ends. Show
 * takes the gifts, Arrange sizes the board and fills it with pooled elements, and Claim, reached
 * by the button or through Closing, goes on to ClaimSuccess, which closes the box and runs the
 * callback. isClickedClaim lets Claim do its work once per showing. The box and its pool are
 * reused, so smallReward must be set before Show, which sets the rest of the state anew.
 */
using static Tessarine.Games.Sorting.Screws.MusicManagerGameBase;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Shows what the player has got. However it is closed, the gifts are claimed, once.</summary>
public class PopupRewardBase : BaseBox
{
    /// <summary>More gifts than this lie closer together.</summary>
    const int Roomy = 9;
    const int Columns = 3;
    /// <summary>Rows that have room; of more of them the last one seen is cut, to show that the list goes on.</summary>
    const int MostRows = 4;
    /// <summary>
    /// Thirteen gifts make five rows of 320: 1184 of 1600 is seen, and the fourth row is cut at .7
    /// of its height.
    /// </summary>
    const float RowsWhenMore = 3.7f;
    /// <summary>
    /// Usual serves two to nine gifts, Packed ten and more, Alone one or none. Packed brings the
    /// columns 10 nearer but gives each row 20 more.
    /// </summary>
    static readonly Vector2 Usual = new(270, 300), Packed = new(240 + 20, 240 + 80), Alone = new(700, 420);
    const float Head = 110, Foot = 290, IconScale = 1.5f, SmallerIcons = 1.1f, ClaimDelay = .8f, CloseDelay = .5f;

    readonly List<RewardElement> _poolReward = [];
    IReadOnlyList<GiftRewardShow> _reward = [];
    Action? _actionClaim;
    bool isClickedClaim, isClosing;
    Sprite board = null!;
    ScrollView list = null!;
    Plaque plaque = null!;

    public bool smallReward;
    public SceneObject contentPool = null!;
    public Button claimBtn { get; private set; } = null!;
    public Action? actionMoreClaim;
    public Clip rewardClip = Sounds.Win;
    /// <summary>Distance from one gift to the next.</summary>
    public Vector2 Cell { get; private set; }
    public IEnumerable<RewardElement> Shown => _poolReward.Where(r => r.Object.ActiveSelf);

    public static PopupRewardBase Setup() => Popups.Keep<PopupRewardBase>();

    internal override void Lay(SceneObject o)
    {
        board = o.Add<Sprite>();
        plaque = BoxArt.Plaque(o, "Your reward", 0, Pal.Honey);
        list = o.ScrollView("gifts", default);
        contentPool = list.Content;
        claimBtn = o.Pill("Claim", 540, 0, 560, 170, Pal.Fern, Claim, size: 88, name: "claimBtn");
        // Leaving by the key is a claim too, by the same way as a press.
        claimBtn.Shortcut = Key.Escape;
    }

    public void InitState(bool smallReward) => this.smallReward = smallReward;

    public PopupRewardBase Show(IReadOnlyList<GiftRewardShow> reward, Action? actionClaim = null)
    {
        Log.Info("============= Rearded Popup Show ============== ");
        // a showing that was still open ends first, with its claim
        if (On) Claim();
        (_reward, _actionClaim, isClickedClaim, isClosing) = (reward, actionClaim, false, false);
        // ClaimSuccess left the button not ready at the end of the last showing.
        claimBtn.Ready = true;
        claimBtn.Refresh();
        Arrange();
        Show();
        OnCloseBox = Closing;
        GameController.Instance?.musicManager.PlayOneShot(rewardClip, SourceAudio.Effect);
        return this;
    }

    void Arrange()
    {
        // All elements must be put away first, or GetRewardElement would find none free and the
        // old gifts would stay among the new.
        ClearPool();
        // Rounded up: five gifts give (5 + 2) / 3 = 2 rows, ten give 4. No gifts still give one
        // empty row.
        int count = _reward.Count, columns = Math.Clamp(count, 1, Columns), rows = Math.Max(1, (count + Columns - 1) / Columns);
        Cell = count > Roomy ? Packed : count > 1 ? Usual : Alone;
        // The board stays centred on 960: five gifts need 110 + 600 + 290 = 1000, so the top is at
        // 460.
        float seen = (rows > MostRows ? RowsWhenMore : rows) * Cell.Y, height = Head + seen + Foot, top = 960 - height / 2;
        (list.Area, list.Length) = (new(BoxArt.Left, top + Head, BoxArt.Right, top + Head + seen), rows * Cell.Y);
        // The list may still be scrolled from the last showing.
        list.Jump(0);
        // light may shine beyond its place as long as nothing has to scroll
        list.Get<Mask>()!.Enabled = rows > MostRows;
        var area = new SKRect(BoxArt.Left, top, BoxArt.Right, top + height);
        // Both edges are in the name, because the board's size changes with the rows.
        board.Picture = new($"box board {top} {top + height}", area, c => Kit.Panel(c, area));
        (plaque.Object.Y, claimBtn.Object.Y) = (top, area.Bottom - 150);
        for (int i = 0; i < count; i++)
        {
            var gift = _reward[i];
            var view = GetRewardElement();
            // A last row that is not full is centred by its own count: of five gifts the last two
            // lie 135 to either side of the middle.
            int inRow = i / Columns == rows - 1 ? count - (rows - 1) * Columns : columns;
            view.Object.Position = new(540 - BoxArt.Left + (i % Columns - (inRow - 1) / 2f) * Cell.X, (i / Columns + .5f) * Cell.Y);
            view.Init(gift.icon ?? GetIcon(gift.type), gift.amount, gift.rewardAnim ?? GetAnim(gift.type), true);
            // Set at each showing, since a reused element keeps the scale it had.
            view.SetIconScale(count == 1 ? IconScale : SmallerIcons);
        }
    }

    public RewardElement GetRewardElement()
    {
        // The size must match too: light and label are made for it in RewardElement.Add.
        if (_poolReward.Find(r => !r.Object.ActiveSelf && r.smallRewardElement == smallReward) is { } free)
        {
            free.Object.SetActive(true);
            return free;
        }
        var made = RewardElement.Add<RewardElement>(contentPool, smallReward);
        _poolReward.Add(made);
        return made;
    }

    public void ClearPool() { foreach (var r in _poolReward) r.Object.SetActive(false); }
    public Picture? GetIcon(GiftType type) => GameController.Instance?.dataContain.giftDatabase.GetIconItem(type);
    public Template? GetAnim(GiftType type) => GameController.Instance?.dataContain.giftDatabase.GetAnimItem(type);

    public void Claim()
    {
        if (isClickedClaim) return;
        // Set before ClaimSuccess, whose Close can lead back here through Closing.
        isClickedClaim = true;
        ClaimSuccess();
    }

    public void ClaimSuccess()
    {
        Close();
        _actionClaim?.Invoke();
        claimBtn.Ready = false;
    }

    void Closing()
    {
        isClosing = true;
        Claim();
        // Taken out before it runs, so that it runs once and may itself set the next one.
        var more = actionMoreClaim;
        actionMoreClaim = null;
        more?.Invoke();
    }

    public IEnumerator<Wait> ClaimWithDelay()
    {
        yield return Wait.Seconds(ClaimDelay);
        ClaimSuccess();
    }

    public IEnumerator<Wait> Closeee()
    {
        yield return Wait.Seconds(CloseDelay);
        // The box may have been closed during the wait, which Closing notes in isClosing.
        if (!isClosing) Close();
    }
}

/// <summary>The reward popup of the free gift.</summary>
public sealed class RewardIAPBox : PopupRewardBase
{
    public static RewardIAPBox Setup2(bool smallReward)
    {
        // Kept under its own type, so it shares neither pool nor callbacks with the plain popup.
        var box = Popups.Keep<RewardIAPBox>();
        box.smallReward = smallReward;
        return box;
    }
}

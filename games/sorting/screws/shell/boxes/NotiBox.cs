/*
 * Tells the player that the network is out of reach and offers a retry. Init stores the action
 * after Lay has built the button, which works because HandleBtnRetry reads the field at the press.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>There is no connection. The button tries again.</summary>
public sealed class NotiBox : FriendBox
{
    public Button btnRetry { get; private set; } = null!;
    Action? callback;

    /// <summary>The first caller's retry stays: a kept box hears of no other.</summary>
    public static NotiBox Setup(Action? callback, bool isSaveBox = false, Action? actionOpenBoxSave = null) =>
        Popups.Keep<NotiBox>(isSaveBox, actionOpenBoxSave, first: b => b.Init(callback));

    public void Init(Action? param) => callback = param;

    internal override void Lay(SceneObject o)
    {
        // With room 110 the friend's centre moves from 915 to 864.4 and its radius shrinks from
        // 160 to 118.2, which frees the space for the label at 1084.
        btnRetry = Lay(o, "No connection", Pal.Grape, Mood.Worried, "Retry", HandleBtnRetry, Kit.Retry, "btnRetry", room: 110);
        o.Label("Please check your network", BoxArt.Middle, 1084, 52);
    }

    public void HandleBtnRetry()
    {
        if (GameController.IsReachable)
        {
            callback?.Invoke();
            Close();
            return;
        }
        GameController.Instance?.moneyEffectController.SpawnEffectText_FlyUp_UI(btnRetry.Object, btnRetry.Object.WorldPosition,
            "Please connect to the internet to continue!", SKColors.White, true, false, null);
    }
}

namespace Tessarine.Games.Sorting.Screws;

/// <summary>There is no connection. The button tries again.</summary>
public sealed class NotiBox : BaseBox
{
    public Button btnRetry { get; private set; } = null!;
    Action? callback;

    /// <summary>The first caller's retry stays: a kept box hears of no other.</summary>
    public static NotiBox Setup(Action? callback, bool isSaveBox = false, Action? actionOpenBoxSave = null) =>
        Popups.Keep<NotiBox>(PathPrefabs.NOTI_BOX, isSaveBox, actionOpenBoxSave, first: b => b.Init(callback));

    public void Init(Action? param) => callback = param;

    internal override void Lay(SceneObject o)
    {
        BoxArt.Board(o, 620, 1400);
        BoxArt.Plaque(o, "No connection", 620, Pal.Grape);
        Tess.Add(o, 540, 900, 118, Mood.Worried);
        o.Label("Please look at your network", 540, 1096, 52);
        btnRetry = o.Pill("Retry", 540, 1250, 560, 170, Pal.Fern, Live(HandleBtnRetry), Kit.Retry, 84, "btnRetry");
        btnRetry.Sound = null;
    }

    public void HandleBtnRetry()
    {
        Click();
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

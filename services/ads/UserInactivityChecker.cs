namespace Tessarine.Services;

public sealed class UserInactivityChecker : Component
{
    public static UserInactivityChecker instance => AdServices.The<UserInactivityChecker>();

    /// <summary>A game sets it when play starts and clears it when it leaves or ends.</summary>
    public bool isAdTimerAvailable;
    /// <summary>Games ignore input while it is true.</summary>
    public bool AdShowing;
    public bool isItemDraging;
    public float time;

    public void ResetDraging() => isItemDraging = false;
}

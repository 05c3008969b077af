namespace Tessarine.Services;

/// <summary>From the move that decides to the end panel, the same for levels, endless rounds and games with ends of their own.</summary>
public static class RunEnd
{
    sealed class Coming : Component;
    /// <summary>The move that decides has been made, and its panel isn't there yet: nothing can be begun again.</summary>
    public static bool IsComing(Scene scene) => scene.Find<Coming>() != null;

    /// <summary>
    /// Shows the panel when <paramref name="once"/> has come true and so many seconds have passed since. They pass in slow
    /// motion as quickly as ever, but not while a panel or the way home holds the game.
    /// </summary>
    /// <param name="gateKey">The game's key at the gate before interstitials; nothing asks it nothing.</param>
    public static void ShowEnd(this Component run, float after, Func<bool>? once, string? gateKey, Action panel)
    {
        var coming = run.Object.Add("end").Add<Coming>().Object;
        run.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            if (once != null) yield return Wait.Until(once);
            for (float passed = 0; passed < after - Clock.StepSeconds / 2; passed += run.Session.Time.IsHeld ? 0 : Clock.StepSeconds) yield return Wait.Step;
            if (gateKey == null) Show(); else AdCaller.AfterLevel(gateKey, Show);
        }

        void Show()
        {
            coming.Destroy();
            panel();
            BigBanner.instance.bannerBigBannerShow();
        }
    }
}

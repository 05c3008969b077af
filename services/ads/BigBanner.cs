namespace Tessarine.Services;

public sealed class BigBanner : Component
{
    public static BigBanner instance => AdServices.The<BigBanner>();

    public void bannerBigBannerShow() => Log.Info("Show big banner");
    public void bannerBigBannerHide() => Log.Info("hide big banner");
}

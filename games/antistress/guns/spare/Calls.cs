namespace Tessarine.Games.Antistress.Guns;

public static class GunCalls
{
    /// <summary>Back to the very start of the program; the way to the menu is <see cref="GamePlayManagerScript.Home"/>.</summary>
    public static void home(this GameUiScripts buttons)
    {
        buttons.Guns.Play(Sounds.Click);
        buttons.Session.Load(Session.SplashIndex);
    }
}

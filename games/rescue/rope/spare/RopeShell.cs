using Tessarine.Common;
using Tessarine.Services;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>Shows the title for a while and leads to the menu.</summary>
public sealed class SplashHandler : Component
{
    const float SplashTime = 9;
    protected override void OnEnabled() => Object.Rest(SplashTime).Unscaled().Then(() => Session.Load(RopeShell.Menu));
}

/// <summary>The ways out of the menu.</summary>
public sealed class MainMenuHandler : Component
{
    public string PolicyPage => Session.Settings.GetText("PrivacyPolicyPage");
    public void LoadnextScene() => Session.Load(RopeScene.SceneName);
    public void PrivacyPOlicy() { if (PolicyPage.Length > 0) Session.Platform.OpenLink(PolicyPage); }
}

/// <summary>The game's splash and menu. The hub opens the arena itself, so nobody has to pass them.</summary>
public static class RopeShell
{
    public const string Splash = "RopeSplash", Menu = "RopeMenu";

    /// <summary>The game with both: its record needs them before anything can lead there.</summary>
    public static GameRecord Record => RopeScene.Record with { Scenes = [.. RopeScene.Record.Scenes, (Splash, BuildSplash), (Menu, BuildMenu)] };

    public static void BackToMainMenu(this RopeGameManager game) { GlobalInstances.SMInstance?.PlaySound(9); game.Session.Load(Menu); }

    public static void BuildSplash(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        scene.Stage.Title(RopeScene.Title, 540, 620, 130);
        scene.Stage.Add("hero", 540, 1300).Add<Puppet>(p => (p.Dress, p.Height, p.Act) = (Cast.Hero, 520, Act.Cheer));
        scene.Stage.Add("way on").Add<SplashHandler>();
    }

    public static void BuildMenu(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        var skins = scene.Stage.Add("skins").Add<SkinManager>();
        var menu = scene.Stage.Add("menu").Add<MainMenuHandler>();
        TopBar.Add(scene, RopeScene.Title);
        int worn = Math.Clamp(scene.Session.Progress.GetInt(RopeGameManager.Currentskin), 0, RopeSkins.Count - 1);
        scene.Stage.Add("hero", 540, 1150).Add<Puppet>(p => (p.Dress, p.Height) = (RopeSkins.Heroes[worn], 560));
        scene.Stage.Pill("Play", 540, 1420, 560, 190, Pal.Fern, menu.LoadnextScene, Kit.Play, 96, "play").Shortcuts(Key.Enter);
        scene.Stage.Pill("Heroes", 540, 1640, 460, 130, Pal.Sky, () => skins.enableDisablePanel(true), size: 62, name: "heroes");
    }
}

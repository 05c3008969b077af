/*
 * Opens the settings panel from the hub and checks what its buttons do to the mixer, the store and
 * the platform. Presses are followed by half a second of running wherever a panel has to open or
 * close before the next step. Starting values are put into the store by fill, before the first
 * scene, and platform calls are caught by machine.
 */
using System.Numerics;
using Tessarine.App;

namespace Tessarine.Tests.App;

public class SettingsTests
{
    [Theory]
    [InlineData(1600, 1000)]
    [InlineData(500, 900)]
    public void APanelOfTheHubStandsInTheMiddleOfAnyWindow(int width, int height)
    {
        using var stage = ManyGames.Open(HubScene.Name);
        stage.Session.Resize(width, height);
        stage.Steps(2);
        stage.Press("settings");
        stage.Run(.5f);
        // The point (540, 960) is the middle of a panel of 1080 by 1920 units. It is taken through
        // the world to window pixels, where it must lie within one pixel of the window's middle,
        // such as (250, 450) for 500 by 900.
        var middle = stage.Scene.Frame.ToPixels(Panel.OpenIn(stage.Scene).Single().Object.ToWorld(new(540, 960)));
        Assert.Equal(new Vector2(width / 2, height / 2), middle, (x, y) => Vector2.Distance(x, y) < 1);
        stage.Press("close");
        stage.Run(.5f);
        Assert.Empty(Panel.OpenIn(stage.Scene));
    }

    [Fact]
    public void TheSwitchesSilenceTheirBusFromTheStart()
    {
        using var stage = ManyGames.Open(HubScene.Name, fill: s => s.Common.Set("SOUND", 2), machine: m => m with { Vibrate = _ => { } });
        // The stored value 2 must silence the effects before any panel has been opened, and leave
        // the music alone.
        Assert.True(stage.Session.Mixer[Bus.Effects].Muted);
        Assert.False(stage.Session.Mixer[Bus.Music].Muted);
        stage.Press("settings");
        stage.Run(.5f);
        stage.Press("Sound");
        stage.Press("Vibration");
        Assert.False(stage.Session.Mixer[Bus.Effects].Muted);
        // The default of 9 tells a stored 0 from a key that was not written. One press on
        // Vibration leaves 1 in VIB and 0 in Vibration, so the two keys run opposite to each
        // other.
        Assert.Equal((0, 1, 0), (stage.Store.Common.GetInt("SOUND", 9), stage.Store.Common.GetInt("VIB"), stage.Store.Common.GetInt("Vibration", 9)));
        stage.Press("close");
        stage.Run(.5f);
        Assert.Empty(Panel.OpenIn(stage.Scene));
    }

    [Fact]
    public void ADoublePressOnStartingOverErasesNothing()
    {
        using var stage = ManyGames.Open(HubScene.Name, fill: s => s.Common.Set("TockensAvailable", 7));
        stage.Press("settings");
        stage.Run(.5f);
        // The place is read once, before the first press, so the later presses hit whatever has
        // appeared there, as a hurried finger would.
        var button = stage.All<Touch>().Single(t => t.Object.Name == "Start over").Object.ToWorld(default);
        for (int i = 0; i < 3; i++) { stage.Press(button.X, button.Y); stage.Run(.1f); }
        stage.Run(1);
        // Erasing would have brought this down to 0.
        Assert.Equal(7, stage.Store.Common.GetInt("TockensAvailable"));
    }

    [Fact]
    public void StartingOverGreetsThePlayerAsOnTheFirstDay()
    {
        using var stage = ManyGames.Open(HubScene.Name, fill: s => { s.Common.Set("TockensAvailable", 7); s.Common.Set("SOUND", 1); s.Section("Ludo").Set("Level", 7); });
        // Starting over takes a second button, erase, and each press needs the panel of the one
        // before.
        foreach (string button in new[] { "settings", "Start over", "erase" }) { stage.Press(button); stage.Run(.5f); }
        Assert.True(stage.CanPress("accept"));
        Assert.False(stage.Session.Mixer[Bus.Effects].Muted);
        // Both the common section and a game's own are emptied, while hint_ksq is back at 1, so
        // the erased store is given its first values again.
        Assert.Equal((0, 1, 0), (stage.Store.Common.GetInt("TockensAvailable"), stage.Store.Common.GetInt("hint_ksq"), stage.Store.Section("Ludo").GetInt("Level")));
    }

    [Fact]
    public void TheWayToTheDesktopLeadsThroughTheMenu()
    {
        int left = 0, ended = 0;
        using var stage = ManyGames.Open(HubScene.Name, machine: m => m with { LeaveFullScreen = () => left++, Quit = () => ended++ });
        void Escape()
        {
            stage.Session.Input.KeyDown(Key.Escape);
            stage.Steps(1);
            stage.Session.Input.KeyUp(Key.Escape);
            stage.Run(.5f);
        }
        stage.Press("settings");
        stage.Run(.5f);
        // Escape first closes the open panel and must not touch full screen; with no panel left,
        // the second one leaves full screen.
        Escape();
        Assert.Equal((0, 0), (left, Panel.OpenIn(stage.Scene).Count()));
        Escape();
        Assert.Equal(1, left);
        stage.Press("settings");
        stage.Run(.5f);
        // Quit is reached from the panel's own button, and called once.
        stage.Press("Exit");
        Assert.Equal(1, ended);
    }
}

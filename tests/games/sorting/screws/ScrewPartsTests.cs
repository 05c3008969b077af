/*
 * Tests the combo counter, the camera fit and the music manager, each on a bare stage without a
 * level. Stage.Of runs the given callback to build the scene, and the callback hands the part back
 * through a captured variable. Time is then advanced by hand, and sound is judged by the names the
 * mixer has played.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;
using static Tessarine.Games.Sorting.Screws.MusicManagerGameBase;

namespace Tessarine.Tests.Games.Sorting.Screws;

/// <summary>Parts of the scene that stand by themselves.</summary>
public class ScrewPartsTests
{
    [Fact]
    public void AComboClimbsWhileStepsAreQuickAndStartsAnewAfterwards()
    {
        ComboSystem combo = null!;
        using var stage = Stage.Of(scene => combo = ComboSystem.Add(scene.Stage, 540, 960));
        combo.comboData.Clear();
        // Own steps with limits of 1, 1 and .5 s take the place of the built-in ones, so the runs
        // below fit them.
        combo.comboData.AddRange([new(TypeCombo.x1, 1, 1), new(TypeCombo.x2, 2, 1), new(TypeCombo.x3, 3, .5f)]);
        // The steps come .4 s apart, within each limit. The first one shows no text, and the
        // fourth stays at x3 because nothing is higher.
        foreach (string text in new[] { "", "Combo x2", "Combo x3", "Combo x3" })
        {
            combo.SetCombo();
            Assert.Equal((text, 1), (combo.tvCombo.Text, combo.progess.Amount));
            stage.Run(.4f);
        }
        // Together with the last .4 s this makes .6 s, past the .5 s of x3, so the combo ends.
        stage.Run(.2f);
        Assert.Equal(("", 0), (combo.tvCombo.Text, combo.lsCurrentComboData.Count));
        combo.SetCombo();
        Assert.Equal(TypeCombo.x1, combo.CurrentCombo!.typeCombo);
    }

    [Fact]
    public void TheCameraWidensUntilBothEdgesShow()
    {
        CameraScale fit = null!;
        using var stage = Stage.Of(scene => fit = scene.World.Add("camera").Add<CameraScale>());
        var camera = stage.Scene.Camera;
        float start = camera.HalfHeight;
        (fit.transformLeftPost, fit.transformRightPost) = (new(-4, 0), new(4, 0));
        fit.Init();
        stage.Run(1);
        Assert.Equal(start, camera.HalfHeight);

        fit.transformLeftPost = new(-5.5f, 0);
        fit.Init();
        // Init widens by .1 at once, and each later step adds a little more until the edge is in
        // view. The upper bound of 40 below shows that it stops in time.
        Assert.Equal(start + .1f, camera.HalfHeight, 4);
        stage.Steps(1);
        Assert.Equal(start + .201f, camera.HalfHeight, 4);
        stage.Run(1);
        Assert.InRange(camera.ToStage(fit.transformLeftPost).X, 0, 40);
    }

    /// <summary>
    /// Stored switches must be set before Init, which is why they go in through fill. The caller
    /// has to dispose of the stage.
    /// </summary>
    static (Stage, MusicManagerGameBase) Music(Action<Store>? fill = null)
    {
        MusicManagerGameBase music = null!;
        var stage = Stage.Of(scene => music = scene.Stage.Add("music").Add<MusicManagerGameBase>(), fill);
        music.Init();
        return (stage, music);
    }

    [Fact]
    public void TheGamesOwnSwitchSilencesEveryEffectFromTheStart()
    {
        var (stage, music) = Music(s => s.Section("NutGame").Set("ONOFF_SOUND", 0));
        using (stage)
        {
            music.PlayClickSound();
            music.PlayOneShot(Sounds.Pop, SourceAudio.Effect);
            music.PlayScrewInSound();
            stage.Session.Play(Sounds.Tap); // as every button does
            Assert.Equal([music.BGMusic.Name], Heard(stage));
            // The silence lasts as long as the manager does: once it is destroyed, effects are
            // heard again.
            music.Object.Destroy();
            stage.Session.Play(Sounds.Pop);
            Assert.Equal("Pop", Heard(stage).Last());
        }
    }

    static IEnumerable<string> Heard(Stage stage) => stage.Session.Mixer.Played.Select(h => h.Name);

    [Fact]
    public void TheHubsMusicSwitchRulesAtTheStart()
    {
        // Here 1 means muted, the reverse of ONOFF_SOUND, where 0 is off.
        var (stage, music) = Music(s => s.Common.Set("MUSIC", 1));
        using (stage) Assert.Equal((true, false), (music.musicSource.Mute, music.IsMusicPlaying));
    }

    [Fact]
    public void StoppedMusicCanBeginAgain()
    {
        var (stage, music) = Music();
        using (stage)
        {
            music.StopMusic();
            Assert.False(music.IsMusicPlaying);
            music.PlayBGMusic();
            Assert.True(music.IsMusicPlaying);
        }
    }

    [Fact]
    public void ASecondRootGoesAndTheFirstOnesMusicStaysAsItWas()
    {
        using var stage = Stage.Of(scene => GameController.Add(scene), s => s.Section("NutGame").Set("ONOFF_SOUND", 0));
        var first = GameController.Instance!.musicManager;
        GameController.Add(stage.Scene);
        // The second root needs these steps to go. Destroying a manager can lift the silence, so
        // the Tap below proves that the departing root leaves the first one's silence in place.
        stage.Steps(2);
        Assert.Same(first, Assert.Single(stage.All<MusicManagerGameBase>()));
        stage.Session.Play(Sounds.Tap);
        Assert.DoesNotContain("Tap", Heard(stage));
        Assert.True(first.IsMusicPlaying);
    }

    [Fact]
    public void ANamedSoundWaitsForItsTime()
    {
        // The second Beep comes after .1 s and is dropped, the third after .35 s and is heard.
        var (stage, music) = Music();
        using (stage)
        {
            music.PlayOneShot(NameMusic.Beep);
            stage.Run(.1f);
            music.PlayOneShot(NameMusic.Beep);
            Assert.Single(Heard(stage), ScrewSounds.Tick.Name);
            stage.Run(.25f);
            music.PlayOneShot(NameMusic.Beep);
            Assert.Equal(2, Heard(stage).Count(n => n == ScrewSounds.Tick.Name));
        }
    }
}

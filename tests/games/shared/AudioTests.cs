/*
 * Checks that a game's own stored "Music" value decides whether its music is muted; the common
 * section holds the opposite value, so reading the wrong one fails both cases.
 */
using Tessarine.Common;
using Tessarine.Engine.Testing;
using Tessarine.Games;

namespace Tessarine.Tests.Games.Shared;

public class AudioTests
{
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void AGamesOwnSwitchMutesItsMusic(int stored, bool mute)
    {
        using var stage = Stage.Of(s => ZOZAudioManager.Add<ZOZAudioManager>(s, Tunes.Hub),
            store => { store.Section("Test").Set("Music", stored); store.Common.Set("Music", 1 - stored); });
        stage.Steps(1);
        Assert.Equal(mute, stage.Find<ZOZAudioManager>().musicSource!.Mute);
    }
}

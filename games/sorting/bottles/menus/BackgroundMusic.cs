namespace Tessarine.Games.Sorting.Bottles;

/// <summary>The game's music, the same through levels and menus, with the loudness that the player has chosen.</summary>
public static class BackgroundMusic
{
    public static GameSound Begin(Scene scene) => GameSound.Add(scene, Tunes.Sorting, levels: ("musicVolume", "soundVolume"));
}

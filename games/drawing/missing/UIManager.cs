/*
 * Passes button presses on to the controller and formats the level's number.
 */
using System.Globalization;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>The words and buttons of the screen.</summary>
public sealed class UIManager : Component
{
    public static UIManager? instance => Session.Current.Find<UIManager>();
    public required GamePlayController Game { get; set; }

    /// <summary>
    /// At least two digits: 7 gives "LEVEL 07", 120 gives "LEVEL 120".
    /// </summary>
    public static string ShowLevelNumber(int number) => string.Create(CultureInfo.InvariantCulture, $"LEVEL {number:00}");
    public void OnNextPressed() => Game.Next();
    public void HintPressed() => Game.ShowHint();
}

/*
 * Offers a room again as a challenge and counts the pictures won. CheckForChallengeLevel decides
 * whether to ask, the popup leads to PlayChallengeLevel or SkipChallengeLevel, and OnStep watches
 * for the win. The count and the finished rooms are saved in Progress, while the flags of the
 * running attempt lie in the session's game state.
 */
using Tessarine.Common;
using Tessarine.Services;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Every tenth room can be played again as a challenge, for a picture. No button offers it.</summary>
public sealed class Challenge : Component
{
    const string Pictures = "ChallengeLevel", Done = "ChallengeCompleteLevel";
    static readonly string[] challengeLevelSprites = ["trophy", "medal", "gem", "ring", "rocket", "unicorn", "castle", "dragon", "ufo", "rainbow"];

    sealed class Visit { public bool IsPlayed, IsAsked = true; }
    Visit visit => Session.GameState<Visit>();
    Panel? challengeLevelPopup;

    public required LevelRun Level;
    public required HandPlay Play;
    public int ChallengeLevel => Session.Progress.GetInt(Pictures);
    public bool IsChallengeLevel => visit.IsPlayed;
    string Key => $"{Done}{Level.Number - 1}";

    /// <summary>
    /// This runs at each step while the room stands won; Completed clears IsPlayed, so one win
    /// counts once.
    /// </summary>
    protected override void OnStep() { if (Level.Outcome == LevelStatus.Win) Completed(); }

    /// <summary>
    /// Labels 11, 21, 31 and so on pass. A room already skipped or completed does not, nor does any
    /// other after a completed challenge has cleared IsAsked.
    /// </summary>
    public bool CheckForChallengeLevel() =>
        Level.Label > 1 && (Level.Label - 1) % 10 == 0 && Session.Progress.GetInt(Key) != 1 && Preferences.CurrentLevel <= HandScene.Rules.Count && visit is { IsPlayed: false, IsAsked: true };

    public void OpenChallengeLevelPopup()
    {
        // The hand is held still while the panel is open; SkipChallengeLevel lets it go again.
        Play.Hand.isAllowedToDrag = false;
        challengeLevelPopup = Panel.Show(Scene, "challenge", panel =>
        {
            var o = panel.Object;
            o.Board(new(110, 560, 970, 1400), "Challenge!", Pal.Guava);
            // After ten wins the count is 10, past the last index, and the clamp stays with the
            // rainbow.
            o.Add("picture", 540, 900).Show(Catalogue.Picture(challengeLevelSprites[Math.Clamp(ChallengeLevel, 0, challengeLevelSprites.Length - 1)], 150));
            o.Pill("Play", 690, 1230, 420, 170, Pal.Fern, PlayChallengeLevel);
            o.Pill("Skip", 310, 1230, 280, 130, Pal.Sky, SkipChallengeLevel);
        }).Pause();
    }

    public void PlayChallengeLevel()
    {
        // Set before the retry, because Completed ignores a win without it.
        visit.IsPlayed = true;
        Level.Retry();
    }

    /// <summary>The room itself goes on; it counts only when it is won.</summary>
    public void SkipChallengeLevel()
    {
        visit.IsPlayed = false;
        Session.Progress.Set(Key, 1);
        Play.Hand.AllowDrag();
        challengeLevelPopup?.Close();
    }

    /// <summary>The next picture is another one.</summary>
    public void Completed()
    {
        if (!visit.IsPlayed) return;
        Session.Progress.Set(Pictures, ChallengeLevel + 1);
        Session.Progress.Set(Key, 1);
        (visit.IsPlayed, visit.IsAsked) = (false, false);
    }
}

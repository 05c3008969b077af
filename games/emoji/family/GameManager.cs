namespace Tessarine.Games.Emoji;

/// <summary>What the family knows as long as the program runs, and then forgets.</summary>
public sealed class GameManager
{
    public static GameManager Instance => Session.Current.State<GameManager>();

    public bool ViberationOn { get; set; } = true;
    /// <summary>The panel behind the gear is open: no game of the family takes a touch.</summary>
    public bool isSettingPanelOn { get; set; }
    public int NoOfTotalMerges { get; set; }

    // the picture that is being put together
    public int NoOfLayersPlaced { get; set; }
    public int NoOfLayersPlaced_2 { get; set; }
    public bool isPartOneDone { get; set; }
}

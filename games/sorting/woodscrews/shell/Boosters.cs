using Tessarine.Services;

namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>Undo and screwdriver. Their buttons ask first and take the price; only then are these called.</summary>
public sealed partial class NutBoltManager
{
    const string UndoKey = "Undo", ScrewDriverKey = "ScrewDriver";

    public TockenManagerScript undoBtn = null!, screwDriverBtn = null!;

    public void CheckPowerupButtons() => ReactivePowerupButtons();

    public void Undo()
    {
        if (!levelManager.CanUndo) return;
        levelManager.UndoLastMove();
        EventsManager.BoosterCount++;
        UpdateUiOfTokens();
    }

    public void ScrewDriver()
    {
        levelManager.PutDown();
        levelManager.ClearLastMove();
        levelManager.ReadyScrewDriver();
        EventsManager.BoosterCount++;
        UpdateUiOfTokens();
    }

    public void ReactivePowerupButtons() => UpdateUiOfTokens();

    void UpdateUiOfTokens()
    {
        undoBtn.UpdateHintUI();
        screwDriverBtn.UpdateHintUI();
    }
}

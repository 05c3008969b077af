namespace Tessarine.Games.Tiles;

/// <summary>The first level points at its tiles; later ones announce what is new.</summary>
public sealed partial class UIManager
{
    public const int TutorialTiles = 3;
    const int FirstBoosters = 3;
    const float FromAbove = 200;
    /// <summary>Within the row of boosters.</summary>
    const int UnderVeil = -50;
    /// <summary>In place of the star bar, on the tray, and above a hand that points at a booster.</summary>
    const float HintY = 222, TrayY = 1574, OverHandY = 1430;

    PointingHand? hand;
    SceneObject? hint;
    Aim? pointing;
    /// <summary>The undo button is explained after the next pick that leaves something to undo.</summary>
    bool isUndoTutorial;

    void CheckForTutorial()
    {
        if (levelLoader.currentLevel != 0 || Static.isPlayingDailyChallenge) { UnlockBoosters(); return; }
        // who left in the middle is shown three again
        Static.firstLevelTutorial = 0;
        GetTileForTutorial();
    }

    // ------------------------------------------------------------------ the first level

    void GetTileForTutorial()
    {
        if (Level.generator.GetTileForTutorials() is not { } tile) { EndTutorial(); return; }
        Board.onlyTile = tile;
        var at = Pile.Place(tile.spot);
        if (hand == null)
        {
            hand = Scene.Stage.PointAt(at);
            hand.Object.Layer = TilePiece.TopLayer + 1;
        }
        else hand.Tap(at);
        if (hint != null) return;
        hint = Scene.Stage.Title("Tap three of a kind", 540, HintY, 72, name: "tutorial hint").Object;
        Pile.Stars.Object.Alpha = 0;
    }

    void TutorialPicked()
    {
        if (++Static.firstLevelTutorial < TutorialTiles) GetTileForTutorial(); else EndTutorial();
    }

    void EndTutorial()
    {
        Log.Info("In Game Tutorial Completed");
        hand?.Leave();
        hint?.FadeTo(0, .2f).Then(hint.Destroy);
        Pile.Stars.Object.FadeTo(1, .2f);
        (hand, hint, Board.onlyTile) = (null, null, null);
        UnlockBoosters();
    }

    /// <summary>Each comes with a few uses.</summary>
    void UnlockBoosters()
    {
        if (Preferences.MagicUnlockState == 0) { Preferences.MagicUnlockState = 1; Preferences.Magic += FirstBoosters; }
        if (Preferences.ShuffleUnlockState == 0) { Preferences.ShuffleUnlockState = 1; Preferences.Shuffle += FirstBoosters; }
        if (Preferences.UndoUnlockState == 0) { Preferences.UndoUnlockState = 1; Preferences.Undo += FirstBoosters; }
        UpdatePowerupState();
    }

    // ------------------------------------------------------------------ something new

    /// <summary>What this level still has to announce.</summary>
    Feature? News => Static.isPlayingDailyChallenge || Preferences.SpecialTileLastLevel >= Preferences.Level ? null : Feature.All.FirstOrDefault(f => f.Level == Preferences.Level);

    void OpenTutorial()
    {
        if (isLevelEnded || News is not { } feature) return;
        Preferences.SpecialTileLastLevel = feature.Level;
        if (feature.IsClock) Preferences.TimeTutorialSeen = 1;
        Board.UnHoldAllTiles();
        UnlockPanel.Show(this, feature);
    }

    /// <summary>The panel has been closed by its cross: new tiles are shown on the board, a booster's lesson stays away.</summary>
    public void CloseUnlockPanel(Feature feature)
    {
        if (feature.Kind == SpecialTile.None) return;
        var shown = Pile.Of(feature.Kind).ToArray();
        if (shown.Length > 0) Aim.Begin(Scene, shown, feature.Tip, TakeWhatIsTouched, TrayY);

        // the press that ends the lesson does what it says
        void TakeWhatIsTouched() { if (!Input.IsPressed(Key.Escape)) Board.Tap(Input.Pointer.Position); }
    }

    /// <summary>Straight on with the game; a new booster is pointed at.</summary>
    public void TryPress(Feature feature)
    {
        if (feature.IsClock && isTimerLevel) OpenTimerPanel();
        if (feature.Booster is not { } booster) return;
        if (booster == "magic") Preferences.MagicTutorial = 1;
        if (booster == "shuffle") Preferences.ShuffleTutorial = 1;
        if (booster == "undo") Preferences.UndoTutorial = 1;
        if (booster == "undo" && !Level.IsUndo) isUndoTutorial = true; else PointAtBooster(booster);
    }

    /// <summary>Until it is used, or something beside it is pressed; the others lie under the veil as long.</summary>
    void PointAtBooster(string name)
    {
        isUndoTutorial = false;
        if (Scene.Stage.Child(name) is not { } button) return;
        var others = button.Parent!.Children.Where(o => o != button).ToArray();
        // it puts them back when it ends
        pointing = Aim.Begin(Scene, others, "Try it now", () => EndPointing(), OverHandY);
        foreach (var o in others) o.Layer = UnderVeil;
        // from above: there is no room for the hand beneath the button
        pointing.Object.Add("pointer", button.WorldPosition - new Vector2(0, 40), o => (o.Layer, o.Turn) = (40, FromAbove)).PointAt(default);
    }

    void EndPointing()
    {
        pointing.OrGone()?.End();
        pointing = null;
    }
}

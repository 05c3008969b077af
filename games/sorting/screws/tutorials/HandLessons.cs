namespace Tessarine.Games.Sorting.Screws;

/// <summary>A hand that taps on the thing to press.</summary>
public abstract class HandLesson : TutorialBase
{
    const float Tap = .42f, Reach = 22, ForButtons = .7f, WavesAtButtons = 8;
    SceneObject? currentHand;

    protected void Point(SceneObject at, float x, float y, bool fromBelow = false)
    {
        if (currentHand.OrGone() != null) return;
        // the stage measures down in its own units, the world up in larger ones
        float unit = at.InWorld ? -1 / at.Scene.Camera.Unit : 1;
        at.Add("hand", o =>
        {
            currentHand = o;
            o.Order = 600;
            o.Position = new Vector2(x * MathF.Abs(unit), y * unit);
            o.Scale = new(1 / MathF.Max(.5f, at.InWorld ? at.Scale.X : 1));
            o.Show(PointingHand.Picture);
            o.Alpha = 0;
            o.FadeTo(1, .2f);
            if (fromBelow)
            {
                (o.Turn, o.Scale) = (22, new(ForButtons));
                // an offer, not an order: who doesn't want the booster is left in peace until the next level
                o.FadeTo(0, .5f).After(WavesAtButtons);
            }
            o.MoveBy(new Vector2(fromBelow ? 0 : Reach * MathF.Abs(unit), Reach * unit), Tap).Loop();
        });
    }

    public override bool IsCanEndTut()
    {
        currentHand?.Destroy();
        currentHand = null;
        return true;
    }
}

/// <summary>Points at a post, at its top nut or where that would be. It belongs to the level that is played: the stored one is the next as soon as that is won.</summary>
public abstract class PileLesson(int level) : HandLesson
{
    public override bool IsCanShowTut() => Play.playerContain.Level == level && base.IsCanShowTut();
    protected void Point(PileBase pile) => Point(pile.Object, 8, -1.4f * NutArt.Step);
}

public sealed class Tutotial_Level_1_Step_1() : PileLesson(1)
{
    public override string nameTut => "TUTOTIAL_LEVEL_1_STEP_1";
    public override void StartTut() => Point(Play.playerContain.currentPileInGame[0]);
}

/// <summary>The first screw is up: it wants to go to the other pile.</summary>
public sealed class Tutotial_Level_1_Step_2() : PileLesson(1)
{
    public override string nameTut => "TUTOTIAL_LEVEL_1_STEP_2";
    public override void StartTut()
    {
        controller.Session.Log.Info("Tutotial_Level_1_Step_2");
        var piles = Play.playerContain.currentPileInGame;
        Point(piles[1] != Play.playerContain.currentPile ? piles[1] : piles[0]);
    }
}

public sealed class Tutotial_Level_2_Step_1() : PileLesson(2)
{
    public override string nameTut => "TUTOTIAL_LEVEL_2_STEP_1";
    public override void StartTut() => Point(Play.playerContain.currentPileInGame[0]);
}

/// <summary>Points at a booster, never at a hidden one.</summary>
public abstract class BoosterLesson : HandLesson
{
    protected abstract Button Target { get; }
    public override bool IsCanShowTut() => Target.Object.Active && Target.Ready && base.IsCanShowTut();
    /// <summary>It reaches in over the window's lower edge, so that it hides no post however long it stays.</summary>
    public override void StartTut() => Point(Target.Object, 10, 0, fromBelow: true);
}

public sealed class Tutorial_RedoBooster_Step_1 : BoosterLesson
{
    const int Level = 6;
    public override string nameTut => "Tutorial_RedoBooster_Step_1";
    protected override Button Target => Play.gameScene.btnReturn;
    public override bool IsCanShowTut() => UseProfile.CurrentLevel == Level && !UseProfile.IsShowTutRedo && base.IsCanShowTut();
    public override bool IsCanEndTut()
    {
        UseProfile.IsShowTutRedo = true;
        base.IsCanEndTut();
        Play.tut_BoosterAddPile.StartTut();
        return true;
    }
}

public sealed class TutorialAddPileBooster_Step_1 : BoosterLesson
{
    const int FromLevel = 6;
    public override string nameTut => "TutorialAddPileBooster_Step_1";
    protected override Button Target => Play.gameScene.btnAddPile;
    public override bool IsCanShowTut() => UseProfile.CurrentLevel >= FromLevel && !UseProfile.IsShowTutAddPile && base.IsCanShowTut();
    public override bool IsCanEndTut()
    {
        UseProfile.IsShowTutAddPile = true;
        controller.Session.Log.Info("IsCanEndTut");
        return base.IsCanEndTut();
    }
}

public sealed class Tutorial_RemoveBoomBooster_Step_1 : BoosterLesson
{
    public override string nameTut => "Tutorial_RemoveBoomBooster_Step_1";
    protected override Button Target => Play.gameScene.btnRemoveBoom;
    public override bool IsCanShowTut() => !UseProfile.IsShowTutRemoveBoomBooster && base.IsCanShowTut();
}

public sealed class Tutorial_RemoveLockBooster_Step_1 : BoosterLesson
{
    public override string nameTut => "Tutorial_RemoveLockBooster_Step_1";
    protected override Button Target => Play.gameScene.btnRemoveCage;
    public override bool IsCanShowTut() => !UseProfile.IsShowTutRemoveLockBooster && base.IsCanShowTut();
}

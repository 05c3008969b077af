#if DEBUG
namespace Tessarine.Games.Sorting.Screws;

/// <summary>For whoever builds levels: F1 opens it, typed digits name the level to go to. Not part of a release.</summary>
public sealed class DeveloperPanel : Component
{
    const int Gift = 20;
    SceneObject testPanel = null!;
    Label input = null!;
    bool isOff;

    protected override void OnCreated() => testPanel = Object.Add("testPanel", o =>
    {
        o.Layer = 200;
        o.Show(new("screw test panel", new(100, 560, 980, 1200), c => Kit.Panel(c, new(110, 570, 970, 1180))));
        input = o.Label("", 540, 690, 80);
        input.Object.Order = 1;
        (string Text, Action What)[] buttons = [("Go to level", OnClickPasslevel), ("Controls on, off", OnOffUI), ("Boosters +20", CheatBooster)];
        for (int i = 0; i < buttons.Length; i++) o.Pill(buttons[i].Text, 540, 820 + i * 130, 620, 110, Pal.Sky, buttons[i].What, size: 50).Object.Order = 1;
        o.SetActive(false);
    });

    protected override void OnStep()
    {
        if (Input.IsPressed(Key.F1)) OpenTest();
        if (!testPanel.ActiveSelf) return;
        if (Input.IsPressed(Key.Delete)) input.Text = "";
        input.Text += Input.Typed;
    }

    public void OpenTest()
    {
        testPanel.SetActive(!testPanel.ActiveSelf);
        Input.WantsText = testPanel.ActiveSelf;
    }

    public void OnClickPasslevel()
    {
        if (!int.TryParse(input.Text, out int level)) return;
        UseProfile.CurrentLevel = level;
        Session.Load(ScrewScene.Name);
    }

    /// <summary>For pictures of the board alone.</summary>
    public void OnOffUI()
    {
        isOff = !isOff;
        foreach (string name in new[] { "screen", "top bar" }) Scene.Stage.Child(name)!.Alpha = isOff ? 0 : 1;
    }

    public void CheatBooster()
    {
        UseProfile.RedoBooster += Gift;
        UseProfile.AddPileBooster += Gift;
        UseProfile.CurrentNumRemoveCage += Gift;
        UseProfile.CurrentNumRemoveBomb += Gift;
    }
}
#endif

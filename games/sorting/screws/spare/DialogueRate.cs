/*
 * Asks for a rating and then moves the game on. Lay builds the two buttons and the row of stars; a
 * tap runs ClickStar, which sets countStar and repaints the row from it. Both buttons end in
 * NextLevel, which hands the box to Winbox.GoOn, so the step to the next level follows the same
 * rules as after a win. Next works apart from that, on counters of its own in the progress store.
 */
using Tessarine.Services;
using SkiaSharp;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Asks for one to five stars. Whatever the answer, the next level follows.</summary>
public sealed class DialogueRate : FriendBox
{
    const int Stars = 5;
    const float StarsY = 1072, Apart = 150, Radius = 66;

    readonly Sprite[] lstImgStar = new Sprite[Stars];
    public Button btnClose { get; private set; } = null!;
    public Button btnConfirm { get; private set; } = null!;
    /// <summary>Stars chosen.</summary>
    public int countStar { get; private set; }
    public int FullStars => lstImgStar.Count(s => s.Picture == Full);

    static readonly Picture Empty = new("rate star empty", Kit.Box(0, 0, 160, 160), c => Kit.Star(c, 0, 0, Radius, false));
    static readonly Picture Full = new("rate star full", Kit.Box(0, 0, 170, 170), c => Kit.Star(c, 0, 0, Radius));

    public static DialogueRate Setup()
    {
        var box = Popups.Keep<DialogueRate>();
        box.Show();
        return box;
    }

    internal override void Lay(SceneObject o)
    {
        btnConfirm = Lay(o, "Do you like it?", Pal.Sky, Mood.Happy, "Rate", RateAction, name: "btnConfirm", room: 150);
        btnClose = o.IconButton("btnClose", 946, 576, 60, Pal.Cherry, Kit.Close, Live(CloseAction));
        for (int i = 0; i < Stars; i++)
        {
            // The press handler runs after the loop has moved i on, so each star keeps a number of
            // its own.
            int count = i + 1;
            o.Add($"star {count}", 540 + (i - 2) * Apart, StarsY, s =>
            {
                lstImgStar[i] = s.Show(Empty);
                s.Add<Touch>(t => t.Area = Kit.Box(0, 0, Apart - 4, Apart)).Pressed += _ => { Session.Play(Sounds.Tap); ClickStar(count); s.Punch().Unscaled(); };
            });
        }
    }

    public void InitState() => ClickStar(0);

    public void ClickStar(int index)
    {
        countStar = Math.Clamp(index, 0, Stars);
        // Stars below the count are filled: a 3 fills places 0 to 2, and a 0 empties the row.
        for (int i = 0; i < Stars; i++) lstImgStar[i].Picture = i < countStar ? Full : Empty;
    }

    public void RateAction()
    {
        // With no star chosen the press does nothing and the box stays.
        if (countStar < 1) return;
        // Only the full five switch off CanShowRate; one to four leave it as it was.
        if (countStar == Stars) UseProfile.CanShowRate = false;
        NextLevel();
    }

    public void CloseAction() => NextLevel();

    public void NextLevel() => Winbox.GoOn(this);

    public void ShowTextThankRate() => GameController.Instance?.moneyEffectController.SpawnEffectText_FlyUp(
        Scene.Camera.ToWorld(btnConfirm.Object.WorldPosition), "Thank you for the review!", SKColors.White, true, false, null);

    /// <summary>Leafs through the program's scenes in their fixed order; past their number it picks any.</summary>
    public void Next()
    {
        var store = Session.Progress;
        var pages = Session.Program.Scenes.Pages;
        int level = store.GetInt("Level", 1), here = Enumerable.Range(0, pages.Count).First(i => (pages[i].Game, pages[i].Name) == (Scene.Game, Scene.Name));
        // With 10 pages, levels 1 to 8 go to the following page; from 9 on one of the pages 0 to 8
        // is drawn, as the upper bound is left out.
        Session.Load(level < pages.Count - 1 ? here + 1 : Random.Next(pages.Count - 1));
        store.Set("Level", level + 1);
        store.Set("levelnumber", store.GetInt("levelnumber", 1) + 1);
    }
}

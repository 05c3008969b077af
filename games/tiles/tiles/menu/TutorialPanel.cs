namespace Tessarine.Games.Tiles;

/// <summary>What lies behind a button of the menu.</summary>
public enum MenuPlace { Shop, Piggy, Quest, BoatRace, Streak }

/// <summary>At that level the menu points at the button, unless the player has been shown such a place before.</summary>
public sealed record MenuTutorial(int level, MenuPlace place, Button button, string text);

/// <summary>Points at one new button when the player comes from a level, until he presses it or something else.</summary>
public sealed class TutorialPanel : Component
{
    /// <summary>The hand comes from above, and the line stands over it.</summary>
    const float FromAbove = 200, TextY = 1422;

    static readonly (MenuPlace Place, float After, Func<int> Watched, Action Watch)[] places =
    [
        (MenuPlace.Shop, 1.5f, () => Preferences.FirstShopTutorialWatched, () => Preferences.FirstShopTutorialWatched = 1),
        (MenuPlace.Piggy, 1.4f, () => Preferences.FirstPiggyTutorialWatched, () => Preferences.FirstPiggyTutorialWatched = 1),
        (MenuPlace.Quest, 1.45f, () => Preferences.FirstTreasureTutorialWatched, () => Preferences.FirstTreasureTutorialWatched = 1),
        (MenuPlace.BoatRace, 1.85f, () => Preferences.FirstBoatRaceTutorialWatched, () => Preferences.FirstBoatRaceTutorialWatched = 1),
        (MenuPlace.Streak, 1.85f, () => Preferences.FirstStreakTutorialWatched, () => Preferences.FirstStreakTutorialWatched = 1),
    ];

    Aim? panel;

    public IReadOnlyList<MenuTutorial> tutorials { get; set; } = [];
    public MenuTutorial? activeTutorial { get; private set; }

    /// <summary>Whoever lacks lives came for them: their clock and their refill lie where the line would stand.</summary>
    protected override void OnStart() { if (Static.cameFromGameplay && Lives.Count >= Lives.Most) CheckForTutorial(); }

    public void CheckForTutorial()
    {
        activeTutorial = tutorials.FirstOrDefault(t => t.level == Preferences.Level && places[(int)t.place].Watched() == 0);
        if (activeTutorial is not { } found) return;
        places[(int)found.place].Watch();
        Object.Rest(places[(int)found.place].After).Then(Active);
    }

    void Active()
    {
        if (activeTutorial is not { button: var button } shown) return;
        panel = Aim.Begin(Scene, [button.Object], shown.text, TutorialEnd, TextY);
        panel.Object.Add("pointer", button.Object.WorldPosition - new Vector2(0, 40), o => (o.Layer, o.Turn) = (40, FromAbove)).PointAt(default);
        var press = button.Clicked;
        button.Clicked = () => { TutorialEnd(); press(); };
    }

    public void TutorialEnd()
    {
        panel.OrGone()?.End();
        (panel, activeTutorial) = (null, null);
    }
}

/*
 * Fills a panel with rooms, one shown at a time, and sells their things for points. Open shows the
 * panel, OnCreated builds it, and Turn changes the room. Each ToiletItem handles its own purchase
 * and then calls TellCoins, which makes UpdateCoins write the new count and, once nothing is left
 * to buy, put a title in place of the button for more points. Points and bought things live in
 * Preferences, so they must be stored there before TellCoins is called.
 */
namespace Tessarine.Games.Rescue;

/// <summary>Three rooms that the points of all three games furnish. The counter in the top bar opens them.</summary>
public sealed class MenuManager : Component
{
    const int Gift = 150;
    const string GiftPlacement = "ToiletPoints";

    /// <summary>Raised when the points change; its listeners belong to the running session.</summary>
    sealed class Ears { public Action? Coins; }
    public static event Action? CoinUpdate
    {
        add => Session.Current.State<Ears>().Coins += value;
        remove => Session.Current.State<Ears>().Coins -= value;
    }
    public static void TellCoins() => Session.Current.State<Ears>().Coins?.Invoke();

    readonly List<SceneObject> rooms = [];
    Label toiletPoints = null!, title = null!;
    SceneObject more = null!, allHad = null!;
    public int currentIndex { get; private set; }

    /// <summary>The points of the purse, for the top bar of each game.</summary>
    public static Counter Counter(Scene scene) => Services.Counter.Coins(Preferences.GetToiletPoints, () => Open(scene));

    public static void Open(Scene scene)
    {
        // One panel at a time, and none while the scene is about to change.
        if (Panel.OpenIn(scene).Any() || scene.Session.IsLoading || LoadingOnHomeBtn.instance is { IsOnTheWay: true }) return;
        Panel.Show(scene, "rooms", panel =>
        {
            var o = panel.Object;
            o.Board(new(60, 200, 1020, 1740));
            o.IconButton("close", 976, 216, 60, Pal.Cherry, Kit.Close, () => panel.Close());
            o.Add<MenuManager>();
        }).Pause();
    }

    protected override void OnCreated()
    {
        title = Object.Title("", 540, 300, 84);
        for (int i = 0; i < RoomArt.Rooms.Count; i++) rooms.Add(Room(i));
        Object.IconButton("room before", 172, 1470, 70, Pal.Sky, Kit.Back, PreviousRoom).Shortcut = Key.Left;
        Object.IconButton("room after", 908, 1470, 70, Pal.Sky, Kit.Forth, NextRoom).Shortcut = Key.Right;
        Object.Add("purse", 540, 1470, o =>
        {
            o.Show(new("room purse", Kit.Box(0, 0, 420, 130), c =>
            {
                using var well = Kit.Block(0, 0, 380, 104, 46);
                Kit.Well(c, well, Pal.Ink.Body, 6);
                Kit.Coin(c, -128, 0, 42);
            }));
            toiletPoints = o.Label("", 30, 0, 60, SKColors.White);
        });
        more = Object.Pill($"+{Gift}", 540, 1628, 560, 138, Pal.Fern, () => Rewards.Ask(this, GiftPlacement, Give150Points), Kit.Play, 72, "more points").Object;
        allHad = Object.Title("All yours!", 540, 1628, 96).Object;
        // Starts at the room of the first thing still to be had: thing 7 lies in room 7 / 5 = 1.
        // When all are bought it is room 0. The rooms must exist by now, because FirstWish counts
        // them.
        Turn(Math.Max(0, FirstWish / RoomArt.Things), 0);
        UpdateCoins();
    }

    protected override void OnEnabled() => CoinUpdate += UpdateCoins;
    protected override void OnDisabled() => CoinUpdate -= UpdateCoins;

    SceneObject Room(int number) => Object.Add($"room {number}", 540, 880, room =>
    {
        room.Show(new($"potty room {number}", Kit.Box(0, 0, RoomArt.Wide + 40, RoomArt.High + 40), c => RoomArt.Paint(c, number)));
        // Things are numbered through all rooms: thing 3 of room 2 is 2 * 5 + 3 = 13. The index
        // has to be there before the item's OnCreated, which takes place and size from it.
        for (int i = 0; i < RoomArt.Things; i++) room.Add($"thing {i}", o => { o.Order = 10 + i; o.Add<ToiletItem>(t => t.itemIndex = number * RoomArt.Things + i); });
    });

    /// <summary>The first thing that isn't bought yet; -1 when there is nothing left to wish for.</summary>
    int FirstWish => Enumerable.Range(0, rooms.Count * RoomArt.Things).FirstOrDefault(t => Preferences.GetToiletItem(t) == 0, -1);

    public void UpdateCoins()
    {
        // The invariant culture writes 1250 as 1,250 whatever the device's language.
        toiletPoints.Text = Preferences.GetToiletPoints().ToString("N0", System.Globalization.CultureInfo.InvariantCulture);
        bool isAllHad = FirstWish < 0;
        more.SetActive(!isAllHad);
        allHad.SetActive(isAllHad);
    }

    public void NextRoom() => Turn((currentIndex + 1) % rooms.Count, 1);
    /// <summary>
    /// Adding the count first keeps the remainder from going below zero: from room 0 of 3 it gives
    /// 2 % 3 = 2, the last room.
    /// </summary>
    public void PreviousRoom() => Turn((currentIndex + rooms.Count - 1) % rooms.Count, -1);

    /// <summary>
    /// The way is 1 for a room that slides in from the right, -1 from the left, and 0 for one that
    /// is simply there, without slide or sound.
    /// </summary>
    void Turn(int to, int way)
    {
        currentIndex = to;
        for (int i = 0; i < rooms.Count; i++) rooms[i].SetActive(i == to);
        title.Text = RoomArt.Rooms[to].Name;
        if (way == 0) return;
        var room = rooms[to];
        // Quick turning can come back to a room that is still sliding; its old tweens would pull
        // against the new ones.
        room.KillTweens();
        (room.X, room.Alpha) = (540 + way * 60, .2f);
        // Unscaled, as the panel pauses the scene behind it and the slide has to go on meanwhile.
        room.MoveTo(new(540, room.Y), .18f).Eased(Eases.OutQuad).Unscaled();
        room.FadeTo(1, .18f).Unscaled();
        Session.Play(Sounds.Slide);
    }

    public void Give150Points()
    {
        Preferences.AddToiletPoints(Gift);
        TellCoins();
        PlayRewardSound();
        toiletPoints.Object.Punch(.15f).Unscaled();
    }

    public void PlayRewardSound() => Session.Play(Sounds.Coin);
}

/// <summary>A thing of a room: a dent with a price, until it is bought.</summary>
public sealed class ToiletItem : Component
{
    public int itemIndex;
    RoomThing Thing => RoomArt.Thing(itemIndex);
    public int itemCost => Thing.Cost;
    Button button = null!;

    protected override void OnCreated()
    {
        var t = Thing;
        Object.Position = new(t.X, t.Y);
        // Key and face are only placeholders here; Show sets both at once.
        button = Object.Button($"item {itemIndex}", 0, 0, Kit.Box(0, 0, t.Radius * 2, t.Radius * 2), "", (_, _) => { }, Press);
        Show();
    }

    bool IsBought => Preferences.GetToiletItem(itemIndex) != 0;

    void Show()
    {
        bool bought = IsBought;
        // The key changes together with the face, so the dent and the bought thing have different
        // ones.
        button.Key = $"room thing {itemIndex} {bought}";
        button.Face = (c, press) => RoomArt.Paint(c, Thing, itemIndex / RoomArt.Things, bought, press);
        button.Refresh();
    }

    void Press()
    {
        if (IsBought) { Object.Squash(.12f, .3f).Unscaled(); Session.Play(Sounds.Pop); }
        else UnlockItem();
    }

    public void UnlockItem()
    {
        // The order matters: a thing that is already bought never gets as far as Pay, so it isn't
        // paid for twice. When Pay says no, nothing is stored.
        if (IsBought || !Preferences.Purse.Pay(itemCost)) { button.Refuse(); return; }
        Preferences.SetToiletItem(itemIndex);
        UnlockObjects();
        MenuManager.TellCoins();
    }

    public void UnlockObjects()
    {
        Show();
        Object.Punch(.25f, .35f).Unscaled();
        Session.Play(Sounds.Star(3));
        Object.Parent!.Sparkle(Object.Position, 8);
    }
}

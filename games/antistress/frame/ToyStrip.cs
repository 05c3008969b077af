namespace Tessarine.Games.Antistress;

/// <summary>The row of items to choose from, the same for every toy. A wide window shows them all.</summary>
public sealed class ToyStrip : Component
{
    const float Top = 1600, Height = 260, Step = 196, First = 128, Middle = 122, Rim = 40;
    readonly List<ToyCard> cards = [];
    ScrollView list = null!;
    Sprite tray = null!;
    SKRect view;

    /// <summary>The items, small, in their order.</summary>
    public IReadOnlyList<Picture> Items { get; set; } = [];
    public required ToyFrame Toy { get; set; }
    /// <summary>An item has been pressed, open or locked.</summary>
    public Action<int> Pressed { get; set; } = _ => { };

    protected override void OnCreated()
    {
        tray = Object.Add("tray").Add<Sprite>();
        list = Object.ScrollView("items", new(0, Top, Camera.StageWidth, Top + Height), sideways: true, clips: false);
        list.Length = First * 2 + Step * (Items.Count - 1);
        for (int i = 0; i < Items.Count; i++)
        {
            int index = i;
            var button = list.Content.Button($"item {i}", First + Step * i, Middle, ToyCard.Area, "", (_, _) => { }, () => Pressed(index));
            cards.Add(button.Object.Add(new ToyCard { Picture = Items[index], Button = button, Locked = !Toy.IsOpen(index) }));
        }
    }

    protected override void OnStep()
    {
        if (view == Scene.Frame.View) return;
        view = Scene.Frame.View;
        float width = MathF.Min(view.Width, list.Length);
        list.Area = new(view.MidX - width / 2, Top, view.MidX + width / 2, Top + Height);
        var well = new SKRect(view.Left - Rim, Top, view.Right + Rim, Top + Height);
        tray.Picture = new($"toy tray {view.Left:0} {view.Width:0}", well, c =>
        {
            using var shape = Kit.Build(b => b.AddRect(well));
            Kit.Well(c, shape, Pal.Mix(Pal.DayCalm.Bottom, Pal.Lagoon.Shadow, .45f), 9);
        });
    }

    /// <summary>Marks the item as chosen and brings its button into sight.</summary>
    public void Choose(int index)
    {
        // the player may have scrolled on since
        if (cards[index].Chosen) return;
        for (int i = 0; i < cards.Count; i++) cards[i].Chosen = i == index;
        // the neighbours shall be seen too
        float left = Step * (index - 1), right = First * 2 + Step * (index + 1) - list.Area.Width;
        float to = Math.Clamp(Math.Clamp(list.Offset, MathF.Min(right, left), left), 0, list.Last);
        if (to != list.Offset) list.Glide(to);
    }

    public void Open(int index) => cards[index].Unlock();

    /// <summary>The first locked item glides into sight, hops and glows: there is more than what is open.</summary>
    public void ShowMore()
    {
        if (cards.FindIndex(c => c.Locked) is not (>= 0 and var index)) return;
        float to = Math.Clamp(First + Step * index - list.Area.Width / 2, 0, list.Last);
        if (to != list.Offset) list.Glide(to);
        var card = cards[index].Object;
        Call(() => { card.Punch(.22f, .6f); card.Sparkle(new(0, 0)); }, Notice);
    }
    const float Notice = .5f;
}

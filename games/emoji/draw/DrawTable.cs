namespace Tessarine.Games.Emoji.Draw;

/// <summary>One riddle after the other. Whoever has been drawn moves to the meadow; when it is full it is shown as a whole, and a new one begins.</summary>
sealed class DrawTable : Component
{
    /// <summary>How many pictures have been drawn, and how many full meadows have been shown.</summary>
    const string DrawnKey = "DrawnPictures", MeadowsKey = "FullMeadows";
    const string Question = "What will it be?";
    /// <summary>Seconds in which the last friend joins the others, and in which a full meadow is looked at before the way on is offered.</summary>
    const float Joins = 1.1f, Looks = 1.8f;

    int shown;

    public required Pen Pen { get; init; }
    public required Meadow Meadow { get; init; }
    public required Label Says { get; init; }
    public required SceneObject Hint { get; init; }
    public required Button Next { get; init; }

    Section Store => FamilyProgress.Of(Session).Store;
    int Drawn => Math.Max(0, Store.GetInt(DrawnKey));
    int FullMeadows => Drawn / DrawPictures.All.Length;
    bool IsMeadowDue => FullMeadows > Store.GetInt(MeadowsKey);

    protected override void OnCreated()
    {
        Next.Object.SetActive(false);
        Pen.Finished = () =>
        {
            Store.Set(DrawnKey, Drawn + 1);
            Say(DrawPictures.All[shown].Answer);
            Meadow.Cheer();
            Offer(GoOn);
        };
    }

    protected override void OnStart()
    {
        // who left before he saw his full meadow finds it now
        Meadow.Fill(IsMeadowDue ? DrawPictures.All.Length : Drawn % DrawPictures.All.Length);
        if (IsMeadowDue) ShowMeadow(); else Begin();
    }

    void Say(string text)
    {
        Says.Text = text;
        Says.Object.Punch(.15f, .3f);
    }

    void Offer(Action next)
    {
        Next.Clicked = () => { ShowNext(false); next(); };
        Next.Object.SetActive(true);
        ShowNext(true);
        Next.Object.Scale = new(.6f);
        Next.Object.ScaleTo(1, .25f).Eased(Eases.OutBack);
    }

    /// <summary>It hides without being switched off: the next press at the place of a button that has gone would be lost, and here it draws.</summary>
    void ShowNext(bool on)
    {
        Next.Object.Alpha = on ? 1 : 0;
        Next.Object.Need<Touch>().Enabled = on;
    }

    void GoOn()
    {
        if (Pen.Release() is { } picture) Meadow.Welcome(shown, picture);
        if (!IsMeadowDue) { Begin(); return; }
        Says.Object.SetActive(false);
        Call(ShowMeadow, Joins);
    }

    void Begin()
    {
        shown = Drawn % DrawPictures.All.Length;
        Hint.SetActive(true);
        Says.Object.SetActive(true);
        Say(Question);
        Pen.Begin(shown);
    }

    void ShowMeadow()
    {
        Store.Set(MeadowsKey, FullMeadows);
        Hint.SetActive(false);
        Says.Object.SetActive(true);
        Say("All your friends!");
        Pen.LieDown();
        Meadow.Open();
        Call(() => Offer(() => { Meadow.Leave(); Begin(); }), Looks);
    }
}

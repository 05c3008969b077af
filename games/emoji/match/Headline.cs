namespace Tessarine.Games.Emoji.Match;

/// <summary>
/// The level's question in large letters: it stands over the cards for a moment, and touches pass through it. Who then does
/// nothing for long sees it once more.
/// </summary>
sealed class Headline : Component
{
    const float Comes = .3f, Stays = 1.3f, Width = 960, Size = 150, Patience = 6;
    /// <summary>Seconds until it has gone.</summary>
    public const float Seconds = Comes + Stays + .2f;

    bool shown;

    public string Text { get; set; } = "";
    /// <summary>False once there is nothing left to ask.</summary>
    public Func<bool> Asks { get; set; } = () => true;

    protected override void OnCreated()
    {
        (Object.Position, Object.Order, Object.Scale) = (new(540, 986), 300, default);
        Object.Add<Label>(l => (l.Text, l.Size, l.MaxWidth, l.Colour, l.Outline) = (Text, Size, Width, SKColors.White, Kit.Deep(Pal.Grape)));
        Show(Comes);
    }

    protected override void OnStep()
    {
        bool calm = Input.Calm > Patience && Time.SinceLoad > Patience;
        if (calm && !shown && Asks()) Show(0);
        shown = calm;
    }

    void Show(float after)
    {
        Object.ScaleTo(1, .24f).Eased(Eases.OutBack).After(after);
        Object.ScaleTo(0, .16f).Eased(Eases.InBack).After(after + Stays);
    }
}

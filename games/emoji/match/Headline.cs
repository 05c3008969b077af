namespace Tessarine.Games.Emoji.Match;

/// <summary>
/// The level's question in large letters: it stands over the cards for a moment, and touches pass through it. Who then does
/// nothing for long sees it once more.
/// </summary>
sealed class Headline : Component
{
    const float Comes = .3f, Stays = 1.3f, Width = 960, Size = 150, Patience = 6;
    const float Reading = .4f;
    /// <summary>Seconds until it has gone.</summary>
    public const float Seconds = Comes + Stays + .2f;

    bool shown, goes;
    float read;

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
        // who has read it and goes on wants to see the cards
        if (Object.Scale.X < .95f) (read, goes) = (0, false);
        else if (!goes && (read += Time.Delta) > Reading && Input.Pointer.Down) { goes = true; Go(0); }
    }

    void Show(float after)
    {
        Object.ScaleTo(1, .24f).Eased(Eases.OutBack).After(after);
        Go(after + Stays);
    }

    void Go(float after) => Object.ScaleTo(0, .16f).Eased(Eases.InBack).After(after);
}

namespace Tessarine.Games.Emoji.Match;

/// <summary>The level's question in large letters: it stands over the cards for a moment, and touches pass through it.</summary>
sealed class Headline : Component
{
    const float Comes = .3f, Goes = 1.6f, Width = 960, Size = 150;

    public string Text { get; set; } = "";

    protected override void OnCreated()
    {
        (Object.Position, Object.Order, Object.Scale) = (new(540, 986), 300, new(.01f));
        Object.Add<Label>(l => (l.Text, l.Size, l.MaxWidth, l.Colour, l.Outline) = (Text, Size, Width, SKColors.White, Kit.Deep(Pal.Grape)));
        Object.ScaleTo(1, .24f).Eased(Eases.OutBack).After(Comes);
        Object.ScaleTo(.01f, .16f).Eased(Eases.InBack).After(Goes).Then(Object.Destroy);
    }
}

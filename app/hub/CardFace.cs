using Tessarine.Services;

namespace Tessarine.App;

/// <summary>
/// Picture, name and badge on a card. They sink with it, but are painted only once: under the mouse and under a finger
/// a card has a dozen depths, and painting each whole would hold up the frame.
/// </summary>
sealed class CardFace : Component
{
    public required Button Card { get; set; }
    public required GameRecord Game { get; set; }

    protected override void OnStart()
    {
        var area = Card.Area;
        Object.Show(new($"card {Game.Key} {Game.Badge} {area.Height:0}", area, c => HubArt.CardFace(c, area, Game)));
        Card.Get<Touch>()!.Pressed += _ => LoadingTessarine.Expect(Session, Game);
    }

    protected override void OnLateStep() => Object.Y = HubArt.CardLip * Card.Press;
}

using Tessarine.Services;

namespace Tessarine.App;

/// <summary>
/// The cards are toys that want to be taken out: one swings when the mouse comes to it, now and then one hops by itself,
/// rather one that the player doesn't know yet, and so does that of the game from which he returns.
/// </summary>
sealed class CardLife : Component
{
    /// <summary>Degrees at first, and how often it swings in that time.</summary>
    const float Swing = 2.2f, SwingTime = .55f, Swings = 2;
    const float Hop = 26, HopTime = .15f, Landing = .05f;
    const float ShortestRest = 2.2f, LongestRest = 4.5f, Return = .35f;

    readonly HashSet<string> awaited = [];
    float rest = ShortestRest, welcome;
    SceneObject? last;

    public required MainMenuTessarine Menu { get; set; }

    /// <summary>The mouse has come to it.</summary>
    public void Greet(SceneObject card) { if (!Menu.List.IsMoving) Sway(card); }

    /// <summary>Here is what you have just played: each hops as soon as it rests in view.</summary>
    public void Welcome(IEnumerable<GameRecord?> games, float after = Return)
    {
        awaited.UnionWith(games.OfType<GameRecord>().Select(game => game.Key));
        welcome = MathF.Max(welcome, after);
    }

    protected override void OnStep()
    {
        (rest, welcome) = (rest - Clock.StepSeconds, welcome - Clock.StepSeconds);
        if (Menu.List.IsMoving) rest = MathF.Max(rest, ShortestRest);
        else if (awaited.Count > 0 && welcome <= 0 && Menu.Cards.FirstOrDefault(card => awaited.Contains(card.Name) && Menu.IsInView(card)) is { } played)
        {
            awaited.Remove(played.Name);
            rest = ShortestRest;
            Jump(played);
        }
        if (rest > 0) return;
        rest = ShortestRest + (LongestRest - ShortestRest) * Session.Looks.NextSingle();
        SceneObject[] seen = [.. Menu.Cards.Where(card => card != last && Menu.IsInView(card))], unknown = [.. seen.Where(card => !Menu.IsKnown(card))];
        if (unknown.Length > 0) seen = unknown;
        if (seen.Length > 0) Jump(seen[Session.Looks.Next(seen.Length)]);
    }

    void Jump(SceneObject card)
    {
        // the next one waits until it has landed: from the air it wouldn't come back to its place
        (last, welcome) = (card, Return);
        float y = card.Y;
        Sway(card);
        card.MoveYTo(y - Hop, HopTime).Eased(Eases.OutQuad).Unscaled().Then(() =>
            card.MoveYTo(y, HopTime).Eased(Eases.InQuad).Unscaled().Then(() => card.Squash(Landing, HopTime).Unscaled()));
    }

    static void Sway(SceneObject card) =>
        card.Change(SwingTime, t => card.Turn = t >= 1 ? 0 : Swing * (1 - t) * MathF.Sin(t * Swings * MathF.Tau)).Eased(Eases.Linear).Unscaled();
}

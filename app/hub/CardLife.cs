namespace Tessarine.App;

/// <summary>
/// The cards are toys that want to be taken out: one swings when the mouse comes to it, now and then one hops by itself,
/// and so does that of the game from which the player returns.
/// </summary>
sealed class CardLife : Component
{
    /// <summary>Degrees at first, and how often it swings in that time.</summary>
    const float Swing = 2.2f, SwingTime = .55f, Swings = 2;
    const float Hop = 26, HopTime = .15f, Landing = .05f;
    const float ShortestRest = 2.2f, LongestRest = 4.5f, Return = .35f;

    float rest = ShortestRest;
    SceneObject? last;

    public required MainMenuTessarine Menu { get; set; }

    /// <summary>The mouse has come to it.</summary>
    public void Greet(SceneObject card) { if (!Menu.List.IsMoving) Sway(card); }

    /// <summary>Here is the game that you have just played.</summary>
    public void Welcome(SceneObject card)
    {
        last = card;
        card.Rest(Return).Unscaled().Then(() => Jump(card));
    }

    protected override void OnStep()
    {
        rest -= Clock.StepSeconds;
        if (Menu.List.IsMoving) rest = MathF.Max(rest, ShortestRest);
        if (rest > 0) return;
        rest = ShortestRest + (LongestRest - ShortestRest) * Session.Looks.NextSingle();
        SceneObject[] seen = [.. Menu.Cards.Where(card => card != last && Menu.IsInView(card))];
        if (seen.Length > 0) Jump(last = seen[Session.Looks.Next(seen.Length)]);
    }

    static void Jump(SceneObject card)
    {
        float y = card.Y;
        Sway(card);
        card.MoveYTo(y - Hop, HopTime).Eased(Eases.OutQuad).Unscaled().Then(() =>
            card.MoveYTo(y, HopTime).Eased(Eases.InQuad).Unscaled().Then(() => card.Squash(Landing, HopTime).Unscaled()));
    }

    static void Sway(SceneObject card) =>
        card.Change(SwingTime, t => card.Turn = t >= 1 ? 0 : Swing * (1 - t) * MathF.Sin(t * Swings * MathF.Tau)).Eased(Eases.Linear).Unscaled();
}

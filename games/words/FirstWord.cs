namespace Tessarine.Games.Words;

/// <summary>Until a player has found his first word, a hand draws it for him whenever he rests.</summary>
sealed class FirstWord : Component
{
    /// <summary>Seconds of rest before the hand comes; how near it passes a letter that answers.</summary>
    const float Patience = 1.1f, Near = 30;

    PointingHand? hand;
    IReadOnlyList<Vector2> way = [];
    float rested;
    int next;

    /// <summary>False once a word is found.</summary>
    public Func<bool> Needed { get; set; } = () => false;
    /// <summary>The middles of the word's letters, in the units of this object.</summary>
    public Func<IReadOnlyList<Vector2>> Way { get; set; } = () => [];
    /// <summary>The hand passes over a letter of the way.</summary>
    public Action<int> Passes { get; set; } = _ => { };

    protected override void OnStep()
    {
        rested = Needed() && !Input.Pointer.Held ? rested + Time.Delta : 0;
        if (rested < Patience) { hand?.Leave(); way = []; return; }
        if (way.Count == 0)
        {
            way = Way();
            if (way.Count == 0) return;
            if (hand == null) hand = Object.PointAlong(way); else hand.Stroke(way);
            next = 0;
        }
        if (Vector2.Distance(hand!.Object.Position, way[next]) > Near) return;
        Passes(next);
        next = (next + 1) % way.Count;
    }
}

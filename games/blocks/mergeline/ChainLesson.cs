namespace Tessarine.Games.Blocks.MergeLine;

/// <summary>A hand draws a chain with doubled numbers until the player has made one. Who waits long later on sees the sweets of a chain nod.</summary>
public sealed class ChainLesson : Component
{
    const string TaughtKey = "taught";
    const float Idle = 8, NodApart = .14f;

    PointingHand? hand;
    int pointed = -1;
    double touched;

    public required ChainBoard Board { get; set; }
    public required Func<int, NMLineBlockController> Block { get; set; }

    public void Teach()
    {
        touched = Time.Now;
        if (Session.Progress.GetInt(TaughtKey) == 1) return;
        hand?.Leave();
        hand = Scene.Stage.PointAlong([.. Board.Example().Select(i => MergeLineScene.Place(i))]);
    }

    /// <summary>The player has made this chain.</summary>
    public void Learn(IReadOnlyList<int> chain)
    {
        if (chain.Any(i => Board.Numbers[i] != Board.Numbers[chain[0]])) Session.Progress.Set(TaughtKey, 1);
    }

    /// <summary>The player plays: nothing is shown.</summary>
    public void Rest()
    {
        touched = Time.Now;
        hand?.Leave();
        hand = null;
    }

    /// <summary>One step in which the board waits for the player.</summary>
    public void Wait()
    {
        // sweets nod as the hand comes over them
        if (hand is { Object.Alpha: > .5f } && NMLineGameMaster.At(hand.Object.Position) is { } under && under != pointed) Block(pointed = under).Object.Punch(.1f, .25f);
        if (hand == null && Time.Now - touched > Idle) Nod();
    }

    void Nod()
    {
        double since = touched = Time.Now;
        float after = 0;
        foreach (int i in Board.Example()) Call(() => { if (touched == since) Block(i).Object.Punch(.1f, .3f); }, after += NodApart);
    }
}

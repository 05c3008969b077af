/*
 * Holds the sounds of lock, seat and waiting child as clips, each described by a chain of notes
 * and noises.
 */
namespace Tessarine.Games.Rescue;

/// <summary>What doors, seats and waiting children sound like in all three games.</summary>
static class PottySounds
{
    /// <summary>
    /// Wait picks by index: 0 is the boy on C4 with 330 and 300, 1 the girl on E4 with 390 and 360.
    /// </summary>
    static readonly Clip[] waits =
        [.. new[] { "C4", "E4" }.Select((n, i) => new Clip($"PottyWait{i}", s => s.Glide(n, 330 + 60 * i, .14f, .5f).At(.18f).Glide(n, 300 + 60 * i, .18f, .5f).Level(.3f)))];

    public static Clip Wait(bool girl) => waits[girl ? 1 : 0];
    public static Clip Unlock { get; } = new("PottyUnlock", s => s.Ratchet(3, .05f).At(.2f).Wood("C4", .1f).Creak(.25f, .3f, 260).Level(.8f));
    public static Clip Seat { get; } = new("PottySeat", s => s.Thud("G2", .12f).Plip("C4", .12f, .7f).At(.09f).Pop("G4", .08f, .5f).Level(.8f));
}

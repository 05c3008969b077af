/*
 * Plays a show of 1.2 seconds around one tile and then destroys its own object. OnCreated builds
 * rays and crown and starts the sound; OnStep adds up age, from which Place works out every
 * position, turn and fade. Land runs once, when the crown arrives at .45 seconds, and tells the
 * owner through Crowned. The tile may vanish meanwhile, so Place and Land ask whether it is alive.
 */
namespace Tessarine.Games.Blocks.Slide;

/// <summary>
/// A value that isn't reached in every game: the crown flies over from the best score, gold rays turn round the tile, a fanfare
/// sounds. Each is greater than the last one, up to 2048. The board plays on meanwhile.
/// </summary>
public sealed class Coronation : Component
{
    public const int First = 256;
    const int Greatest = 4, RaysOrder = 7, CrownOrder = 30;
    const float Seconds = 1.2f, Flight = .45f, Turn = 40;
    static readonly Vector2 from = new(950, 208), onTile = new(-74, -112);

    /// <summary>
    /// The four rising notes share the flight, one about every .11 seconds, so that the thud falls
    /// on the landing.
    /// </summary>
    static readonly Clip[] fanfares = [.. Enumerable.Range(1, Greatest).Select(rank => new Clip($"SlideFanfare{rank}", s =>
    {
        string[] rising = ["C4", "E4", "G4", "C5"], chord = ["C5", "E5", "G5", "C6"];
        for (int i = 0; i < rising.Length; i++) s.At(i * Flight / rising.Length).Marimba(rising[i], .3f, .7f);
        s.At(Flight).Thud("C3", .12f, .7f);
        for (int i = 0; i < rank; i++) s.Bell(chord[i], .5f + .12f * rank, .9f);
        // the greatest ring twice
        if (rank > 2) { s.At(Flight + .3f); for (int i = 0; i < rank; i++) s.Bell(chord[i], .9f, .8f); }
        s.Reverb(.1f + .03f * rank).Loud(-19 + .5f * rank).Hush(6);
    }))];

    SceneObject rays = null!, crown = null!;
    bool landed;
    float age;

    public required MergeNumberMb Tile { get; set; }
    /// <summary>The crown has arrived.</summary>
    public Action Crowned { get; set; } = () => { };

    /// <summary>1 for 256, 4 for 2048 and all above.</summary>
    int Rank => Math.Clamp((int)MathF.Log2(Tile.Value / First) + 1, 1, Greatest);

    protected override void OnCreated()
    {
        // Tile needs its merged value by now. For 1024 the rank is 3, which gives a reach of 410
        // and 16 rays.
        int rank = Rank;
        float reach = 230 + 60 * rank;
        rays = Object.Add("rays", o =>
        {
            (o.Order, o.Alpha) = (RaysOrder, 0);
            o.Show(new($"slide rays {rank}", Kit.Box(0, 0, 2 * reach, 2 * reach), c => BoardParts.Rays(c, 0, 0, 90, reach, Pal.Honey.Light.A(.8f), 10 + 2 * rank)));
        });
        crown = Object.Add("crown", o =>
        {
            o.Order = CrownOrder;
            o.Show(new("slide crown", Kit.Box(0, 0, 160, 150), c => Signs.Crown(c, 0, 0, 66, -16)));
        });
        Session.Play(fanfares[rank - 1]);
        if (rank > 1) Call(() => Scene.Confetti(25 * rank), Flight);
        Place();
    }

    protected override void OnStep()
    {
        age += Time.Delta;
        // Landing is checked before the end, so even one long step past both times still calls
        // Crowned, on which the owner waits to crown the tile.
        if (age >= Flight && !landed) Land();
        if (age >= Seconds) { Object.Destroy(); return; }
        Place();
    }

    void Place()
    {
        // Without its tile the show stays where the rays last stood.
        var at = Tile.Alive ? Tile.Object.Position : rays.Position;
        rays.Position = at;
        rays.Turn = age * Turn;
        // Full after .15 seconds, then fading over the last .4: at age 1 the second factor is .5.
        rays.Alpha = MathF.Min(1, age / .15f) * MathF.Min(1, (Seconds - age) / .4f);
        float t = Eases.InOutQuad(MathF.Min(1, age / Flight));
        // The sine is 0 at both ends, so the arc lifts the crown by 130 halfway without moving its
        // start or goal.
        crown.Position = Vector2.Lerp(from, at + onTile, t) - new Vector2(0, 130 * MathF.Sin(t * MathF.PI));
        crown.Scale = new(1 + .8f * MathF.Sin(t * MathF.PI));
    }

    void Land()
    {
        landed = true;
        // The flying crown is hidden before Crowned lets the tile wear its own.
        crown.SetActive(false);
        Crowned();
        if (!Tile.Alive) return;
        Tile.Object.Punch(.12f + .03f * Rank, .4f);
        Object.Parent!.Sparkle(Tile.Object.Position, 4 + 3 * Rank);
    }
}

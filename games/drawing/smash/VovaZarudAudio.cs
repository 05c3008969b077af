/*
 * Builds the game's sounds as chains of synthesiser calls and plays them when other classes ask
 * for them through instance. The clips are static and shared; the component is looked up in the
 * session and may be null. The pen's pops go straight to the mixer because they need a pitch: half
 * a semitone more per point, up to one octave at point 24. The rest go through Session.Play.
 */
namespace Tessarine.Games.Drawing.Smash;

/// <summary>The game's sounds. The panels bring their own music.</summary>
public sealed class VovaZarudAudio : Component
{
    public static VovaZarudAudio? instance => Session.Current.Find<VovaZarudAudio>();

    static readonly Clip
        pop = new("PenPops", s => s.Plip("G4", .06f, .8f, .3f).Level(.4f)),
        iron = new("TurnsToIron", s => s.Thud("G2", .16f).Wood("D4", .16f, .7f).At(.03f).Bell("G3", .5f, .25f).Dull(1800).Level(.75f)),
        land = new("IronLands", s => s.Thud("C2", .16f).Wood("G3", .12f, .5f).Wood("G4", .09f, .7f).Dull(1600).Loud(-24)),
        hit = new("FruitHit", s => s.Thud("C2", .2f).Pop("C4", .08f, .7f).Felt(.06f, .6f, 1800).Loud(-22)),
        metal = new("Clank", s => s.Wood("A4", .18f).At(.01f).Bell("D4", .4f, .3f).Dull(2600).Level(.5f)),
        death = new("FruitGone", s => s.Glide("C5", 180, .22f, .5f).Dull(1500).Level(.4f)),
        blast = new("Boom", s => s.Thud("C1", .6f).Thud("G1", .4f, .8f).Felt(.5f, .8f, 700).Whoosh(.12f, .8f, 1400, 700).At(.015f).Pop("G4", .1f, .4f).At(.1f).Whoosh(.6f, .5f, 500, 120).Loud(-22)),
        fuse = new("Fuse", s => s.Felt(.8f, .6f, 4200).Ratchet(12, .06f, .4f).Level(.35f)),
        enemyLaugh = new("FruitLaughs", s => { for (int i = 0; i < 5; i++) s.At(i * .12f).Pluck(i % 2 == 0 ? "E4" : "C4", .12f, .9f); s.Dull(1300).Level(.6f); }),
        friendLaugh = new("FriendsLaugh", s =>
        {
            // Three rising notes a tenth of a second apart, each doubled by the same low plip at
            // pitch 523.
            foreach (var (t, n) in new[] { (0f, "G5"), (.1f, "C6"), (.2f, "E6") }) s.At(t).Plip(n, .14f, .7f, .05f).At(t).Plip(new Pitch(523), .12f, .3f, .05f);
            s.Reverb().Level(.5f);
        });
    /// <summary>
    /// Three variants that rise with i: the plip has pitch 190, 220 and 250, and the gurgle's two
    /// numbers climb along with it.
    /// </summary>
    static readonly Clip[] smash = [.. Enumerable.Range(0, 3).Select(i => new Clip($"Squelch{i}", s =>
        s.Gurgle(.28f, 1, 300 + 50 * i, 620 + 80 * i).Felt(.16f, .8f, 1500).At(.05f).Plip(new Pitch(190 + 30 * i), .14f, .8f, -.4f).Thud("E2", .12f, .6f).Level(.85f)))];

    /// <summary>The pen's pops climb along the line.</summary>
    public void PlayPop(int point) => Session.Mixer.PlayOnce(pop, .8f, MathF.Pow(2, Math.Min(point, 24) * .5f / 12));
    public void PlayIron() => Session.Play(iron);
    /// <summary>
    /// Heavy passes the contact speed divided by 12, clamped to .25 to 1, so a speed of 6 gives .5.
    /// </summary>
    public void PlayLand(float strength) => Session.Play(land, strength);
    public void PlayHit() => Session.Play(hit);
    public void PlayMetal() => Session.Play(metal);
    /// <summary>
    /// The bound follows the array, so a further variant joins the draw by itself.
    /// </summary>
    public void PlaySmash() => Session.Play(smash[Session.Looks.Next(smash.Length)]);
    public void PlayDeath() => Session.Play(death);
    public void PlayConfetti() => Session.Play(Sounds.Confetti);
    public void PlayBlast() => Session.Play(blast);
    public void PlayFuse() => Session.Play(fuse);
    public void PlayEnemyLaugh() => Session.Play(enemyLaugh);
    public void PlayFriendLaugh() => Session.Play(friendLaugh);
}

/*
 * Turns the events of a spear room into sound. The clips are static recipes, each built from a few
 * synthesised tones and shared by all instances. Short sounds go through Play, which sets the
 * pitch of one common voice before handing it the clip; fire and electricity have a looping source
 * each, which Carry turns on and off. OnCreated makes all three sources, so it has to run before
 * any other method here.
 */
namespace Tessarine.Games.Arcade.Spear;

/// <summary>All that is heard of spears. Fire and lightning sound as long as any spear carries them; in slow motion all is an octave lower.</summary>
public sealed class SpearAudio : Component
{
    /// <summary>
    /// Figures wraps round and Steps is a ceiling: a ninth figure squeaks like the first, a seventh
    /// bounce rings like the sixth. Sounds.Ladder needs at least Steps entries, as steel and plucks
    /// both index it.
    /// </summary>
    const int Figures = 8, Steps = 6;

    static readonly Clip shorten = new("SpearShortens", s => s.Creak(.16f, .8f, 260).Loud(-27));
    static readonly Clip swoosh = new("SpearFlies", s => s.Whoosh(.3f, 1, 500, 2600).Loud(-23));
    static readonly Clip wood = new("SpearSticks", s =>
        s.Thud("C3", .16f).Wood("G3", .1f).Wood("C5", .09f, .7f).At(.05f).Wood("G3", .06f, .4f).At(.1f).Wood("G3", .06f, .25f).At(.15f).Wood("G3", .05f, .12f).Loud(-19));
    static readonly Clip rubber = new("SpearRubber", s => s.Glide("C4", 190, .2f).Thud("C3", .12f, .7f).Loud(-20));
    static readonly Clip[] steel = [.. Enumerable.Range(0, Steps).Select(i => new Clip($"SpearSteel{i}", s => s.Bell(Sounds.Ladder[i], .35f).Wood("C5", .04f, .5f).Dull(3200).Loud(-20)))];
    /// <summary>Each figure squeaks at its own height, then falls softly.</summary>
    static readonly Clip[] squeaks = [.. Enumerable.Range(0, Figures).Select(i => new Clip($"SpearSqueak{i}", s =>
        s.Glide(new Pitch(420 * MathF.Pow(1.09f, i * 3 % Figures)), 980 * MathF.Pow(1.05f, i), .14f).At(.09f).Thud("G2", .12f, .8f).Loud(-18)))];
    /// <summary>The aim line finds one figure, two, three...: a higher pluck for each.</summary>
    static readonly Clip[] plucks = [.. Enumerable.Range(0, Steps).Select(i => new Clip($"SpearMeets{i}", s => s.Marimba(Sounds.Ladder[i], .12f).Loud(-28)))];
    /// <summary>
    /// Five short glides, .1 apart, each lower than the last: from 640 and 790 down to 504 and 606.
    /// </summary>
    static readonly Clip giggle = new("SpearGiggle", s => { for (int i = 0; i < 5; i++) s.At(i * .1f).Glide(new Pitch(640 - i * 34), 790 - i * 46, .07f); s.Loud(-27); });
    static readonly Clip biscuit = new("SpearBiscuit", s => { for (int i = 0; i < 5; i++) s.At(i * .035f).Wood(new Pitch(330 - i * 32), .04f, .8f).Felt(.05f, .9f, 3400); s.Loud(-19); });
    /// <summary>
    /// The factor i * 5 % 6 runs 0, 5, 4, 3, 2, 1, so the first shard is the lowest at 1700, the
    /// next leaps to 2750, and the rest fall by 210 each.
    /// </summary>
    static readonly Clip glass = new("SpearGlass", s => { for (int i = 0; i < 6; i++) s.At(i * .04f).Bell(new Pitch(1700 + i * 5 % 6 * 210), .16f, .6f).Felt(.03f, .5f, 5200); s.Loud(-21); });
    static readonly Clip gate = new("SpearGate", s => s.Bell("C5", .2f).At(.06f).Bell("G5", .3f).Loud(-19));
    static readonly Clip multiply = new("SpearMultiplies", s => { foreach (var (n, at) in new[] { ("C5", 0f), ("E5", .06f), ("G5", .12f) }) s.At(at).Bell(n, .3f); s.Loud(-18); });
    static readonly Clip fire = new("SpearFire", s => s.Felt(1, 1, 700).Whoosh(1, .5f, 300, 500).Loop(1).Loud(-30));
    /// <summary>
    /// The extra 0, .02 or .04 keeps the crackle from ticking evenly: it starts at 0, .12, .24, .3,
    /// .42 and so on, up to .9.
    /// </summary>
    static readonly Clip electric = new("SpearElectric", s => { for (int i = 0; i < 10; i++) s.At(i * .1f + i % 3 * .02f).Felt(.05f, i % 2 == 0 ? 1 : .6f, 4200); s.Loop(1).Loud(-31); });

    AudioSource fires = null!, sparks = null!, voice = null!;

    protected override void OnCreated()
    {
        fires = Object.Add<AudioSource>(a => (a.Clip, a.Loop) = (fire, true));
        sparks = Object.Add<AudioSource>(a => (a.Clip, a.Loop) = (electric, true));
        voice = Object.Add<AudioSource>();
    }

    void Play(Clip clip)
    {
        // A scale of exactly 0 keeps the normal pitch. The loops are not touched here.
        voice.Pitch = Time.Scale is > 0 and < 1 ? .5f : 1;
        voice.PlayOneShot(clip);
    }

    public void PlaySpearShort() => Play(shorten);
    public void PlaySpearSwoosh() => Play(swoosh);
    public void PlayHitWall() => Play(wood);
    public void PlayHitRubber() => Play(rubber);
    /// <summary>Rises with every bounce of a flight.</summary>
    public void PlayHitReflect(int bounce) => Play(steel[Math.Clamp(bounce - 1, 0, Steps - 1)]);
    public void PlayHitEnemy(int figure) => Play(squeaks[figure % Figures]);
    /// <summary>
    /// Counts from one: 0 and 1 both give the lowest pluck, 6 and more the highest.
    /// </summary>
    public void PlayMet(int figures) => Play(plucks[Math.Clamp(figures - 1, 0, Steps - 1)]);
    public void PlayTease() => Play(giggle);
    public void PlayBreak() => Play(biscuit);
    /// <summary>For rooms with something of glass.</summary>
    public void PlayGlassBreak() => Play(glass);
    public void PlayGate(bool multiplies) => Play(multiplies ? multiply : gate);

    public void Carry(bool anyFire, bool anyElectric)
    {
        Switch(fires, anyFire);
        Switch(sparks, anyElectric);
    }

    static void Switch(AudioSource source, bool on)
    {
        // Without this, repeated calls with an unchanged state would start a running loop again.
        if (on == source.IsPlaying) return;
        if (on) source.Play(); else source.Stop(.2f);
    }
}

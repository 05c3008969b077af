/*
 * Builds the game's sounds from small recipes and plays them by number. Some clips have a name,
 * some stand only in the Table, and Cut, Ooh and Aah have both. SoundsManager looks a number up in
 * the Table and either plays the clip through the session or hands it to an audio source on the
 * object that makes the noise. Its muted flag is asked before both, but not before the music.
 */
namespace Tessarine.Games.Rescue.Rope;

/// <summary>Steel that is bright but round, felt, and a crowd of marimbas and breath.</summary>
static class RopeSounds
{
    /// <summary>
    /// Climbs from 600 to 1700, while Miss below runs down from 1500 to 400, so the two can be told
    /// apart by direction alone.
    /// </summary>
    public static Clip Draw { get; } = new("RopeDraw", s => s.Whoosh(.14f, .5f, 600, 1700).Loud(-29));
    public static Clip Miss { get; } = new("RopeMiss", s => s.Whoosh(.18f, .6f, 1500, 400).Loud(-27));
    public static Clip Cut { get; } = new("RopeCut", s =>
    {
        s.Whoosh(.12f, .4f, 900, 2600).At(.02f).Strike("E6", .22f, .8f, .003f, new(1, 1, .2f), new(2.76f, .35f, .1f)).At(.03f).Wood("C5", .05f, .6f);
        // four links hop over the floor
        for (int i = 0; i < 4; i++) s.At(.24f + i * .085f).Strike(i % 2 == 0 ? "A5" : "G5", .1f, .3f - i * .05f, .003f, new Mode(1, 1, .07f));
        // Comes after the loop, when all four links are in. Their offsets are .24, .325, .41 and
        // .495, and each is struck .05 weaker than the one before, from .3 down to .15.
        s.Loud(-19);
    });
    public static Clip Clank { get; } = new("RopeClank", s => s.Strike("D5", .12f, .5f, .003f, new Mode(1, 1, .08f)).Felt(.16f, .7f, 900).Loud(-25));
    public static Clip Creak { get; } = new("RopeCreak", s => s.Creak(.3f, .6f, 420).At(.1f).Strike("G5", .1f, .3f, .003f, new Mode(1, 1, .07f)).Loud(-25));
    public static Clip Falls { get; } = new("RopeFalls", s => s.Thud("G2", .16f).Wood("C3", .1f, .6f).Felt(.08f, .5f, 1400).At(.01f).Wood("G4", .1f, .8f).Loud(-22));
    public static Clip Lever { get; } = new("RopeLever", s => s.Ratchet(3, .05f).At(.18f).Wood("D4", .1f).Loud(-22));
    public static Clip Rises { get; } = new("RopeRises", s => s.Glide("C4", 520, .5f).Whoosh(.5f, .4f, 300, 900).Loud(-23));
    /// <summary>
    /// Sinks from E4 to C4 where Aah rises from G4 to C5. Both, like Cut, must stay above the
    /// Table: static initialisers run in the order of the text, and below it they would still be
    /// null when it takes them.
    /// </summary>
    public static Clip Ooh { get; } = new("RopeOoh", s => s.Glide("G3", 165, .5f, .6f).Whoosh(.5f, .6f, 420, 240).Marimba("E4", .4f, .5f).At(.14f).Marimba("C4", .5f, .5f).Loud(-24));
    public static Clip Aah { get; } = new("RopeAah", s => s.Glide("G3", 262, .4f, .6f).Whoosh(.5f, .6f, 300, 700).Marimba("G4", .4f, .5f).At(.12f).Marimba("C5", .5f, .5f).Loud(-23));

    /// <summary>By the numbers under which the game knows them.</summary>
    public static readonly IReadOnlyDictionary<int, Clip> Table = new Dictionary<int, Clip>
    {
        [2] = new("RopeFelled", s => s.Pop("G3", .1f).At(.04f).Thud("C2", .2f).At(.14f).Bell("E5", .3f, .3f).At(.08f).Bell("G5", .4f, .3f).Loud(-19)),
        [3] = Ooh,
        [5] = Aah,
        [6] = Cut,
        [8] = new("RopeDoor", s => s.Ratchet(2, .05f).At(.12f).Creak(.28f, .3f, 260).Wood("C4", .1f).Loud(-22)),
        [9] = Sounds.Tap,
        [11] = new("RopeLava", s => s.Thud("C2", .25f).Gurgle(.9f, .8f, 160, 300).Whoosh(.7f, .6f, 1500, 400).Loud(-19)),
        [12] = PeopleSounds.Cheer,
        [13] = new("RopeFight", s =>
        {
            s.Felt(3, .25f, 700);
            // The remainder runs 0, 2, 4, 1, 3 and delays the blows unevenly: they start at 0,
            // .25, .5, .65, .9 and so on, the last at 2.75. Three pitches against five delays
            // repeat only after 15 blows, and there are 14.
            for (int i = 0; i < 14; i++) s.At(i * .21f + i * 7 % 5 * .02f).Pop(i % 3 == 0 ? "G3" : i % 3 == 1 ? "D3" : "A3", .09f, .7f).Thud("C3", .07f, .5f);
            s.Loud(-21);
        }),
        [14] = PeopleSounds.Hit,
        [15] = new("RopeSpring", s => s.Glide("C3", 700, .35f).Pluck("C4", .5f, .6f).Loud(-20)),
        [18] = new("RopeBoom", s => s.Thud("C2", .4f).Felt(.5f, .9f, 500).At(.03f).Pop("C5", .16f, .5f).Whoosh(.12f, .6f, 1400, 700).At(.06f).Thud("G1", .4f, .7f).Loud(-17)),
        [19] = new("RopeCannon", s => s.Thud("E2", .25f).Pop("C3", .14f).Pop("C4", .1f, .8f).Felt(.25f, .7f, 1600).Loud(-18)),
        [20] = new("RopeCharge", s => s.Glide("C5", 130, .7f, .7f).At(.1f).Bell("G4", .5f, .3f).Loud(-21)),
        [21] = new("RopeLaser", s => s.Glide("E5", 420, .4f, .6f).Whoosh(.4f, .4f, 1800, 900).Loud(-21)),
    };
}

/// <summary>Plays the game's sounds by number; the hub's switches hold for all of them.</summary>
public sealed class SoundsManager : Component
{
    const string Music = "Music", Sound = "Sounds";
    bool muted;

    /// <summary>
    /// A number that isn't in the Table stays silent here. The overload below reads the Table by
    /// index, so it needs a number that is in it.
    /// </summary>
    public void PlaySound(int number) { if (!muted && RopeSounds.Table.TryGetValue(number, out var clip)) Session.Play(clip); }
    /// <summary>A long one, which falls silent with the thing that makes it.</summary>
    public void PlaySound(int number, SceneObject from) { if (!muted) from.Add<AudioSource>(a => a.Clip = RopeSounds.Table[number]).Play(); }
    /// <summary>From its beginning, while the hub lets music be heard.</summary>
    public void PlayBackgroundMusic() { if (Scene.Find<GameSound>()?.Get<AudioSource>() is { } music) music.Play(); }
    /// <summary>
    /// Keeps later sounds from starting; it doesn't stop one that already plays, and the music
    /// never asks for it.
    /// </summary>
    public void muteSX(bool mute) => muted = mute;
    /// <summary>Switches of the game's own, which nothing reads: the hub's are the ones that count.</summary>
    public void SetMusic() => Flip(Music);
    public void SetSounds() => Flip(Sound);
    /// <summary>
    /// A key that was never set counts as 1, so the first flip stores 0 and the next one 1 again.
    /// It leaves muted as it is.
    /// </summary>
    void Flip(string key) => Session.Progress.Set(key, Session.Progress.GetInt(key, 1) == 1 ? 0 : 1);
}

namespace Tessarine.Games.Antistress.Keyboards;

/// <summary>Whoever types on without a pause plays a song: each key rings its next note, which rises from under the finger. At its end the whole keyboard lights up.</summary>
public sealed class KeySong : Component
{
    /// <summary>After so many keys in one flow the song joins in; a longer pause ends the flow.</summary>
    const int Warm = 6;
    const float Pause = 1.4f;
    /// <summary>Notes that follow each other faster than this many seconds are softer, and never softer than that share.</summary>
    const float Calm = .2f, Softest = .4f;
    /// <summary>The notes are small and pale enough to read the keys that they pass.</summary>
    const float Rise = 190, RiseTime = .6f, R = 28, Pale = .65f;

    /// <summary>Semitones above C, all of them on the ladder C D E G A.</summary>
    static readonly int[][] songs =
    [
        [4, 4, 7, 9, 7, 4, 2, 0, 2, 2, 4, 7, 4, 2, 0, 0],
        [0, 7, 4, 7, 9, 7, 4, 2, 0, 7, 4, 7, 12, 9, 7, 12],
        [12, 9, 7, 9, 12, 14, 12, 9, 7, 4, 7, 9, 7, 4, 2, 0],
        [0, 2, 4, 7, 4, 7, 9, 12, 9, 7, 9, 7, 4, 2, 4, 0],
    ];
    static readonly Clip ring = new("KeySong", s => s.Kalimba("C5", .7f).Bell("C6", .3f, .2f).Loud(-27));

    int keys, song, note;
    double last;

    /// <summary>A song has ended with this key.</summary>
    public Action<KeyPress> Ended { get; set; } = _ => { };

    /// <summary>A key has gone down.</summary>
    public void Hear(KeyPress key)
    {
        if (Time.Now - last > Pause) (keys, note) = (0, 0);
        float volume = Math.Clamp((float)(Time.Now - last) / Calm, Softest, 1);
        last = Time.Now;
        if (++keys <= Warm) return;
        var notes = songs[song % songs.Length];
        Session.Mixer.PlayOnce(ring, volume, pitch: MathF.Pow(2, notes[note] / 12f));
        Show(key.Object.Position);
        if (++note < notes.Length) return;
        (note, song) = (0, song + 1);
        Ended(key);
    }

    void Show(Vector2 key)
    {
        float aside = Session.Looks.Next(-50, 50);
        Object.Add("note", key - new Vector2(0, 70), o =>
        {
            o.Show(Catalogue.Picture("note", R));
            o.Alpha = Pale;
            o.MoveBy(new Vector2(aside, -Rise), RiseTime).Eased(Eases.OutQuad);
            o.FadeTo(0, RiseTime * .4f).After(RiseTime * .6f).Then(o.Destroy);
        });
    }
}

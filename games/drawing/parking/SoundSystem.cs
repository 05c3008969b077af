namespace Tessarine.Games.Drawing.Parking;

/// <summary>A sound and how it is played. Two requests are for the same one when they pass the same record.</summary>
public sealed class SoundData(Clip clip)
{
    public readonly Clip clip = clip;
    public float volume = 1, pitch = 1;
    public bool loop;
    /// <summary>While it plays, it isn't begun once more.</summary>
    public bool onlyOneEmitter = true;
}

/// <summary>One playing sound; its handle is never used again.</summary>
public sealed class SoundEmitter(int id, SoundData data, Voice voice)
{
    const float Fade = .06f;
    public int Id => id;
    public SoundData soundData => data;
    public bool IsPlaying => voice.IsPlaying;
    public void Stop() => voice.Stop(Fade);
}

/// <summary>Plays the game's sounds over the engine's voices, and stops them by handle. They end with the scene.</summary>
public sealed class SoundSystem : Component
{
    readonly List<SoundEmitter> playing = [];
    int last;

    public IReadOnlyList<SoundEmitter> activeEmitters { get { playing.RemoveAll(e => !e.IsPlaying); return playing; } }

    public SoundBuilder CreateSound() => new(this);
    public bool IsThisPlaying(SoundData data) => activeEmitters.Any(e => e.soundData == data);
    public bool CanPlaySound(SoundData data) => !data.onlyOneEmitter || !IsThisPlaying(data);

    internal int Play(SoundData data, float pitch, float pan)
    {
        if (!CanPlaySound(data)) return 0;
        playing.Add(new(++last, data, Session.Mixer.Play(data.clip, Bus.Effects, data.volume, pitch, data.loop, pan)));
        return last;
    }

    /// <summary>Stops the sound with that handle; one that has ended, or 0, stops nothing.</summary>
    public void ReturnToPoolById(int id)
    {
        if (activeEmitters.FirstOrDefault(e => e.Id == id) is not { } emitter) return;
        emitter.Stop();
        playing.Remove(emitter);
    }

    protected override void OnDisabled() { foreach (var e in playing) e.Stop(); playing.Clear(); }
}

/// <summary>A request for a sound.</summary>
public sealed class SoundBuilder(SoundSystem system)
{
    const float Range = .05f;
    /// <summary>At the sides of the field a sound comes mostly from there.</summary>
    const float Aside = .6f;
    SoundData? soundData;
    Vector2 position;
    bool randomPitch;

    public SoundBuilder WithSoundData(SoundData data) { soundData = data; return this; }
    /// <summary>Where in the world it sounds; unless told, in the middle.</summary>
    public SoundBuilder WithPosition(Vector2 at) { position = at; return this; }
    public SoundBuilder WithRandomPitch() { randomPitch = true; return this; }
    public void Play() => PlayWithId();
    /// <summary>The handle of the new sound; 0 when it was refused.</summary>
    public int PlayWithId() => soundData == null ? 0 : system.Play(soundData, soundData.pitch + (randomPitch ? (system.Session.Looks.NextSingle() * 2 - 1) * Range : 0),
        Aside * Math.Clamp(position.X / ParkingField.Wall, -1, 1));
}

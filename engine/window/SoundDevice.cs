/*
 * Opens the default playback device and feeds it from IProgram.Sound. SDL calls Pull on its audio
 * thread when it wants more; Pull finds the object through a GCHandle and Fill puts samples into
 * the stream. The stream starts paused, so nothing is heard before Play(true). Open gives null
 * when there is no sound, and the caller must dispose what it gets.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tessarine.Engine;

/// <summary>The machine's loudspeaker, which pulls its samples from the program. Where there is none, the program plays on in silence.</summary>
sealed unsafe class SoundDevice : IDisposable
{
    const int Channels = 2;
    readonly IProgram program;
    readonly Log log;
    /// <summary>
    /// Reused by each call of Fill, so that the audio thread allocates nothing here; one piece
    /// holds 4096 frames, or 8192 floats.
    /// </summary>
    readonly float[] samples = new float[4096 * Channels];
    /// <summary>
    /// Keeps this object alive while native code holds its address as a plain number.
    /// </summary>
    readonly GCHandle self;
    SDL_AudioStream* stream;
    bool failed;

    SoundDevice(IProgram program, Log log) { (this.program, this.log) = (program, log); self = GCHandle.Alloc(this); }

    public static SoundDevice? Open(IProgram program, Log log)
    {
        // a tap must sound within one step: 512 frames are 11 ms
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "512"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) { log.Info($"No sound: {SDL_GetError()}"); return null; }
        var device = new SoundDevice(program, log);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = Mixer.Rate };
        device.stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Pull, GCHandle.ToIntPtr(device.self));
        if (device.stream != null) return device;
        log.Info($"No sound: {SDL_GetError()}");
        device.Dispose();
        return null;
    }

    public void Play(bool on) { if (on) SDL_ResumeAudioStreamDevice(stream); else SDL_PauseAudioStreamDevice(stream); }

    /// <summary>
    /// SDL counts bytes, Fill counts floats: 4096 bytes are 1024 floats, or 512 frames in stereo.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Pull(nint self, SDL_AudioStream* stream, int bytes, int total) => ((SoundDevice)GCHandle.FromIntPtr(self).Target!).Fill(bytes / sizeof(float));

    void Fill(int wanted)
    {
        // A wish larger than the buffer is served in pieces: 20000 floats go as 8192, 8192 and
        // 3616.
        while (wanted > 0)
        {
            var part = samples.AsSpan(0, Math.Min(wanted, samples.Length));
            try { program.Sound(part); }
            catch (Exception e)
            {
                // An exception must not escape into native code. The piece becomes silence,
                // whatever was half written, and only the first failure is logged, as this may
                // recur many times a second.
                part.Clear();
                if (!failed) log.Error("The sound failed", e);
                failed = true;
            }
            fixed (float* p = part) SDL_PutAudioStreamData(stream, (nint)p, part.Length * sizeof(float));
            wanted -= part.Length;
        }
    }

    public void Dispose()
    {
        // The stream goes first: its callback reads the handle, which must stay valid until no
        // more calls can come.
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
        self.Free();
    }
}

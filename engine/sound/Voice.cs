namespace Tessarine.Engine;

/// <summary>One playing of a clip. Every change of loudness is a short ramp, so nothing clicks.</summary>
public sealed class Voice
{
    const float Ramp = .02f;
    /// <summary>An effect whose samples are made so much later than it was asked for has missed its beginning.</summary>
    const float Late = .25f;
    /// <summary>Samples are kept as whole numbers.</summary>
    const float Whole = 1 / 32767f;

    readonly float leftShare, rightShare;
    volatile float volume, pitch, fade = Ramp;
    volatile bool paused, muted, stopped, left, ended, jumping;
    double position, jump;
    float gain, waited;
    bool begun;

    internal Voice(Clip clip, Bus bus, float volume, float pitch, bool loop, float pan, bool muted)
    {
        (Clip, Bus, Loop, Volume, Pitch, Muted) = (clip, bus, loop, volume, pitch, muted);
        (leftShare, rightShare) = (Math.Min(1, 1 - pan), Math.Min(1, 1 + pan));
    }

    public Clip Clip { get; }
    public Bus Bus { get; }
    public bool Loop { get; }
    /// <summary>What is no number is silence: in the mix it would silence everything else, for good.</summary>
    public float Volume { get => volume; set => volume = float.IsFinite(value) ? Math.Max(0, value) : 0; }
    /// <summary>Speed and height together: 2 is an octave up.</summary>
    public float Pitch { get => pitch; set => pitch = float.IsNaN(value) ? 1 : Math.Clamp(value, .05f, 8); }
    /// <summary>Silent, but running on.</summary>
    public bool Muted { get => muted; set => muted = value; }
    public bool Paused { get => paused; set => paused = value; }
    /// <summary>True until the end or <see cref="Stop"/>; a paused voice still counts.</summary>
    public bool IsPlaying => !stopped && !ended;

    /// <summary>Seconds into the clip.</summary>
    public float Position
    {
        get => (float)((jumping ? jump : position) / Clip.Rate);
        set { jump = Math.Clamp(value, 0, Clip.Seconds) * Clip.Rate; jumping = true; }
    }

    public void Stop(float fade = Ramp) { this.fade = Math.Max(Ramp, fade); stopped = true; }

    internal bool Ended => ended;
    /// <summary>Its samples are still being made.</summary>
    internal bool Waits => !begun && waited > 0;

    /// <summary>Fades because its owner is gone; until it has ended another may take it up.</summary>
    internal void Leave(float fade) { left = true; Stop(fade); }
    internal bool TakeUp()
    {
        if (!left || ended) return false;
        fade = Ramp;
        left = stopped = false;
        return true;
    }

    /// <summary>Moves on without a listener.</summary>
    internal void Skip(float seconds)
    {
        if (stopped && (fade -= seconds) <= 0) ended = true;
        if (jumping) { position = jump; jumping = false; }
        if (ended || paused) return;
        begun = true;
        position += seconds * pitch * Clip.Rate;
        double length = (double)Clip.Seconds * Clip.Rate;
        if (position < length) return;
        if (Loop) position %= length; else ended = true;
    }

    internal void Mix(Span<float> stereo, float bus)
    {
        if (Clip.Ready is not { } samples)
        {
            ended = stopped || Clip.Error != null;
            waited += stereo.Length / 2f / Mixer.Rate;
            return;
        }
        float target = stopped || paused || muted || jumping ? 0 : volume * bus;
        if (!begun)
        {
            // the clip brings its own soft start, unless it is entered in the middle
            begun = true;
            if (jumping) { position = jump; jumping = false; }
            else if (waited > Late && Bus == Bus.Effects && !Loop) position = waited * pitch * Clip.Rate;
            else gain = target;
        }
        int frames = stereo.Length / 2;
        float most = frames / (Mixer.Rate * fade);
        float end = gain + Math.Clamp(target - gain, -most, most);
        if (gain == 0 && end == 0)
        {
            if (stopped) { ended = true; return; }
            if (jumping) { position = jump; jumping = false; return; }
            if (paused) return;
        }
        Read(samples, stereo, gain, (end - gain) / frames);
        gain = end;
    }

    void Read(short[] samples, Span<float> stereo, float g, float slope)
    {
        int channels = Clip.Channels, length = samples.Length / channels;
        double speed = (double)pitch * Clip.Rate / Mixer.Rate;
        for (int o = 0; o < stereo.Length; o += 2, g += slope)
        {
            if (position >= length)
            {
                if (!Loop) { ended = true; return; }
                position %= length;
            }
            int i = (int)position;
            float t = (float)(position - i);
            float l = Between(samples, channels, 0, length, i, t);
            float r = channels == 1 ? l : Between(samples, channels, 1, length, i, t);
            stereo[o] += l * g * leftShare;
            stereo[o + 1] += r * g * rightShare;
            position += speed;
        }
    }

    /// <summary>A smooth curve through four neighbours: a straight line would add a hiss of its own.</summary>
    float Between(short[] s, int channels, int channel, int length, int i, float t)
    {
        float a, b, c, d;
        if (i > 0 && i < length - 2)
        {
            int k = i * channels + channel;
            (a, b, c, d) = (s[k - channels], s[k], s[k + channels], s[k + 2 * channels]);
        }
        else (a, b, c, d) = (At(i - 1), At(i), At(i + 1), At(i + 2));
        return Whole * (b + .5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a))));

        float At(int n) => Loop ? s[(n + length) % length * channels + channel] : n < 0 || n >= length ? 0 : s[n * channels + channel];
    }
}

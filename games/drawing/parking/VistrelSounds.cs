/*
 * Synthesizes the car park's sounds and plays them through SoundSystem. Each short sound keeps one
 * SoundData record for the component's life, because SoundSystem tells sounds apart by record and
 * refuses a second one while the first plays, unless onlyOneEmitter is off. Each VistrelCarSounds
 * holds its own two looping records and the handles that stop them.
 */
namespace Tessarine.Games.Drawing.Parking;

/// <summary>What the car park sounds like: rubber engines, chalk on felt, two bells for a parked car.</summary>
public sealed class VistrelSounds : Component
{
    public required SoundSystem soundSystem;

    static readonly Clip hum = new("ParkingEngine", s => s.Add(1, 1, (sound, rate) =>
    {
        // whole numbers of waves, so that the loop has no seam
        for (int i = 0; i < sound.Length; i++)
        {
            // t goes once round the circle over the buffer, so w makes 92 whole turns and the
            // wobble returns to 0; a factor of 92.5 would end half a wave off.
            float t = (float)i / sound.Length * 2 * MathF.PI, w = t * 92 + .5f * MathF.Sin(t * 9);
            sound[i] = (MathF.Sin(w) + .5f * MathF.Sin(2 * w) + .25f * MathF.Sin(3 * w)) * .3f * (1 + .3f * MathF.Sin(t * 23));
        }
    }).Dull(900).Loop(1).Level(.22f));
    static readonly Clip chalk = new("ParkingChalk", s => s.Add(.8f, 1, (sound, rate) =>
    {
        // The fixed seed gives the same noise each time the clip is built.
        var noise = new Random(7);
        for (int i = 0; i < sound.Length; i++) sound[i] = (noise.NextSingle() * 2 - 1) * .3f * (.6f + .4f * MathF.Sin((float)i / sound.Length * 2 * MathF.PI * 5));
    }).Dull(1300).Loop(.8f).Level(.2f));

    readonly SoundData carCrash = new(new("ParkingCrash", s => s.Pop("G3", .12f).Thud("C3", .14f, .8f).At(.09f).Wood("E3", .08f, .7f).At(.2f).Wood("C3", .1f, .5f).Level(.8f))),
        parkingReach = new(new("ParkingReach", s => s.Bell("E5", .3f).At(.11f).Bell("A5", .5f).Loud(-21))) { onlyOneEmitter = false },
        click = new(Sounds.Tap), confetti = new(Sounds.Confetti), wrong = new(Sounds.Wrong),
        touched = new(new("ParkingHorn", s => s.Plip("C4", .09f, .8f).At(.1f).Plip("E4", .12f, .8f).Level(.5f))) { onlyOneEmitter = false },
        snaps = new(new("ParkingSnap", s => s.Wood("G4", .06f).At(.05f).Bell("C5", .3f, .6f).Level(.6f))) { onlyOneEmitter = false },
        horn = new(new("ParkingHonk", s => s.Plip("A3", .13f, .9f, .2f).Plip("C#4", .13f, .9f, .2f).At(.17f).Plip("A3", .22f, .9f, .2f)
            .Plip("C#4", .22f, .9f, .2f).Level(.6f))) { onlyOneEmitter = false },
        stuck = new(new("ParkingStuck", s => s.Felt(.06f, .5f).Wood("C3", .05f, .4f).Level(.45f))),
        push = new(new("ParkingCone", s => s.Plip("G3", .1f, .8f, .3f).Felt(.08f, .4f).Level(.6f)));

    /// <summary>
    /// A new record for each call: cars sharing one would be refused while another hums. Car 0 gets
    /// pitch .85, car 3 gets 1.21.
    /// </summary>
    public static SoundData Engine(int car) => new(hum) { loop = true, pitch = .85f + .12f * car };
    public static SoundData Drawing => new(chalk) { loop = true };

    /// <summary>
    /// Drops the handle, so these sounds can't be stopped singly; without a position they come from
    /// the middle.
    /// </summary>
    void Play(SoundData data) => soundSystem.CreateSound().WithSoundData(data).Play();
    public void PlayCarCrash() => Play(carCrash);
    public void PlayParkingReach() => Play(parkingReach);
    public void PlayClick() => Play(click);
    public void PlayClickConfetti() => Play(confetti);
    public void PlayWrong() => Play(wrong);
    public void PlayTouched() => Play(touched);
    public void PlayHorn() => soundSystem.CreateSound().WithSoundData(horn).WithRandomPitch().Play();
    public void PlaySnap() => Play(snaps);
    public void PlayStuck() => Play(stuck);
    public void PlayPush() => Play(push);
}

/// <summary>A car's own two lasting sounds.</summary>
public sealed class VistrelCarSounds(SoundSystem soundSystem, int car)
{
    readonly SoundData carMove = VistrelSounds.Engine(car), draw = VistrelSounds.Drawing;
    /// <summary>
    /// Handles begin at 1, so 0 means there is nothing to stop.
    /// </summary>
    int moveId, drawId;

    /// <summary>
    /// Stopping first takes the old emitter off the list. Otherwise the new request would be
    /// refused, and its 0 would overwrite the handle of a loop that still runs.
    /// </summary>
    public void PlayCarMoving() { StopCarMoving(); moveId = soundSystem.CreateSound().WithSoundData(carMove).WithRandomPitch().PlayWithId(); }
    public void StopCarMoving() { soundSystem.ReturnToPoolById(moveId); moveId = 0; }
    public void PlayDrawing() { StopDrawing(); drawId = soundSystem.CreateSound().WithSoundData(draw).WithRandomPitch().PlayWithId(); }
    public void StopDrawing() { soundSystem.ReturnToPoolById(drawId); drawId = 0; }
}

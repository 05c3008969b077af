namespace Tessarine.Games.Antistress.Guns;

/// <summary>Which blaster is in hand, and which are open.</summary>
public sealed class GamePlayManagerScript : Component
{
    public required ToyFrame Toy { get; set; }
    public GunPlayManager Gun { get; set; } = null!;
    public ToyStrip gunsBtn { get; set; } = null!;
    public SceneObject Waves { get; set; } = null!;
    public SceneObject Flash { get; set; } = null!;
    public Shells Caps { get; set; } = null!;
    public BlasterWall Wall { get; set; } = null!;
    public Dangling Target { get; set; } = null!;
    public SceneObject Listener { get; set; } = null!;

    /// <summary>The blaster that was last asked for.</summary>
    public int index { get; private set; }
    /// <summary>A magazine is being filled: another blaster that is asked for comes when it is full.</summary>
    public bool isreload { get; internal set; }

    bool IsFree => !isreload && !Gun.isfiregun;

    protected override void OnStart()
    {
        selGun(0);
        for (int i = 1; i < Blaster.All.Length; i++) if (Toy.IsOpen(i)) Gun.Prepare(i);
        Toy.Begin();
    }

    public void selGun(int item)
    {
        // with a finger on the trigger the strip rests, too
        if (!IsFree)
        {
            Gun.Hurry();
            AsSoonAs(() => IsFree, () => selGun(item));
            return;
        }
        index = item;
        if (!Toy.IsOpen(item)) { Toy.Offer(item, VideoWatches, refused: () => index = Gun.Kind); return; }
        gunsBtn.Choose(item);
        Gun.Take(item);
    }

    void VideoWatches(int item)
    {
        gunsBtn.Open(item);
        selGun(item);
    }

    /// <summary>All that the toy lets hear: silent while its own volume is switched off.</summary>
    internal void Play(Clip clip, float volume = 1, float pitch = 1)
    {
        if (Session.Progress.GetInt("Vol") == 0) Session.Mixer.PlayOnce(clip, volume, pitch);
    }

    public void Home() => Toy.Home();
}

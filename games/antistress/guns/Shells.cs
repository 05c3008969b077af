namespace Tessarine.Games.Antistress.Guns;

/// <summary>The empty caps on the floor. Once the player is warm they hop with each shot, and ring a tune.</summary>
public sealed class Shells : Component
{
    const int Most = 24;
    /// <summary>A cap that lands on others lies so much higher.</summary>
    const float Width = 74, Height = 44, Floor = 1506, FlyTime = .62f, Lands = .46f;
    const float Hop = 62, HopTime = .26f, Wave = .00012f;
    static readonly Hue[] hues = Blasters.Balls;
    static readonly Clip lands = new("BlasterCap", s => s.Wood("E6", .03f).At(.07f).Wood("C6", .025f, .5f).Loud(-31));
    static readonly Clip ring = new("BlasterRing", s => s.Bell("C5", .5f).Wood("C6", .03f, .3f).Loud(-23));

    sealed class Shell : Component
    {
        /// <summary>Where it rests; nothing as long as it flies, and once it goes.</summary>
        public Vector2? Rest;
    }

    public required GamePlayManagerScript Guns { get; set; }
    public int Count => Object.Children.Count;
    int note;

    List<Shell> Lying => [.. Object.All<Shell>().Where(s => s.Rest != null)];

    public void Throw()
    {
        var lying = Lying;
        if (Count >= Most)
        {
            // the oldest on which no other lies: none is left hanging in the air
            var old = lying.Find(s => !lying.Exists(on => on.Rest!.Value.Y < s.Rest!.Value.Y - Height / 2 && MathF.Abs(on.Rest.Value.X - s.Rest.Value.X) < Width)) ?? lying.FirstOrDefault();
            if (old != null)
            {
                old.Rest = null;
                lying.Remove(old);
                old.Object.KillTweens();
                old.Object.ScaleTo(0, .2f).Then(old.Object.Destroy);
            }
        }
        var hue = hues[Session.Looks.Next(hues.Length)];
        Object.Add("cap", 560, 900, o =>
        {
            var shell = o.Add<Shell>();
            o.Show(new($"blaster cap {hue.Name}", Kit.Box(0, 0, 110, 110), c => Blasters.GunsCap(c, 0, 0, 0, 1, hue)));
            float to = Session.Looks.Next(120, 700), turn = Session.Looks.Next(-300, 300);
            float floor = lying.Select(s => s.Rest!.Value).Where(p => MathF.Abs(p.X - to) < Width).Select(p => p.Y).DefaultIfEmpty(Floor + Height).Min() - Height;
            // no higher than a hill: further ones roll off it
            if (floor < Floor - 3 * Height) floor = Floor;
            o.Change(FlyTime, t =>
            {
                // up, down, and one small hop
                float fall = t < .75f ? 900 - 220 * MathF.Sin(t / .75f * MathF.PI) + (floor - 900) * t * t / .5625f : floor - 60 * MathF.Sin((t - .75f) * 4 * MathF.PI);
                (o.Position, o.Turn) = (new(560 + (to - 560) * t, fall), turn * t);
            }).Eased(Eases.Linear).Then(() => shell.Rest = new(to, floor));
            Call(() => Guns.Play(lands), Lands);
        });
    }

    /// <summary>All that lie there hop, and the next note of the tune rings.</summary>
    internal void Sing(int[] song)
    {
        Guns.Play(ring, pitch: MathF.Pow(2, song[note++ % song.Length] / 12f));
        foreach (var s in Lying)
        {
            var (o, rest) = (s.Object, s.Rest!.Value);
            o.KillTweens();
            float high = Hop * (.7f + .6f * Session.Looks.NextSingle());
            o.Change(HopTime, t => o.Position = rest - new Vector2(0, high * 4 * t * (1 - t))).Eased(Eases.Linear).After(MathF.Abs(rest.X - 560) * Wave);
        }
    }
}

namespace Tessarine.Games.Drawing.Glass;

/// <summary>The ink that is left: a bar, its percent and three stars that drop off on the way down.</summary>
public sealed class InkGauge : Component
{
    const float Left = 128, Right = 856, Y = 262, StarY = Y - 14, Half = 34, StarFall = .2f, JoyAt = .3f, JoyEach = .45f;
    static readonly float[] StarAt = [.25f, .5f, .75f];

    ProgressBar PenCapacity = null!;
    Label PenPercent = null!;
    /// <summary>Star1 to Star3, from left to right.</summary>
    public IReadOnlyList<SceneObject> Stars => stars;
    readonly List<SceneObject> stars = [];
    readonly bool[] hangs = [true, true, true];

    protected override void OnCreated()
    {
        PenCapacity = Object.Add("bar").Add<ProgressBar>(b => (b.Area, b.Hue) = (new(Left, Y - Half, Right, Y + Half), Pal.Blueberry));
        for (int i = 0; i < StarAt.Length; i++)
            stars.Add(Object.Add($"Star{i + 1}", Left + 10 + (Right - Left - 20) * StarAt[i], StarY, o => o.Show(new("ink star", Kit.Box(0, 0, 108, 108), c => Kit.Star(c, 0, 0, 40)), 1)));
        Object.Add("sign", 104, Y + 50, o => { (o.Scale, o.Turn) = (new(.8f), 30); o.Show(PencilArt.Pencil, 2); });
        PenPercent = Object.Title("", 956, Y, 54);
        PenPercent.MaxWidth = 150;
    }

    /// <summary>Whole ones. The hair that is added makes up for a share that was rounded down.</summary>
    public static int Percent(float ink) => (int)MathF.Floor(ink * 100 + 1e-3f);

    /// <summary>0 to 1. A star that has fallen comes back with its ink.</summary>
    public void Set(float ink)
    {
        PenCapacity.Value = ink;
        int percent = Percent(ink);
        PenPercent.Text = $"{percent} %";
        Keep(2, percent >= 75);
        Keep(1, percent >= 50);
        Keep(0, percent > 25);
    }

    /// <summary>The stars that are won jump one after the other, while the last water comes to rest.</summary>
    public void Rejoice(int won, Action each)
    {
        for (int i = 0; i < won; i++)
        {
            int star = i;
            Call(() =>
            {
                stars[star].Punch(.4f, .4f);
                Object.Burst(stars[star].Position, Pal.Honey, 9, 460);
                Session.Play(Sounds.Match(star + 1), .8f);
                each();
            }, JoyAt + i * JoyEach);
        }
    }

    void Keep(int star, bool there)
    {
        if (hangs[star] == there) return;
        hangs[star] = there;
        var o = stars[star];
        o.KillTweens();
        o.SetActive(true);
        (o.Y, o.Alpha, o.Turn) = (StarY, 1, 0);
        if (there) { o.Punch(.3f, .3f); return; }
        Session.Play(Sounds.Drop, .5f);
        o.Change(StarFall, t => (o.Y, o.Alpha, o.Turn) = (StarY + 90 * t, 1 - t, 60 * t)).Eased(Eases.InQuad).Then(() => o.SetActive(false));
    }
}

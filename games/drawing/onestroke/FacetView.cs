namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>The areas between the paths: each shines when the stroke closes it, and all take its colour in the end.</summary>
public sealed class FacetView : Component
{
    const float ShineTime = .25f, FillAfter = .1f, FillStep = .04f, FillTime = .2f, WakeAfter = .35f;
    static readonly SKColorFilter white = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);

    readonly List<Sprite> facets = [];
    Sprite awake = null!;

    public required Figure Figure { get; set; }
    public Hue Board { get; set; }
    public Hue Stroke { get; set; }

    /// <summary>Seconds until all have their colour.</summary>
    public float WakeTime => FillAfter + FillStep * facets.Count + FillTime;

    protected override void OnCreated()
    {
        for (int i = 0; i < Figure.Facets.Count; i++) facets.Add(Hidden($"facet {i}", FigureArt.Filled(Figure, i, Stroke), 0));
        awake = Hidden("awake", FigureArt.Awake(Figure, Stroke), 1);
    }

    Sprite Hidden(string name, Picture picture, int order)
    {
        Session.Pictures.Prepare(picture);
        return Object.Add(name, o => { (o.Order, o.Alpha) = (order, 0); o.Add<Sprite>().Picture = picture; }).Need<Sprite>();
    }

    /// <summary>Those whose last side has just been traced.</summary>
    public void Shine(Tracing t)
    {
        int path = t.Order[^1].Path;
        for (int i = 0; i < facets.Count; i++)
        {
            var sides = Figure.Facets[i].Paths;
            if (!sides.Contains(path) || !sides.All(t.IsTraced)) continue;
            var o = facets[i].Object;
            (facets[i].Tint, o.Alpha) = (white, .45f);
            o.FadeTo(0, ShineTime).Eased(Eases.InQuad);
        }
    }

    /// <summary>From the bottom up, so that the picture seems to stand up.</summary>
    public void Wake()
    {
        int n = 0;
        foreach (int i in Enumerable.Range(0, facets.Count).OrderByDescending(i => Figure.Facets[i].Outline.Average(p => p.Y)))
        {
            var o = facets[i].Object;
            o.KillTweens();
            (facets[i].Tint, o.Alpha) = (null, 0);
            o.FadeTo(1, FillTime).After(FillAfter + FillStep * n++);
        }
        awake.Object.FadeTo(1, .12f).After(WakeAfter);
    }
}

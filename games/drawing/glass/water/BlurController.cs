namespace Tessarine.Games.Drawing.Glass;

/// <summary>Shows all drops as one shiny liquid, and steam as puffs that shrink away.</summary>
public sealed class BlurController : Drawer
{
    /// <summary>A disc reaches further than its drop, so that neighbours run together.</summary>
    const float Reach = 2, PuffSize = 26;
    /// <summary>The stream is thick at the mouth and thins as it gains speed.</summary>
    const float StreamReach = 3, Thinning = .13f;
    /// <summary>Seconds of its way that a drop drags behind it: quick water runs in threads, not in beads.</summary>
    const float Trail = .02f;
    /// <summary>Water at a wall goes on behind it, in stage units, so that it shows no edge there.</summary>
    const float BehindWall = 40;
    /// <summary>Stage units that steam spreads to each side.</summary>
    const float Drift = 110;

    public int iterations = 5;
    public float blurSpread = 1.3f;
    /// <summary>In stage units around the middle of the stage.</summary>
    public SKRect Area { get; set; }

    /// <summary>Water in it is seen elsewhere than it lies.</summary>
    public GlassSurface? Glass { get; set; }

    static readonly Hue LavaHue = Pal.Tangerine with { Light = Pal.Honey.Body, Lip = Pal.Cherry.Lip };
    static readonly Picture Puff = new("steam puff", Kit.Box(0, 0, PuffSize * 2, PuffSize * 2), c =>
    {
        using var p = Kit.Circle(0, 0, PuffSize * .7f);
        Kit.Fill(c, p, SKColors.White, 14);
    });

    readonly List<DynamicParticle> drops = [];
    LiquidLayer? layer;

    public IReadOnlyList<DynamicParticle> Drops => drops;
    public void Join(DynamicParticle drop) => drops.Add(drop);
    public void Leave(DynamicParticle drop) => drops.Remove(drop);

    protected override void Paint(SKCanvas canvas)
    {
        if (drops.Count == 0) return;
        canvas.ClipRect(Area);
        layer ??= new(SKRect.Inflate(Area, BehindWall, BehindWall));
        Liquid(canvas, STATES.WATER, Pal.Sky);
        Liquid(canvas, STATES.LAVA, LavaHue);
        foreach (var d in drops)
        {
            if (!d.gas) continue;
            var at = d.Object.WorldPosition;
            float age = 1 - Math.Clamp(d.scaleValue, 0, 1);
            // each puff drifts its own way, or they would rise as a white pillar
            float drift = Drift * age * MathF.Sin(d.startTime * 997 + age * 4);
            canvas.Save();
            canvas.Translate(Units(at.X) + drift, -Units(at.Y));
            canvas.Scale(.7f + age * 2.6f);
            Session.Pictures.Draw(canvas, Puff, 0, 0, (1 - age) * .6f);
            canvas.Restore();
        }
    }

    void Liquid(SKCanvas canvas, STATES state, Hue hue)
    {
        if (!drops.Exists(d => d.currentState == state)) return;
        layer!.Begin();
        foreach (var d in drops)
        {
            if (d.gas || d.currentState != state) continue;
            var at = d.Object.WorldPosition;
            var v = d.Body.Velocity;
            float reach = d.IsInStream ? Math.Max(Reach, StreamReach - v.Length() * Thinning) : Reach;
            float radius = Units(DynamicParticle.Radius) * d.Object.Scale.X * reach;
            Disc(Glass?.Seen(at) ?? at, radius);
            at -= v * Trail;
            Disc(Glass?.Seen(at) ?? at, radius);
        }
        if (state == STATES.WATER && Glass != null)
            foreach (var at in Glass.Filled()) Disc(at, Units(DynamicParticle.Radius) * Reach);
        if (layer.IsEmpty) return;
        layer.Blur(iterations, blurSpread);
        layer.Paint(canvas, hue);

        void Disc(Vector2 at, float radius) => layer.Disc(Units(at.X), -Units(at.Y), radius);
    }
}

namespace Tessarine.Games.Blocks.LineFill;

/// <summary>A sweet tile: it stands up until the mint has rolled over it, then carries a piece of the rope.</summary>
public sealed class Tile : Component
{
    const float SinkTime = .06f, FlashTime = .16f, HopTime = .24f, GoldTime = .2f, GoldStays = .09f;
    static readonly SKColor white = SKColors.White.A(.75f);

    Sprite ground = null!, rope = null!, light = null!;
    float home;

    public float Pitch { get; set; }
    public Hue Hue { get; set; }
    public bool IsSunk { get; private set; }
    /// <summary>Redder on honey, where gold would not be seen.</summary>
    SKColor Gold => Hue == Pal.Honey ? Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Body, .7f) : Pal.Honey.Body;

    protected override void OnCreated()
    {
        home = Object.Y;
        ground = Object.Show(FillArt.Tile(Pitch));
        light = Object.Add("light", o => (o.Order, o.Alpha) = (1, 0)).Add<Sprite>();
        rope = Object.Add("rope", o => o.Order = 2).Add<Sprite>();
    }

    /// <summary>Down under the mint, or up again behind it.</summary>
    public void Sink(bool down)
    {
        if (IsSunk == down) return;
        IsSunk = down;
        ground.Picture = FillArt.Tile(Pitch, .6f);
        Object.Rest(SinkTime).Then(() => ground.Picture = IsSunk ? FillArt.Sunk(Pitch, Hue) : FillArt.Tile(Pitch));
        if (down) Shine(white, 0, FlashTime);
    }

    public void Carry(Cell? back, Cell? ahead) => rope.Picture = FillArt.Rope(Pitch, Hue, back, ahead);
    public void Drop() => rope.Picture = null;

    /// <summary>A neighbour has sunk.</summary>
    public void Dip() => Object.Change(.14f, t => Object.Y = home + 3 * MathF.Sin(t * MathF.PI));

    /// <summary>One of the last.</summary>
    public void Hop() => Object.Change(HopTime, t => Object.Y = home - 14 * MathF.Sin(t * MathF.PI));

    /// <summary>The rope ends in a dead end.</summary>
    public void Tremble() => rope.Object.Shake(5);

    /// <summary>It has been missed.</summary>
    public void Beckon() => Object.Punch(.05f, .4f);

    /// <summary>The golden light of a full board passes.</summary>
    public void Golden()
    {
        Object.Change(HopTime, t => Object.Y = home - 16 * MathF.Sin(t * MathF.PI));
        Shine(Gold, GoldStays, GoldTime);
        Object.Punch(.12f, HopTime);
    }

    void Shine(SKColor colour, float stays, float fades)
    {
        light.Picture = FillArt.Flash(Pitch, colour);
        light.Object.Alpha = 1;
        light.Object.FadeTo(0, fades).After(stays);
    }
}

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>Paints one bottle: glass behind, liquid, the stream that falls in, glass in front, cork, lip.</summary>
public sealed class BottleView : Drawer
{
    /// <summary>Below this lean the liquid is at rest, and its recorded picture will do.</summary>
    const float Still = .08f;
    const float FaceY = -215;

    readonly Vector2[] room = BottleShape.Room();
    Picture? resting;
    int restingLook = -1;

    /// <summary>Colour numbers from the bottom up; only so many as <see cref="Amount"/> reaches can be seen.</summary>
    public int[] Colours { get; set; } = [];
    /// <summary>Layers of liquid; between whole numbers while it flows.</summary>
    public float Amount { get; set; }
    /// <summary>How far the surface is off the level, in degrees.</summary>
    public float Sway { get; set; }
    public bool Marks { get; set; }
    /// <summary>0 stands on the shelf, 1 is high in the air: its shadow falls deeper.</summary>
    public float Air { get; set; }
    /// <summary>How high the cork is above its place; nothing while the bottle is open.</summary>
    public float? Cork { get; set; }
    /// <summary>Swims in the middle of the liquid.</summary>
    public Picture? Face { get; set; }
    public float FaceSize { get; set; }
    public Stream? Stream { get; set; }
    public Film? Film { get; set; }

    protected override bool FadesItself => true;

    /// <summary>The height of the liquid in an upright bottle, seen from its base.</summary>
    public float Surface => new BottleShape.Lying(0, room).Level(Amount);

    protected override void OnStep()
    {
        Stream?.Step();
        if (Stream is { Gone: true }) Stream = null;
    }

    protected override void Paint(SKCanvas c)
    {
        var pictures = Session.Pictures;
        if (Air > 0)
        {
            c.Save();
            c.RotateDegrees(-Object.Turn);
            c.Translate(0, 60 * Air);
            c.RotateDegrees(Object.Turn);
            pictures.Draw(c, BottleArt.AirShadow, 0, 0, Air);
            c.Restore();
        }
        pictures.Draw(c, BottleArt.Back, 0, 0);
        Film?.Paint(c);
        float lean = Object.Turn - Sway;
        if (Amount > .004f)
        {
            if (MathF.Abs(lean) < Still && Amount == MathF.Round(Amount)) pictures.Draw(c, Resting(), 0, 0);
            else Liquid.Paint(c, Colours, Amount, lean, Marks, room, pictures);
        }
        if (Face != null)
        {
            c.Save();
            c.Translate(0, FaceY);
            c.RotateDegrees(-Sway);
            c.Scale(FaceSize);
            pictures.Draw(c, Face, 0, 0);
            c.Restore();
        }
        Stream?.Paint(c, Surface);
        pictures.Draw(c, BottleArt.Front(Object.Turn < -45), 0, 0);
        if (Cork is { } up) pictures.Draw(c, BottleArt.Cork, 0, -up, MathF.Min(1, 1.4f - up / 100)); // it comes out of the air
        pictures.Draw(c, BottleArt.Lip, 0, 0);
    }

    Picture Resting()
    {
        // a digit for each layer, behind a first one that also tells their count
        int look = Marks ? 2 : 1, layers = (int)Amount;
        for (int i = 0; i < layers; i++) look = look * 16 + Colours[i] + 1;
        if (resting != null && look == restingLook) return resting;
        int[] colours = [.. Colours.Take(layers)];
        bool marks = Marks;
        restingLook = look;
        return resting = new($"liquid {look}", BottleArt.Bounds, c => Liquid.Paint(c, colours, layers, 0, marks, BottleShape.Room(), null));
    }
}

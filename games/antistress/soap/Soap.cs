using static Tessarine.Games.Antistress.Soap.SoapArt;

namespace Tessarine.Games.Antistress.Soap;

/// <summary>A bar of soap: the top layer as single slices, the rest beneath as one picture.</summary>
public sealed class Soap : Component
{
    public const int Passes = 3;
    /// <summary>Depths at the near and at the far end of the knife's way.</summary>
    public const float Near = 2.271f, Far = .1f;
    /// <summary>From the lowest layer, which stays, to the top.</summary>
    internal static readonly Hue[][] Layers =
    [
        [Pal.Grape, Pal.Sky, Pal.Honey, Pal.Guava], [Pal.Fern, Pal.Cream, Pal.Tangerine, Pal.Cherry],
        [Pal.Blueberry, Pal.Sky, Pal.Cream, Pal.Sky], [Pal.Tangerine, Pal.Guava, Pal.Grape, Pal.Lagoon],
    ];
    public static int Count => Layers.Length;

    /// <summary>A pass ends at the far end with the last slice, and its way back just before the first.</summary>
    public float minPos => Depth(0) + .02f;
    public float maxPos => Depth(SoapSlices - 1) + .04f;

    public int Kind { get; set; }
    public int Pass { get; private set; }
    public List<EachSoapPiece> _eachSoapPiece { get; } = [];
    /// <summary>Who is in it; nobody once he has been freed.</summary>
    public string Friend { get; set; } = "";
    SceneObject rest = null!;

    /// <summary>Where a slice lies along the knife's way; slice 0 is at the far end.</summary>
    static float Depth(int slice) => Far + (Near - Far) * (slice + .5f) / (SoapSlices + 1);
    /// <summary>The same in the units of the drawn bar, from its middle.</summary>
    internal static float Along(float depth) => ((depth - Far) / (Near - Far) * (SoapSlices + 1) - SoapSlices / 2f) * SoapSlice;

    internal Hue Top => Layers[Kind][^(Pass + 1)];
    internal float Height => (Layers[Kind].Length - 1 - Pass) * SoapLayer;

    /// <summary>Where the uncut part of the top layer ends, in the units of the drawn bar.</summary>
    internal float Uncut => _eachSoapPiece.FindLast(s => !s.isCollided) is { } last ? Along(last.Depth) + SoapSlice / 2 : Pass == Passes ? SoapSlices * SoapSlice : -SoapSlices * SoapSlice;

    protected override void OnCreated()
    {
        rest = Object.Add("rest", o => o.Add<Sprite>());
        Object.Add("friend below", o => o.Order = 5).Add(new HiddenFriend { Soap = this });
        Object.Add("friend", o => o.Order = 40).Add(new HiddenFriend { Soap = this, OnTop = true });
        Lay(0);
    }

    /// <summary>The next layer comes to light.</summary>
    public void Lay(int pass)
    {
        Pass = pass;
        foreach (var s in _eachSoapPiece) if (s.Alive) s.Object.Destroy();
        _eachSoapPiece.Clear();
        if (pass < Passes)
            for (int i = 0; i < SoapSlices; i++)
            {
                int slice = i;
                _eachSoapPiece.Add(Object.Add($"slice {i}", o => o.Order = 10 + slice).Add<EachSoapPiece>(s => (s.Depth, s.Hue, s.Height) = (Depth(slice), Top, Height)));
            }
        int left = Layers[Kind].Length - Math.Min(pass + 1, Passes + 1);
        if (pass == Passes) left = 1;
        rest.Need<Sprite>().Picture = Rest(left);
        if (pass < Passes) Session.Pictures.Prepare(Rest(left - 1 > 0 ? left - 1 : 1));
    }

    Picture Rest(int layers) => new($"soap {Kind} {layers}", new(58, 208, 1022, 1522), c =>
    {
        using (var under = new Solid(SoapW, 10, SoapSlices * SoapSlice, 5).Foot(SoapScene.Place, 1.05f)) Kit.Shadow(c, under, 14, 26, Pal.Wood.Shadow.A(.6f));
        SoapBar(c, SoapScene.Place, Layers[Kind][..layers], 0);
    });

    /// <summary>Everything between two places of the knife is cut, from the near end.</summary>
    public IEnumerable<EachSoapPiece> Between(float from, float to) =>
        _eachSoapPiece.Where(s => !s.isCollided && s.Depth <= MathF.Max(from, to) && s.Depth >= MathF.Min(from, to)).Reverse();
}

/// <summary>One slice of the top layer.</summary>
public sealed class EachSoapPiece : Component
{
    public float Depth { get; set; }
    public Hue Hue { get; set; }
    public float Height { get; set; }
    /// <summary>Already cut.</summary>
    public bool isCollided { get; private set; }

    protected override void OnCreated()
    {
        // all slices of a layer look alike, wherever they lie
        SKPoint at = SoapScene.Place.Point(new(0, Height, Soap.Along(Depth))), zero = SoapScene.Place.Point(System.Numerics.Vector3.Zero);
        Object.Position = new(at.X - zero.X, at.Y - zero.Y);
        var hue = Hue;
        Object.Show(new($"soap slice {hue.Name}", Kit.Box(zero.X, zero.Y - 40, 640, 320), c => new Solid(SoapW, SoapLayer, SoapSlice, 6, 6).Draw(c, SoapScene.Place, SoapTone(hue), .35f)));
    }

    public void Cut()
    {
        isCollided = true;
        Object.Destroy();
    }
}

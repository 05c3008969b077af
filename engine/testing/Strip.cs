namespace Tessarine.Engine.Testing;

/// <summary>Pictures side by side: several moments, since motion can't be judged from single ones, and others to compare with.</summary>
public sealed class Strip(int width = 1080, int height = 1920) : IDisposable
{
    const int Gap = 4;
    readonly List<SKImage> images = [];

    public int Count => images.Count;

    /// <summary>What the player would see now.</summary>
    public void Add(Stage stage)
    {
        stage.Session.Resize(width, height);
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        stage.Session.Draw(surface.Canvas);
        images.Add(surface.Snapshot());
    }

    /// <summary>A picture file, as high as the others.</summary>
    public void Add(string file) =>
        images.Add(SKImage.FromEncodedData(file) ?? throw new FileNotFoundException($"{file} is no picture that can be read."));

    public void Save(string file)
    {
        int Width(SKImage i) => i.Width * height / i.Height;
        using var surface = SKSurface.Create(new SKImageInfo(images.Sum(Width) + Gap * (images.Count - 1), height));
        int x = 0;
        foreach (var image in images)
        {
            surface.Canvas.DrawImage(image, SKRect.Create(x, 0, Width(image), height), new SKSamplingOptions(SKCubicResampler.Mitchell));
            x += Width(image) + Gap;
        }
        using var all = surface.Snapshot();
        using var png = all.Encode(SKEncodedImageFormat.Png, 90);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, png.ToArray());
    }

    public void Dispose() { foreach (var i in images) i.Dispose(); images.Clear(); }
}

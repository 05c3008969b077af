// Prints the shared pictures as sheets, large and at the size of a thumb: the catalogue, the mixed faces, the people;
// and the menu's cards at 60 pixels, at which each must still be told apart from all others. Also makes tessarine.ico,
// which the program bears on Windows: it lies in app/.
// Usage: pictures FOLDER
using static Tessarine.Engine.Kit;

if (args is not [var folder]) { Console.WriteLine("Usage: pictures FOLDER"); return; }

const int Columns = 8, Wide = 190, High = 240, Large = 78, Small = 22;
Hue[] fields = [Pal.Fern, Pal.Lagoon, Pal.Guava, Pal.Sky, Pal.Grape, Pal.Honey];
Directory.CreateDirectory(folder);

foreach (var (world, names) in new[] { ("animals", Catalogue.Animals), ("food", Catalogue.Food), ("weather", Catalogue.Weather), ("things", Catalogue.Things), ("faces", Catalogue.Faces) })
    Sheet(world, names, (c, name, x, y, r) => Catalogue.Draw(c, name, x, y, r));

// every body and every expression twice, never the same two together
string[] bodies = [.. Catalogue.Bodies.Keys], moods = [.. Catalogue.Moods.Keys];
Sheet("mixed", [.. Enumerable.Range(0, 2 * bodies.Length).Select(i => $"{bodies[i % bodies.Length]} {moods[(i * 5 + i / bodies.Length * 7) % moods.Length]}")],
    (c, name, x, y, r) => Sketch.Paint(c, $"{Catalogue.Bodies[name.Split(' ')[0]]}; face {name.Split(' ')[1]}", x, y, r / 50));

Dictionary<string, Dress> people = new()
{
    ["boy"] = Cast.Boy, ["girl"] = Cast.Girl, ["thief"] = Cast.Thief, ["hero"] = Cast.Hero, ["enemy"] = Cast.Enemy, ["guard"] = Cast.Guard,
};
Sheet("people", [.. people.Keys.SelectMany(who => Act.All.Select((_, act) => $"{who} {act}"))], (c, name, x, y, r) =>
{
    var act = Act.All[int.Parse(name.Split(' ')[1])];
    Cast.Draw(c, x, y + r, r * 1.8f, people[name.Split(' ')[0]], act.Pose(.1f), act.Feel);
});

Cards();
Icon();

// a list of places and sizes, then the pictures themselves
void Icon()
{
    int[] sizes = [16, 24, 32, 48, 64, 128, 256];
    byte[][] pictures = [.. sizes.Select(size =>
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        Kit.Tess(surface.Canvas, size * .47f, size * .6f, size * .36f, Mood.Happy);
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    })];
    using var file = new BinaryWriter(File.Create(Path.Combine(folder, "tessarine.ico")));
    foreach (int n in new[] { 0, 1, sizes.Length }) file.Write((ushort)n);
    int at = 6 + 16 * sizes.Length;
    for (int i = 0; i < sizes.Length; at += pictures[i++].Length)
    {
        // a byte has no 256: there 0 stands for it
        file.Write([(byte)sizes[i], (byte)sizes[i], 0, 0, 1, 0, 32, 0]);
        file.Write(pictures[i].Length);
        file.Write(at);
    }
    foreach (var picture in pictures) file.Write(picture);
}

void Cards()
{
    const int size = 60, pitch = 72, row = 10;
    var games = Tessarine.App.Collection.All;
    using var surface = SKSurface.Create(new SKImageInfo(row * pitch + 12, (games.Count + row - 1) / row * pitch + 12));
    surface.Canvas.Clear(Pal.DayCasual.Bottom);
    for (int i = 0; i < games.Count; i++)
    {
        float x = 12 + i % row * pitch, y = 12 + i / row * pitch;
        GamePicture.Draw(surface.Canvas, new(x, y, x + size, y + size), 14, games[i].Picture, games[i].Ground);
    }
    Save(surface, "cards", games.Count);
}

void Sheet(string file, IReadOnlyList<string> names, Action<SKCanvas, string, float, float, float> draw)
{
    using var surface = SKSurface.Create(new SKImageInfo(Columns * Wide, (names.Count + Columns - 1) / Columns * High));
    var c = surface.Canvas;
    c.Clear(SKColors.White);
    for (int i = 0; i < names.Count; i++)
    {
        float x = (i % Columns + .5f) * Wide, y = i / Columns * High + 100;
        // partners stand on the same ground
        var ground = fields[i / 2 % fields.Length];
        using var field = Block(x, y, Wide - 10, Wide - 10, 30);
        Grade(c, field, Pal.Mix(ground.Light, SKColors.White, .3f), Pal.Mix(ground.Light, ground.Body, .3f));
        draw(c, names[i], x, y, Large);
        draw(c, names[i], x + 62, y + 112, Small);
        float size = MathF.Min(28, 28 * 124 / TextWidth(names[i], 28));
        Text(c, names[i], x - 85, y + 112, size, Pal.Ink.Lip, 0);
    }
    Save(surface, file, names.Count);
}

void Save(SKSurface surface, string file, int count)
{
    using var image = surface.Snapshot();
    using var png = image.Encode(SKEncodedImageFormat.Png, 90);
    string path = Path.Combine(folder, $"{file}.png");
    File.WriteAllBytes(path, png.ToArray());
    Console.WriteLine($"{path}: {count}");
}

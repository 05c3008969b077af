// Saves a picture of any scene after a given time and presses: see Usage below.
using System.Globalization;
using System.Numerics;
using Tessarine.App;
using Tessarine.Engine.Testing;

const string Usage = """
    shot GAME SCENE FILE.png [step ...]     the hub is: shot - TessarineMain hub.png
      1.5            run so many seconds
      540,900        tap there (stage units)
      200,900-800,900-800,300/0.4   draw there through these points, in so many seconds
      540,900~       the same, but the finger stays down until the next touch; also after a stroke
      name           press the control of that name, as soon as it can be pressed
      +  or  +8/.07  take a picture now, or eight, one every .07 s; all lie side by side in FILE.png
      =OTHER.png     save another picture now
    options, before the steps:
      --size 1600x1000    size of the window in pixels
      --set KEY=VALUE     a whole number in the game's section; SECTION:KEY=VALUE in another (common, Toilet, ...)
      --seed 7
      --beside OTHER.png  lay that picture beside the others

    What each card of the menu opens: GAME SCENE, and the class that builds it:
    """;

// Steps such as 1.5 must parse with a decimal point whatever the machine's language, so this comes
// before any parsing.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args.Length < 3) return Help();
string game = args[0] == "-" ? "" : args[0];
// several pictures side by side are read more easily when they are small
bool several = args.Any(a => a == "--beside" || a.StartsWith('+'));
// Steps and options start at index 3, after game, scene and file; --size can still replace these
// sizes.
int width = several ? 405 : 1080, height = several ? 720 : 1920, seed = 1, at = 3;
List<string> beside = [];
// Values are set in list order, so a --set for the same key comes after this one.
List<(string Section, string Key, int Value)> values = [("common", "AgePanelPuzzle", 1)];
// An option needs a value after it; the loop stops at the first argument without --, leaving at on
// the first step.
for (; at + 1 < args.Length && args[at].StartsWith("--"); at += 2)
{
    string value = args[at + 1];
    switch (args[at])
    {
        case "--size": var s = value.Split('x'); (width, height) = (int.Parse(s[0]), int.Parse(s[1])); break;
        case "--beside": beside.Add(value); break;
        case "--seed": seed = int.Parse(value); break;
        case "--set":
            var parts = value.Split('=');
            // Toilet:Level=2 goes to section Toilet; plain Level=2 goes to the game's own section,
            // or to common for the hub.
            var (section, key) = parts[0].Split(':') is [var named, var k] ? (named, k) : (game == "" ? "common" : game, parts[0]);
            values.Add((section, key, int.Parse(parts[1])));
            break;
        default: return Help();
    }
}

if (game != "")
{
    if (Collection.All.FirstOrDefault(g => g.Key == game) is not { } card) return Help();
    if (card.Scenes.All(s => s.Name != args[1])) { Console.WriteLine($"The scenes of {game}: {string.Join(", ", card.Scenes.Select(s => s.Name))}"); return 1; }
}
using var stage = Stage.Open(game, args[1], store => { foreach (var (s, key, v) in values) store.Section(s).Set(key, v); },
    seed, program: Collection.Program(), strict: false);
stage.Session.Resize(width, height);
using var strip = new Strip(width, height);
// True while the last touch left the finger on the stage; Touch reads it to lift that finger
// first.
bool down = false;
foreach (string step in args[at..])
{
    // The order matters: +8 would also parse as a number, so + is tested before seconds.
    // NumberStyles.Float allows no thousands separator, so 540,900 fails to parse and reaches
    // Touch instead of running for 540900 seconds.
    if (step.StartsWith('=')) stage.Save(step[1..], width, height);
    else if (step.StartsWith('+')) Take(step[1..]);
    else if (float.TryParse(step, NumberStyles.Float, null, out float seconds)) stage.Run(seconds);
    else Touch(step);
}
// Without a + step the strip holds just the final state; pictures saved with = don't count here.
if (strip.Count == 0) strip.Add(stage);
beside.ForEach(strip.Add);
strip.Save(args[2]);
// Double tap entries are printed at any level, but only errors make the exit code 1.
foreach (var e in stage.Log.Entries.Where(e => e.Level == LogLevel.Error || e.Text.Contains("double tap"))) Console.WriteLine(e);
Console.WriteLine($"{stage.SceneName} after {stage.Session.Time.Unscaled:0.00} s: {args[2]}");
return stage.Log.Errors.Any() ? 1 : 0;

static int Help()
{
    Console.WriteLine(Usage);
    foreach (var g in Collection.All)
    {
        var (scene, build) = g.Scenes[0];
        // A lambda's method sits in a class nested in the one that wrote it, so the outer class is
        // printed when there is one.
        var type = build.Method.DeclaringType!;
        Console.WriteLine($"  {g.Title,-16}{$"{g.Key} {(scene.Contains(' ') ? $"\"{scene}\"" : scene)}",-44}{(type.DeclaringType ?? type).Name}");
    }
    return 1;
}

void Take(string film)
{
    var (count, every) = film == "" ? (1, 0) : film.Split('/') is [var n, var t] ? (int.Parse(n), float.Parse(t)) : (int.Parse(film), .07f);
    // Time runs only between pictures: 8/.07 takes the first at once and the last .49 s later.
    for (int i = 0; i < count; i++) { if (i > 0) stage.Run(every); strip.Add(stage); }
}

void Touch(string step)
{
    // A held finger is lifted where it last was, before the next touch, even when that is a press
    // by name.
    if (down) { var p = stage.Session.Input.Pointer.Position; stage.Release(p.X, p.Y); }
    down = step.EndsWith('~');
    // 200,900-800,900/0.4 gives the path and 0.4 s; without a slash the stroke takes .3 s.
    var (way, time) = step.TrimEnd('~').Split('/') is [var w, var t] ? (w, float.Parse(t)) : (step.TrimEnd('~'), .3f);
    if (!way.Contains(',')) { stage.PressWhenReady(way, 10); return; }
    Vector2[] points = [.. way.Split('-').Select(Place)];
    // A single point with ~ goes through Stroke too, since that can leave the finger down.
    if (points.Length == 1 && !down) stage.Press(points[0].X, points[0].Y);
    else stage.Stroke(points, time, release: !down);
}

static Vector2 Place(string text)
{
    var p = text.Split(',');
    return new(float.Parse(p[0]), float.Parse(p[1]));
}

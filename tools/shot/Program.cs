// Saves a picture of any scene after a given time and presses: see Usage below.
using System.Globalization;
using System.Numerics;
using Tessarine.App;
using Tessarine.Engine.Testing;

const string Usage = """
    shot GAME SCENE FILE.png [step ...]     the hub is: shot - TessarineMain hub.png
      1.5            run so many seconds
      540,900        tap there (stage units)
      200,900-800,900/0.4   drag there, in so many seconds
      name           press the control of that name
      =FILE.png      save another picture now
    options, before the steps:
      --size 1600x1000    size of the window in pixels
      --set KEY=VALUE     a whole number in the game's section; common:KEY=VALUE in the common one
      --seed 7
    """;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args.Length < 3) { Console.WriteLine(Usage); return 1; }
string game = args[0] == "-" ? "" : args[0];
int width = 1080, height = 1920, seed = 1, at = 3;
List<(string Section, string Key, int Value)> values = [("common", "AgePanelPuzzle", 1)];
for (; at + 1 < args.Length && args[at].StartsWith("--"); at += 2)
{
    string value = args[at + 1];
    switch (args[at])
    {
        case "--size": var s = value.Split('x'); (width, height) = (int.Parse(s[0]), int.Parse(s[1])); break;
        case "--seed": seed = int.Parse(value); break;
        case "--set":
            var parts = value.Split('=');
            bool common = parts[0].StartsWith("common:");
            values.Add((common || game == "" ? "common" : game, common ? parts[0][7..] : parts[0], int.Parse(parts[1])));
            break;
        default: Console.WriteLine(Usage); return 1;
    }
}

using var stage = Stage.Open(game, args[1], store => { foreach (var (s, k, v) in values) store.Section(s).Set(k, v); },
    seed, program: Collection.Program(), strict: false);
stage.Session.Resize(width, height);
foreach (string step in args[at..])
{
    if (step.StartsWith('=')) stage.Save(step[1..], width, height);
    else if (float.TryParse(step, NumberStyles.Float, null, out float seconds)) stage.Run(seconds);
    else if (step.Contains('-') && step.Contains(','))
    {
        var (way, time) = step.Split('/') is [var w, var t] ? (w, float.Parse(t)) : (step, .3f);
        var ends = way.Split('-').Select(Place).ToArray();
        stage.Drag((ends[0].X, ends[0].Y), (ends[1].X, ends[1].Y), time);
    }
    else if (step.Contains(',')) { var p = Place(step); stage.Press(p.X, p.Y); }
    else stage.Press(step);
}
stage.Save(args[2], width, height);
foreach (var e in stage.Log.Errors) Console.WriteLine(e);
Console.WriteLine($"{stage.SceneName} after {stage.Session.Time.Unscaled:0.00} s: {args[2]}");
return stage.Log.Errors.Any() ? 1 : 0;

static Vector2 Place(string text)
{
    var p = text.Split(',');
    return new(float.Parse(p[0]), float.Parse(p[1]));
}

using Tessarine.Services;

namespace Tessarine.App;

/// <summary>What machines with too little memory get instead of the hub or a game. It lies above everything, the loading screen too.</summary>
static class NotSupported
{
    public static void Show(Session session) => Panel.Show(session.Lasting, "not supported", panel =>
    {
        var o = panel.Object;
        o.Board(new(110, 600, 970, 1380));
        Tess.Add(o, 540, 640, 150, Mood.Worried);
        (string, float)[] lines = [("This machine has", 872), ("too little memory", 946), ("for the games.", 1020)];
        foreach (var (text, y) in lines) o.Label(text, 540, y, 56);
        o.Pill("Exit", 540, 1200, 560, 170, Pal.Tangerine, session.Platform.Quit);
    });
}

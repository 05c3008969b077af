using Tessarine.Services;

namespace Tessarine.App;

/// <summary>What machines with too little memory get instead of the hub or a game. It lies above everything, the loading screen too.</summary>
static class NotSupported
{
    public static void Show(Session session) => Panel.Show(session.Lasting, "not supported", panel =>
    {
        var o = panel.Object;
        o.Show(new("not supported board", new(110, 600, 970, 1380), c => Kit.Panel(c, new(110, 600, 970, 1380))));
        Tess.Add(o, 540, 640, 150, Mood.Worried);
        o.Label("This machine has too", 540, 900, 56);
        o.Label("little memory for the games.", 540, 976, 56);
        o.Pill("Exit", 540, 1200, 560, 170, Pal.Tangerine, session.Platform.Quit);
    });
}

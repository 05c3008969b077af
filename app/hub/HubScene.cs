/*
 * Builds the hub: the way out comes first, because the menu needs it to open games and to ignore
 * further presses.
 */
using Tessarine.Services;

namespace Tessarine.App;

public static class HubScene
{
    public const string Name = GameProgram.Hub;

    public static void Build(Scene scene)
    {
        scene.Framing = HubLayout.Frame;
        scene.Stage.Add("hub", o =>
        {
            var loading = o.Add("way out").Add<LoadingTessarine>();
            o.Add("menu").Add(new MainMenuTessarine { loadingTessarine = loading });
        });
    }
}

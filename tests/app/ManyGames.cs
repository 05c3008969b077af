/*
 * Builds a program of thirty empty games, so that hub tests get three full shelves: i / 10 puts
 * games 0 to 9 on type 0, 10 to 19 on type 1 and 20 to 29 on type 2.
 */
using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.App;

/// <summary>The whole program with a long list of empty games.</summary>
static class ManyGames
{
    public static GameRecord Game(GameName name, GameType type) => new()
    {
        Name = name, Title = name.ToString(), Type = type, Picture = _ => { }, Ground = Pal.Sky,
        Scenes = [("Play", s => TopBar.Add(s, "Play"))],
    };

    public static Stage Open(string scene, Action<Store>? fill = null, int memory = 4096, Func<Platform, Platform>? machine = null) => Stage.Open("", scene, store =>
    {
        // The hub then opens as for somebody who has accepted; fill runs afterwards and can
        // overwrite it.
        if (scene == HubScene.Name) store.Common.Set("AgePanelPuzzle", 1);
        fill?.Invoke(store);
    }, platform: (machine ?? (m => m))(new() { MemoryMegabytes = memory, Online = () => true }),
        program: Collection.Program([.. Enumerable.Range(0, 30).Select(i => Game((GameName)i, (GameType)(i / 10)))]));
}

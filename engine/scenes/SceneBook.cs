namespace Tessarine.Engine;

public sealed record ScenePage(string Game, string Name, Action<Scene> Build);

/// <summary>All scenes of the program in their fixed order: 0 is the splash, 1 the hub. Names may repeat between games.</summary>
public sealed class SceneBook
{
    readonly List<ScenePage> pages = [];

    public IReadOnlyList<ScenePage> Pages => pages;
    public void Add(string game, string name, Action<Scene> build) => pages.Add(new(game, name, build));

    /// <summary>The running game's own scene of that name, else the first of any game.</summary>
    public ScenePage? Find(string name, string game) =>
        pages.Find(p => p.Name == name && p.Game == game) ?? pages.Find(p => p.Name == name);
}

namespace Tessarine.Games.Antistress;

/// <summary>What the scenes of all toys have in common.</summary>
static class ToyScene
{
    public static GameRecord Record(GameName name, string title, Hue ground, Action<SKCanvas> picture, Action<Scene> build) => new()
    {
        Name = name,
        Title = title,
        Type = GameType.Antistress,
        Category = GameCategory.Default,
        Scenes = [(name.ToString(), build)],
        Picture = picture,
        Ground = ground,
        EventName = name.ToString(),
        IsDragging = session => session.Input.Pointer.Held,
    };

    /// <summary>Calm ground, the toy with its frame, home and name above it.</summary>
    public static void Lay(Scene scene, string title, Toy toy, Action<SceneObject, ToyFrame> fill)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCalm);
        ToyFrame frame = null!;
        scene.Stage.Add("toy", o => { frame = o.Add(new ToyFrame { Toy = toy }); fill(o, frame); });
        TopBar.Add(scene, title, () => frame.Home(), tokens: false);
    }
}

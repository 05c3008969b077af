namespace Tessarine.Engine;

/// <summary>What a session runs: the scenes, and what stands ready before the first of them.</summary>
/// <param name="Icon">Paints the window's icon, from 0,0 to the given size.</param>
public sealed record Program(SceneBook Scenes, Action<Session>? Begin = null, Action<SKCanvas, float>? Icon = null);

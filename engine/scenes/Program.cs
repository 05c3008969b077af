namespace Tessarine.Engine;

/// <summary>What a session runs: the scenes, and what stands ready before the first of them.</summary>
public sealed record Program(SceneBook Scenes, Action<Session>? Begin = null);

namespace Tessarine.Services;

/// <summary>Marks a scene that shows the big banner.</summary>
public sealed class BigBannerShow : Component;

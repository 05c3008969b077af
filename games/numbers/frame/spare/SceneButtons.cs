namespace Tessarine.Games.Numbers;

/// <summary>The button that it stands on opens a page.</summary>
public sealed class OpenUrlButton : Component
{
    public required string url { get; set; }
    protected override void OnStart() => Object.Need<Button>().Clicked += () => Session.Platform.OpenLink(url);
}

/// <summary>The button that it stands on ends the program.</summary>
public sealed class QuitButton : Component
{
    protected override void OnStart() => Object.Need<Button>().Clicked += Session.Platform.Quit;
}

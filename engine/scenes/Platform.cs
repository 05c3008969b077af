namespace Tessarine.Engine;

/// <summary>What the program knows of the machine it runs on. Tests hand in any machine they like.</summary>
public sealed record Platform
{
    public int MemoryMegabytes { get; init; } = (int)Math.Min(int.MaxValue, GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    public int GraphicsMegabytes { get; init; } = 2048;
    public int Processors { get; init; } = Environment.ProcessorCount;
    public Func<bool> Online { get; init; } = System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable;
    public TimeProvider Time { get; init; } = TimeProvider.System;
    /// <summary>Opens a page in the player's browser or begins a letter in the mail program: http, https and mailto, nothing else.</summary>
    public Action<string> OpenLink { get; init; } = Links.Open;
    /// <summary>Ends the program after the running step.</summary>
    public Action Quit { get; init; } = () => { };
    /// <summary>Shows or hides the system's arrow over the window.</summary>
    public Action<bool> ShowCursor { get; init; } = _ => { };
    /// <summary>The window as it was before it filled the screen; nothing if it doesn't.</summary>
    public Action LeaveFullScreen { get; init; } = () => { };
    /// <summary>Milliseconds of buzz; nothing on machines without one.</summary>
    public Action<long> Vibrate { get; init; } = Still;
    public bool CanVibrate => Vibrate != Still;
    static readonly Action<long> Still = _ => { };
}

static class Links
{
    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto")) return;
        try { System.Diagnostics.Process.Start(new System.Diagnostics.ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true }); }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or InvalidOperationException) { Session.Current.Log.Warn($"Nothing opened the link: {e.Message}"); }
    }
}

namespace Tessarine.Engine;

/// <summary>A second start of the program rings at the first one, which then comes to the front.</summary>
public sealed class Doorbell(string folder)
{
    /// <summary>Milliseconds: how often the first one listens, and how long the second waits for it.</summary>
    const int Listening = 250, Patience = 2500, Pause = 50;

    readonly string file = Path.Combine(folder, "tessarine.ring");
    long next;

    /// <summary>True once for each ring.</summary>
    public bool HasRung()
    {
        if (Environment.TickCount64 < next) return false;
        next = Environment.TickCount64 + Listening;
        return File.Exists(file) && TakeAway();
    }

    /// <summary>False when nobody came to the door.</summary>
    public bool Ring()
    {
        try { File.WriteAllText(file, ""); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return false; }
        for (int waited = 0; waited < Patience; waited += Pause)
        {
            Thread.Sleep(Pause);
            if (!File.Exists(file)) return true;
        }
        TakeAway();
        return false;
    }

    bool TakeAway()
    {
        try { File.Delete(file); return true; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return false; }
    }
}

namespace Tessarine.Engine;

public enum PointerKind { Down, Move, Up }

/// <summary>A place in pixels; <paramref name="Time"/> in seconds of the machine's steady clock. Finger 0 is the mouse or the first finger.</summary>
public readonly record struct PointerEvent(int Finger, PointerKind Kind, float X, float Y, double Time);

/// <param name="Key">By its place.</param>
/// <param name="Sign">What it writes in the player's layout, in small letters; 0 for keys that write nothing.</param>
public readonly record struct KeyEvent(Key Key, bool Down, bool Repeat, char Sign);

/// <summary>What a window runs. Everything but <see cref="Sound"/> is called on the thread that opened the window.</summary>
public interface IProgram
{
    /// <summary>The size in pixels of the next picture, said before the steps that lead to it.</summary>
    void Resize(int width, int height);
    /// <summary>One step of a sixtieth of a second.</summary>
    void Step();
    /// <summary>Draws the whole window, in pixels.</summary>
    void Draw(SKCanvas canvas);
    /// <summary>
    /// The same where no graphics card draws and the canvas still holds the last picture: gives the parts that are new, in
    /// pixels, or nothing when all of it is.
    /// </summary>
    SKRegion? DrawChanges(SKCanvas canvas) { Draw(canvas); return null; }

    /// <summary>Every motion that the machine reports, none merged.</summary>
    void Pointer(PointerEvent e);
    /// <summary>Notches, up and right positive, and the mouse's place in pixels.</summary>
    void Wheel(float dx, float dy, float x, float y);
    void Key(KeyEvent e);
    void Text(string typed);
    /// <summary>While it is true, keys also arrive as <see cref="Text"/>, with the player's own layout and input method.</summary>
    bool WantsText => false;

    /// <summary>False when nobody can see the window: no steps run until it is true again.</summary>
    void Visible(bool visible);
    /// <summary>False while the player works in another window, which may leave this one in sight.</summary>
    void Focus(bool here) { }
    /// <summary>The system runs short of memory: the moment to give back what can be made again.</summary>
    void LowMemory() { }
    /// <summary>True once the program wants to end.</summary>
    bool Done => false;
    /// <summary>The window is about to go: the moment to save. Also called after a failure.</summary>
    void Closing();

    /// <summary>Writes the next samples, 48000 a second, left and right in turn. Called on the sound device's own thread.</summary>
    void Sound(Span<float> interleavedStereo);
}

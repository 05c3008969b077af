/*
 * Empties SDL's event queue and passes each event on to the program, translated. Take first brings
 * SDL's text input in line with what the program wants, then polls until nothing is left. Mouse
 * and touches share one list of fingers, whose index is the number the program sees. Places are
 * scaled to the picture, so the screen must have begun a picture before: until then Share is 0 /
 * 0.
 */
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tessarine.Engine;

/// <summary>Hands the window's events to the program: pixels of its picture for places, small numbers for fingers.</summary>
sealed unsafe class WindowEvents(IProgram program, SDL_Window* window, Screen screen)
{
    /// <summary>
    /// Two values at the top of the range that stand in the list beside SDL's finger ids: the mouse
    /// with its button held, and a slot that is free again.
    /// </summary>
    const ulong Mouse = ulong.MaxValue, Nobody = ulong.MaxValue - 1;
    /// <summary>Who is which finger; the lowest free number goes to the next one that comes down.</summary>
    readonly List<ulong> fingers = [];
    /// <summary>
    /// What SDL was last told, so that text input starts and stops only when the wish changes.
    /// </summary>
    bool typing;

    public bool CloseWanted { get; private set; }

    public void Take()
    {
        if (program.WantsText != typing)
        {
            typing = !typing;
            if (typing) SDL_StartTextInput(window); else SDL_StopTextInput(window);
        }
        SDL_Event e;
        while (SDL_PollEvent(&e)) Take(e);
    }

    void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                CloseWanted = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                program.Focus(e.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                break;
            case SDL_EventType.SDL_EVENT_LOW_MEMORY: program.LowMemory(); break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                MouseAt(PointerKind.Move, e.motion.x, e.motion.y, e.motion.timestamp);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                MouseAt(PointerKind.Down, e.button.x, e.button.y, e.button.timestamp);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                MouseAt(PointerKind.Up, e.button.x, e.button.y, e.button.timestamp);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // the system has turned it round already for whoever likes it so
                float density = Density;
                program.Wheel(e.wheel.x, e.wheel.y, e.wheel.mouse_x * density, e.wheel.mouse_y * density);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: FingerAt(PointerKind.Down, e.tfinger); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: FingerAt(PointerKind.Move, e.tfinger); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED: FingerAt(PointerKind.Up, e.tfinger); break;
            // Stands before the general key case, which would otherwise take these presses.
            // Holding the keys repeats them, and only the first may switch, or the window would
            // flicker between both states.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.scancode == SDL_Scancode.SDL_SCANCODE_F11
                || e.key.scancode == SDL_Scancode.SDL_SCANCODE_RETURN && (e.key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0:
                if (!e.key.repeat) SDL_SetWindowFullscreen(window, (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                // Keys without a place in Key are dropped here; what they write can still arrive
                // as text.
                if (Keys.From(e.key.scancode) is var key and not Key.None) program.Key(new(key, e.key.down, e.key.repeat, Keys.Sign((uint)e.key.key)));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                if (Marshal.PtrToStringUTF8((nint)e.text.text) is { Length: > 0 } text) program.Text(text);
                break;
        }
    }

    void MouseAt(PointerKind kind, float x, float y, ulong time)
    {
        // The mouse is in the list only while its button is down. A mouse that merely hovers is
        // reported as finger 0 without taking the slot, so a touch can still claim it.
        int finger = fingers.IndexOf(Mouse);
        if (finger < 0)
        {
            // while a touch is finger 0 the mouse has to wait
            if (fingers.Count > 0 && fingers[0] != Nobody || kind == PointerKind.Up) return;
            finger = 0;
            if (kind == PointerKind.Down) Hold(0, Mouse);
        }
        else if (kind == PointerKind.Up) fingers[finger] = Nobody;
        float density = Density;
        program.Pointer(new(finger, kind, x * density, y * density, Seconds(time)));
    }

    void FingerAt(PointerKind kind, in SDL_TouchFingerEvent e)
    {
        ulong id = (ulong)e.fingerID;
        int finger = fingers.IndexOf(id);
        // Slots are freed but never removed, so the other fingers keep their numbers: with touches
        // 0 and 1 down, lifting 0 leaves 1 as it is, and the next touch becomes 0.
        if (kind == PointerKind.Down && finger < 0)
        {
            finger = fingers.IndexOf(Nobody);
            if (finger < 0) finger = fingers.Count;
            Hold(finger, id);
        }
        // A finger whose coming down was never seen, or that has already gone, is ignored.
        if (finger < 0) return;
        if (kind == PointerKind.Up) fingers[finger] = Nobody;
        // SDL gives touches as shares of the window from 0 to 1, so the picture's size is enough
        // and Density plays no part.
        program.Pointer(new(finger, kind, e.x * screen.Width, e.y * screen.Height, Seconds(e.timestamp)));
    }

    /// <summary>Pixels of the picture for each unit in which the window tells places.</summary>
    float Density => SDL_GetWindowPixelDensity(window) * screen.Share;
    /// <summary>
    /// Callers pass an index in the list or exactly its count, which appends.
    /// </summary>
    void Hold(int finger, ulong who) { if (finger == fingers.Count) fingers.Add(who); else fingers[finger] = who; }
    static double Seconds(ulong nanoseconds) => nanoseconds * 1e-9;
}

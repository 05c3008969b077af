/*
 * Tells whether any finger that is down lies over the interface.
 */
using Tessarine.Common;

namespace Tessarine.Games.Tiles;

public static class InputCalls
{
    public static bool IsPointerOverUI(this InputController touches) => touches.Session.Input.Fingers.Any(f => f.Down && f.IsPointerOverUIObject());
}

using vrk.engine.input;

namespace vantrel.platform;

/// <summary>
/// Where the player points: with the first finger that doesn't only rest there, and with the mouse where there is none. Computers can have both.
/// </summary>
public static class PlatformInput
{
    /// <summary>Whether they hold something there.</summary>
    public static bool Active => finger is not null || Engine.Current.Input.Mouse.IsHeld(PointerButton.Left);

    private static Touch? finger
    {
        get
        {
            foreach (var touch in Engine.Current.Input.Touches.Touches)
            {
                if (!touch.IsResting)
                {
                    return touch;
                }
            }

            return null;
        }
    }

    /// <summary>In pixels from the lower left corner, where a phone without a mouse has it too while no finger is down.</summary>
    public static Vector3 Get() => new(finger?.Position ?? Engine.Current.Input.Mouse.Position, 0);
}

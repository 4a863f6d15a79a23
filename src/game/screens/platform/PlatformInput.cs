using vrk.engine.input;

namespace vantrel.platform;

/// <summary>Where the player points: with the first finger, and with the mouse where no finger is down. Computers can have both.</summary>
public static class PlatformInput
{
    /// <summary>Whether they hold something there.</summary>
    public static bool Active => finger is not null || Engine.Current.Input.Mouse.IsHeld(PointerButton.Left);

    private static Touch? finger => Engine.Current.Input.Touches.Touches is [var first, ..] ? first : null;

    /// <summary>In pixels from the lower left corner, where a phone without a mouse has it too while no finger is down.</summary>
    public static Vector3 Get() => new(finger?.Position ?? Engine.Current.Input.Mouse.Position, 0);
}

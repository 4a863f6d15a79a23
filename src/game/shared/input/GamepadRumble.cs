/*
 * Plays one of three preset rumbles on a GamepadRumbleController that is looked up anew at each
 * call. The controller runs the timing and the stop, so the methods here return without waiting.
 */
using System.Diagnostics.CodeAnalysis;

namespace vantrel.input;

/// <summary>Lets scenes have the player feel something. Without a <see cref="GamepadRumbleController"/> nothing happens.</summary>
public sealed class GamepadRumble : Component
{
    public void PlaySmallRumble()
    {
        if (findController(out var controller))
        {
            controller.RumbleOverTime(controller.SmallRumble, controller.ShortRumble);
        }
    }

    public void PlayMediumRumble()
    {
        if (findController(out var controller))
        {
            // Differs from the small one only in strength; both last ShortRumble.
            controller.RumbleOverTime(controller.MediumRumble, controller.ShortRumble);
        }
    }

    public void PlayLargeRumble()
    {
        if (findController(out var controller))
        {
            controller.RumbleOverTime(controller.LargeRumble, controller.LongRumble);
        }
    }

    private bool findController([NotNullWhen(true)] out GamepadRumbleController? controller)
    {
        // Needed because the && below skips TryFind when this component is inactive, and an out
        // parameter must be set on every path.
        controller = null;
        return ActiveAndEnabled && Finder.TryFind(out controller);
    }
}

/*
 * Passes each call on to the CameraShakeAnim that Finder finds at that moment, and does nothing if
 * there is none, so clips play regardless.
 */
namespace vantrel.match.combat;

/// <summary>Lets the clips of effects shake the camera.</summary>
public sealed class ShakeCameraAt : Component
{
    public void ShakeCamera(int strength)
    {
        if (Finder.TryFind(out CameraShakeAnim? camera))
        {
            camera.PerformGenericShake(strength);
        }
    }

    public void NamedShakeCamera(string name)
    {
        if (Finder.TryFind(out CameraShakeAnim? camera))
        {
            camera.PerformNamedShake(name);
        }
    }
}

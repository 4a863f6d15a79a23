/*
 * Switches on the listed objects when it starts in demo mode, and otherwise leaves them as they
 * are.
 */
namespace vantrel.demoMode;

/// <summary>Shows what only visitors need.</summary>
public sealed class AutoActivateInDemoMode : Component
{
    [Authored]
    private List<SceneObject?> objects = [];

    protected override void OnStarted()
    {
        if (!DemoMode.Activated)
        {
            return;
        }

        foreach (var entry in objects)
        {
            if (entry.Exists())
            {
                entry.SetActive(true);
            }
            else
            {
                // A missing entry is only logged, so the others still get switched on.
                Log.Error($"Missing serialized object on {GetType().Name} on object {Name}", this);
            }
        }
    }
}

/*
 * Switches the target through one private method, which passes the state on if the target exists
 * and otherwise logs a warning with the name of the method called.
 */
namespace vrk.core.animation;

/// <summary>Lets animations and events switch another object on and off.</summary>
public sealed class SetTargetActive : Component
{
    [Authored]
    private SceneObject? target;

    public void SetActive() => set(true, nameof(SetActive));

    public void SetInactive() => set(false, nameof(SetInactive));

    private void set(bool active, string caller)
    {
        if (target.Exists())
        {
            target.SetActive(active);
        }
        else
        {
            Log.Warning($"SetTargetActive.{caller}() called while target == null", this);
        }
    }
}

/*
 * Destroys all its assigned objects, or the first with a given name, skipping those that are unset
 * or already gone.
 */
namespace vantrel.match.effects;

/// <summary>Lets clips end effects, or parts of them.</summary>
public sealed class DestroyAt : Component
{
    [Authored]
    private SceneObject? destroyTarget;

    [Authored]
    private SceneObject?[] otherDestroyTargets = [];

    public void DestroyTarget()
    {
        // Before the loop, since parts still attached to a target would be destroyed with it.
        DetachOnDestroy.RunDestroy(Object);

        foreach (var target in targets())
        {
            target.Destroy();
        }
    }

    public void DestroyNamed(string name)
    {
        foreach (var target in targets())
        {
            if (target.Name == name)
            {
                target.Destroy();
                return;
            }
        }

        Log.Warning($"There is no object named \"{name}\" among the destroy targets.", this);
    }

    /// <summary>
    /// Checks each target only when the loop reaches it. destroyTarget comes first, so it wins if
    /// names are equal.
    /// </summary>
    private IEnumerable<SceneObject> targets()
    {
        foreach (var target in otherDestroyTargets.Prepend(destroyTarget))
        {
            if (target.Exists())
            {
                yield return target;
            }
        }
    }
}

/*
 * Collects the animators of those receivers that exist and are active in the hierarchy, then sets
 * the trigger on those that have such a parameter.
 */
using vrk.core.pooling;
using vrk.engine.animation;

namespace vrk.core.animation.parameters;

/// <summary>Pulls one trigger of all animators at and below some objects.</summary>
public sealed class BroadcastStringToAnimators : Component
{
    [Authored]
    private Transform[] receivers = [];

    [Authored]
    private string arguement = "RunTrigger";

    public void BroadcaseToObjects()
    {
        // The list is disposed of when the method ends, so nothing may hold on to it.
        using var animators = PooledList<Animator>.Get();
        var hash = Animator.HashOf(arguement);

        foreach (var receiver in receivers)
        {
            if (receiver.Exists() && receiver.Object.ActiveInHierarchy)
            {
                receiver.Object.GetComponentsInChildren(animators);
            }
        }

        foreach (var animator in animators)
        {
            if (animator.HasParameter(hash))
            {
                animator.SetTrigger(hash);
            }
        }
    }
}

using System.Collections;

namespace vrk.core.binding.instantiation;

/// <summary>Shows one thing after the other, each with a copy of its template, and leaves them to the scene.</summary>
public sealed class StaggeredInstantiator : Component
{
    /// <summary>It has a <see cref="SubscriptionProvider"/>.</summary>
    [Authored]
    private SceneObject? Prefab;

    /// <summary>Whether the copies are put at the parent's origin, whatever place the template has.</summary>
    [Authored]
    private bool ZeroOutTransform = true;

    /// <summary>The place of each copy among its siblings when it comes; −1 for the last one.</summary>
    [Authored]
    private int siblingIndex = -1;

    /// <summary>In seconds.</summary>
    [Authored]
    private float staggerDelay = 0.25f;

    /// <summary>Shows the first thing at once. What is being shown already goes on beside it.</summary>
    public void SetData(IEnumerable<DataComposition> data) => StartTask(show(data));

    /// <returns>Null without a template.</returns>
    public SceneObject? Instantiate()
    {
        if (!Prefab.Exists())
        {
            return null;
        }

        var copy = InstantiateUtil.Instantiate(Prefab, Transform, ZeroOutTransform);

        if (siblingIndex >= 0)
        {
            copy.Transform.SiblingIndex = siblingIndex;
        }

        return copy;
    }

    public SceneObject? GetPrefab() => Prefab;

    private IEnumerator show(IEnumerable<DataComposition> data)
    {
        foreach (var item in data)
        {
            var copy = Instantiate();
            var provider = copy.Exists() ? copy.GetComponent<SubscriptionProvider>() : null;

            if (!provider.Exists())
            {
                throw new NullReferenceException($"SubscriptionProvider required for {GetType().FullName}");
            }

            provider.Data = item;
            yield return Pause.Seconds(staggerDelay);
        }
    }
}

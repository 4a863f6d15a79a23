using vrk.core.binding.instantiation;

namespace vrk.core.binding;

/// <summary>Copies several templates under its own object as soon as it is created.</summary>
public class MultipleInstantiator : Component
{
    [Authored]
    public SceneObject?[] Prefabs = [];

    /// <inheritdoc cref="TriggeredInstantiator.ZeroOutTransform"/>
    [Authored]
    public bool ZeroOutTransform = true;

    private SceneObject?[]? instances;

    /// <returns>A copy for each template; null, and an error in the log, if they were made before.</returns>
    public SceneObject?[]? Instantiate()
    {
        if (instances is not null)
        {
            Log.Error("Instantiate called multiple times!", this);
            return null;
        }

        instances = Array.ConvertAll(
            Prefabs, prefab => prefab.Exists() ? InstantiateUtil.Instantiate(prefab, Transform, ZeroOutTransform) : null);
        return instances;
    }

    protected override void OnCreated() => Instantiate();
}

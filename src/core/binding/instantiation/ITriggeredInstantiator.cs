namespace vrk.core.binding.instantiation;

/// <summary>Copies a template under its own object when it is asked to.</summary>
public interface ITriggeredInstantiator : IGameObject
{
    bool Instantiated { get; }

    /// <returns>The copy; null if there is nothing to copy.</returns>
    SceneObject? Instantiate();

    /// <returns>The copy's first component of the type, or that implements the interface; null if there is none.</returns>
    T? Instantiate<T>()
        where T : class;

    void Instantiate<T>(out T? instance)
        where T : class => instance = Instantiate<T>();

    void DestroyInstance();
}

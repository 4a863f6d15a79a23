namespace vrk.core.binding.instantiation;

/// <summary>Makes another copy of its template each time, and leaves them to whoever asked.</summary>
public sealed class ChildPrefabInstantiator : Component, ITriggeredInstantiator
{
    [Authored]
    private Transform childPrefab = null!;

    public Transform ChildPrefab => childPrefab;

    public bool Instantiated => throw new NotImplementedException();

    public SceneObject Instantiate() => childPrefab.Copy(Transform).Object;

    public T? Instantiate<T>()
        where T : class => Instantiate().GetComponent<T>();

    public void DestroyInstance() => throw new NotImplementedException();
}

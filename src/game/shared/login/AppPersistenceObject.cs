namespace vantrel.login;

/// <summary>
/// Keeps its object, and with it what must be known again after the game has begun anew. Only the first one of the program stays:
/// the scene in which the game begins has one each time.
/// </summary>
public sealed class AppPersistenceObject : Component
{
    /// <summary>What the first scene and each end of a session leave to those who come after it.</summary>
    public DataComposition AppPersistentData { get; } = new();

    /// <summary>The component of this type on the object, which gets one if it has none.</summary>
    public T AddComponentIfMissing<T>()
        where T : Component, new()
    {
        var known = Object.GetComponent<T>();
        return known.Exists() ? known : Object.AddComponent<T>();
    }

    protected override void OnCreated()
    {
        if (Finder.TryFind(out AppPersistenceObject? first) && first != this)
        {
            Destruction.Destroy(Object);
        }
        else if (Object.Transform.Parent.Exists())
        {
            Log.Error("AppPersistenceObject only works on root transforms", this);
        }
        else
        {
            Engine.Current.Scenes.Persist(Object);
        }
    }
}

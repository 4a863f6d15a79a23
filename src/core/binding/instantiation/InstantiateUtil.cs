namespace vrk.core.binding.instantiation;

/// <summary>Copies templates under a parent, to the place that the template has in its own, or to the parent's origin.</summary>
public static class InstantiateUtil
{
    public static SceneObject Instantiate(SceneObject prototype, Transform parent, bool zeroTransform)
    {
        var copy = prototype.Copy(parent);

        if (zeroTransform)
        {
            copy.Transform.ToIdentityTransform();
        }

        return copy;
    }

    /// <summary>Copies the object of a component, and returns the copy of that component.</summary>
    public static T Instantiate<T>(T prototype, Transform parent, bool zeroTransform)
        where T : Component => InstantiateInterface(prototype, parent, zeroTransform);

    /// <inheritdoc cref="Instantiate{T}(T,Transform,bool)"/>
    /// <typeparam name="T">An interface of the component.</typeparam>
    public static T InstantiateInterface<T>(T prototype, Transform parent, bool zeroTransform)
        where T : class
    {
        var copy = prototype.Copy(parent);

        if (zeroTransform)
        {
            ((Component)(object)copy).Transform.ToIdentityTransform();
        }

        return copy;
    }
}

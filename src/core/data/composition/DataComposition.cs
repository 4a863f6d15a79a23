using System.Diagnostics.CodeAnalysis;

namespace vrk.core.data.composition;

/// <summary>A data object: an ordered list of components, each of which holds one aspect of it. It is known by its identity.</summary>
public sealed class DataComposition
{
    private readonly List<DataComponent> components = [];

    public DataComposition(params ReadOnlySpan<DataComponent> components)
    {
        foreach (var component in components)
        {
            Add(component);
        }
    }

    public T Add<T>(T component)
        where T : DataComponent
    {
        component.Attach(this);
        components.Add(component);
        return component;
    }

    /// <summary>Finds the first component of the type. One that was added later never hides it.</summary>
    public bool TryGetOne<T>([NotNullWhen(true)] out T? found)
        where T : class
    {
        foreach (var component in components)
        {
            if (component is T match)
            {
                found = match;
                return true;
            }
        }

        found = null;
        return false;
    }

    public T? TryGetOne<T>()
        where T : class => TryGetOne(out T? found) ? found : null;

    public T GetOne<T>()
        where T : class => TryGetOne(out T? found) ? found : throw new InvalidOperationException($"Could not Get {typeof(T).FullName}");
}

using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace vrk.core.data.composition;

/// <summary>
/// A data object: an ordered list of components, each of which holds one aspect of it. It is known by its identity, and
/// nothing ever leaves it. Of several components that match a request the one added first counts.
/// </summary>
public sealed class DataComposition : IEnumerable<DataComponent>
{
    private readonly List<DataComponent> components;

    /// <summary>What the components belong to: this object, or the one that it is a shallow clone of.</summary>
    private readonly DataComposition sourceComposition;

    public DataComposition(params ReadOnlySpan<DataComponent?> components)
        : this(components.Length) => Add(components);

    public DataComposition(IList<DataComponent?> components)
        : this(components.Count) => Add(components);

    /// <summary>Makes an empty one with room for some components.</summary>
    public DataComposition(int capacity)
    {
        components = new List<DataComponent>(capacity);
        sourceComposition = this;
    }

    private DataComposition(List<DataComponent> components, DataComposition sourceComposition)
    {
        this.components = components;
        this.sourceComposition = sourceComposition;
    }

    public DataComponent this[int index] => components[index];

    /// <summary>Adds a component that belongs to no data object yet, and returns it.</summary>
    public T Add<T>(T component)
        where T : DataComponent
    {
        component.Attach(sourceComposition);
        components.Add(component);
        return component;
    }

    public void Add(params ReadOnlySpan<DataComponent?> newComponents)
    {
        foreach (var component in newComponents)
        {
            addAny(component);
        }
    }

    public void Add(IList<DataComponent?> newComponents)
    {
        foreach (var component in newComponents)
        {
            addAny(component);
        }
    }

    public bool Has<T>()
        where T : class => TryGetOne<T>(out _);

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

    public void GetOne<T>(out T retval)
        where T : class => retval = GetOne<T>();

    public T[] GetMany<T>()
        where T : class => [.. components.OfType<T>()];

    /// <summary>Makes room for this many components in all.</summary>
    public void Reserve(int capacity) => components.EnsureCapacity(capacity);

    /// <summary>A data object of its own with copies of all components.</summary>
    public DataComposition Clone()
    {
        var clone = new DataComposition(components.Count);

        foreach (var component in components)
        {
            clone.Add(component.Clone());
        }

        return clone;
    }

    /// <summary>Another data object with the very same components, now and in future.</summary>
    public DataComposition ShallowClone() => new(components, sourceComposition);

    /// <summary>Another data object with the very same components and one more, which those know nothing of.</summary>
    public DataComposition With(DataComponent more)
    {
        var extended = new DataComposition([.. components], sourceComposition);
        extended.Add(more);
        return extended;
    }

    public List<DataComponent>.Enumerator GetEnumerator() => components.GetEnumerator();

    IEnumerator<DataComponent> IEnumerable<DataComponent>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void addAny(DataComponent? component)
    {
        if (component is null)
        {
            Log.Error("Attempt to add a null component");
            return;
        }

        // Listed first: what it adds to its siblings as it is attached comes after it.
        components.Add(component);
        component.Attach(sourceComposition);
    }
}

using System.Diagnostics.CodeAnalysis;

namespace vrk.core.data.composition;

/// <summary>One aspect of a data object. Once it belongs to one, it reads and extends its siblings by the same calls.</summary>
public abstract class DataComponent
{
    private DataComposition? composition;

    /// <summary>The data object that it belongs to; null until it is added to one, for good then.</summary>
    public DataComposition? Composition => composition ?? compose();

    private DataComposition siblings
    {
        get
        {
            assertAttached();
            return Composition;
        }
    }

    [return: NotNullIfNotNull(nameof(component))]
    public static implicit operator DataComposition?(DataComponent? component) => component?.Composition;

    public void Attach(DataComposition composition)
    {
        ArgumentNullException.ThrowIfNull(composition);

        if (this.composition is not null)
        {
            throw new InvalidOperationException($"Failed to attach {GetType().FullName}, already attached!");
        }

        this.composition = composition;
        attaching(composition);
    }

    public bool Has<T>()
        where T : class => siblings.Has<T>();

    public bool TryGetOne<T>([NotNullWhen(true)] out T? found)
        where T : class => siblings.TryGetOne(out found);

    public T? TryGetOne<T>()
        where T : class => siblings.TryGetOne<T>();

    public T GetOne<T>()
        where T : class => siblings.GetOne<T>();

    public void GetOne<T>(out T retval)
        where T : class => siblings.GetOne(out retval);

    public T[] GetMany<T>()
        where T : class => siblings.GetMany<T>();

    public T Add<T>(T component)
        where T : DataComponent => siblings.Add(component);

    public void Add(params ReadOnlySpan<DataComponent?> newComponents) => siblings.Add(newComponents);

    /// <summary>A copy that belongs to no data object. By default what the component refers to is shared.</summary>
    public virtual DataComponent Clone()
    {
        var clone = (DataComponent)MemberwiseClone();
        clone.composition = null;
        return clone;
    }

    public override string ToString() => GetType().Name;

    /// <summary>Runs once, when the component has become a part of a data object: the moment to find or add siblings.</summary>
    protected virtual void attaching(DataComposition composition)
    {
    }

    /// <summary>
    /// For a component whose data object is made when somebody first asks for it: makes it, with the component in it.
    /// </summary>
    protected virtual DataComposition? compose() => null;

    [MemberNotNull(nameof(Composition))]
    protected void assertAttached()
    {
        if (Composition is null)
        {
            throw new InvalidOperationException("Component not attached.");
        }
    }

    /// <summary>Tells who looks for a sibling that the component is one itself.</summary>
    protected void warnIfSelf<T>()
    {
        if (this is T)
        {
            Log.Warning(
                $"Redundant GetOne call, consider using caller instead! Caller type: {GetType().Name}, Requested type: {typeof(T).Name}");
        }
    }
}

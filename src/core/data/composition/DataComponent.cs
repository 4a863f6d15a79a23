namespace vrk.core.data.composition;

/// <summary>One aspect of a data object. It reaches its siblings through <see cref="Composition"/>.</summary>
public abstract class DataComponent
{
    /// <summary>The data object that it belongs to; null until it is added to one, for good then.</summary>
    public DataComposition? Composition { get; private set; }

    public void Attach(DataComposition composition)
    {
        ArgumentNullException.ThrowIfNull(composition);
        Composition = Composition is null
            ? composition
            : throw new InvalidOperationException($"Failed to attach {GetType().FullName}, already attached!");
    }

    public override string ToString() => GetType().Name;
}

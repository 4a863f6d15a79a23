namespace vantrel.data;

/// <summary>Gives a data object its description, wherever that comes from.</summary>
public abstract class DescriptionLookup : VersionedDataComponent
{
    public string? Description => description();

    public override string ToString() => $"{GetType().Name}: {description()}";

    protected abstract string? description();
}

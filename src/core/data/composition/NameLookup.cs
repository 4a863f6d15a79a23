namespace vrk.core.data.composition;

/// <summary>Gives a data object its name, wherever that comes from.</summary>
public abstract class NameLookup : VersionedDataComponent
{
    public string? Name => name();

    public override string ToString() => $"{GetType().Name} - '{name()}'";

    protected abstract string? name();
}

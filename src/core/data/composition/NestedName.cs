namespace vrk.core.data.composition;

/// <summary>Names a data object like another one.</summary>
public sealed class NestedName(NameLookup source) : NameLookup
{
    public override ulong Version => base.Version + source.Version;

    public override DataComponent Clone() => new NestedName(source);

    protected override string? name() => source.Name;
}

using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>Which options of an ability were chosen already.</summary>
public sealed class UsedOptionsData(ReadOnlyAttributes attributes) : VersionedDataComponent
{
    public int UsedOptionCount => options.Value?.Length ?? 0;

    public bool HasUsableData => options.Value is not null;

    public override ulong Version => options.Version;

    private Attribute<int[]> options => attributes.GetAttribute(VantrelAttributes.UsedOptions);

    /// <summary>Whether the option with that number was chosen.</summary>
    public bool GetOptionValue(int index) => Array.IndexOf(options.Value ?? [], index) >= 0;

    public override DataComponent Clone() => new UsedOptionsData(attributes);

    public override string ToString() => $"UsedOptionsData: [{string.Join(", ", options.Value ?? [])}]";
}

using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>The visual effects that something asks for, by their tags.</summary>
public sealed class VfxTagsData(ReadOnlyAttributes attributes) : VersionedDataComponent
{
    public string[]? VfxTags => tags.Value;

    public bool HasVfxTags => tags.Value is { Length: > 0 };

    public override ulong Version => tags.Version;

    private Attribute<string[]> tags => attributes.GetAttribute(VantrelAttributes.VfxTags);

    /// <summary>There are a few tags at most.</summary>
    public bool Contains(string tag) => Array.IndexOf(tags.Value ?? [], tag) >= 0;

    public override DataComponent Clone() => new VfxTagsData(attributes);

    public override string ToString() => $"{GetType().Name} - {string.Join(", ", tags.Value ?? [])}";
}

using vrk.core.archetypes;
using vrk.core.archetypes.messages;

namespace vantrel.content.messages;

/// <summary>Products of the store. Once their definitions are in place, the provider of dynamic content raises it as an event.</summary>
public sealed class ProductContentData : ContentData
{
    [JsonName("added")]
    public Archetype[]? AddedProducts { get; init; }

    [JsonName("deleted")]
    public ArchetypeID[]? DeletedProducts { get; init; }

    [JsonName("updated")]
    public Archetype[]? UpdatedProducts { get; init; }

    public override Command CreateUpdate() => new UpdateProductsCommand(this);
}

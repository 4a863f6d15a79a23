using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.store;

/// <summary>What the store sells.</summary>
public sealed class ProductData(ReadOnlyAttributes attributes, ArchetypeID archetypeID) : DataComponent, IVersionedModel
{
    public ArchetypeID ArchetypeID => archetypeID;

    public ProductTypes? ProductType => productType.Value;

    public LocalizableText? Name => name.Value;

    /// <summary>The set that its cards come from.</summary>
    public int SetNumber => attributes.GetAttribute(VantrelAttributes.SetNumber).Value ?? 0;

    /// <summary>The name of the product's picture.</summary>
    public string? CardImage => attributes.GetAttribute(VantrelAttributes.CardImage).Value;

    public string[] ProductTags => attributes.GetAttribute(VantrelAttributes.ProductTags).Value ?? [];

    /// <summary>Players can buy it unless something says otherwise.</summary>
    public bool Purchaseable => purchaseable.Value != false;

    public ulong Version => productType.Version + name.Version + purchaseable.Version;

    private Attribute<ProductTypes?> productType => attributes.GetAttribute(VantrelAttributes.ProductType);

    private Attribute<LocalizableText> name => attributes.GetAttribute(VantrelAttributes.Name);

    private Attribute<bool?> purchaseable => attributes.GetAttribute(VantrelAttributes.Purchaseable);

    public override DataComponent Clone() => new ProductData(attributes, archetypeID);
}

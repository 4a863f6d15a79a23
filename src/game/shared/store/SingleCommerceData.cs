using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.store;

/// <summary>Whether players can buy and sell single copies of a card.</summary>
public sealed class SingleCommerceData(ArchetypeComponent archetype, CardTypeData cardType, ReadOnlyAttributes attributes) : DataComponent
{
    public ArchetypeID ArchetypeID => archetype.ArchetypeID;

    public int SetNumber => cardType.SetNumber;

    public bool Purchaseable => attributes.GetAttribute(VantrelAttributes.Purchaseable).Value != false;

    public bool Sellable => attributes.GetAttribute(VantrelAttributes.Sellable).Value != false;

    /// <summary>The premium version is traded only by those who have all copies of the regular one.</summary>
    public bool PremiumBuySellIfMaxRegular => attributes.GetAttribute(VantrelAttributes.PremiumBuySellIfMaxRegular).Value == true;

    public LocalizableText? CantBuyReason => attributes.GetAttribute(VantrelAttributes.CantBuyReason).Value;

    public LocalizableText? CantSellReason => attributes.GetAttribute(VantrelAttributes.CantSellReason).Value;

    public int? SellbackThreshold => attributes.GetAttribute(VantrelAttributes.SellbackThreshold).Value;

    public int? ConstructedPointing => attributes.GetAttribute(VantrelAttributes.ConstructedPointing).Value;
}

using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.collection;

namespace vantrel.store;

/// <summary>Whether players can buy and sell single copies of a card.</summary>
public sealed class SingleCommerceData(ArchetypeComponent archetype, CardTypeData cardType, ReadOnlyAttributes attributes) : DataComponent
{
    public ArchetypeID ArchetypeID => archetype.ArchetypeID;

    public ArchetypeComponent Archetype => archetype;

    public int SetNumber => cardType.SetNumber;

    public bool Purchaseable => attributes.GetAttribute(VantrelAttributes.Purchaseable).Value != false;

    public bool Sellable => attributes.GetAttribute(VantrelAttributes.Sellable).Value != false;

    /// <summary>The premium version is traded only by those who have all copies of the regular one.</summary>
    public bool PremiumBuySellIfMaxRegular => attributes.GetAttribute(VantrelAttributes.PremiumBuySellIfMaxRegular).Value == true;

    public LocalizableText? CantBuyReason => attributes.GetAttribute(VantrelAttributes.CantBuyReason).Value;

    public LocalizableText? CantSellReason => attributes.GetAttribute(VantrelAttributes.CantSellReason).Value;

    /// <summary>How many copies cannot be sold: what the player's campaigns say of the set, or else the card.</summary>
    public int SellbackThreshold =>
        Finder.TryFind(out AccountProvider? accounts) && accounts.Initialized
        && accounts.Account.GetAttribute(VantrelAttributes.UpgradedCampaignWithSetOverrides).Value is { } sets && sets.TryGetValue(SetNumber, out var most)
            ? most
            : attributes.GetAttribute(VantrelAttributes.SellbackThreshold).Value ?? 0;

    public int? ConstructedPointing => attributes.GetAttribute(VantrelAttributes.ConstructedPointing).Value;

    /// <summary>Whether the player has so many of the regular version that the premium one may be traded.</summary>
    public bool AllowsPremium(int most) => !PremiumBuySellIfMaxRegular
        || !Finder.TryFind(out ArchetypeFamilyUtil? families) || families.GetDoppelgangerID(archetype) is not { } regular
        || (Finder.TryFind(out Collection? collection) && collection.GetTotalCount(regular) >= most);

    public override DataComponent Clone() => new SingleCommerceData(archetype, cardType, attributes);
}

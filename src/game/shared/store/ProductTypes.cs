/*
 * Sorts products by kind, which other code filters on: ProductProvider picks theme decks by it,
 * and EventPriceUtil the entries to game modes.
 */
using vrk.core.util;

namespace vantrel.store;

/// <summary>What can be bought, won or owned.</summary>
[TextKey("vantrel.enums.ProductTypes")]
public enum ProductTypes
{
    /// <summary>
    /// Being 0, this is also the enum's default, so an absent type has to stay null.
    /// </summary>
    Avatars = 0,
    AvatarItems = 1,
    AvatarProducts = 2,
    Bundles = 3,
    Campaigns = 4,
    Coins = 5,
    Currency = 6,
    CurrencyTransfer = 7,
    DeckBox = 8,
    Decks = 9,
    DraftEntry = 10,
    Extras = 11,
    FactionPacks = 12,
    Gifts = 13,
    Investment = 14,
    Item = 15,
    Miscellaneous = 16,
    Packs = 17,
    Powerups = 18,
    Proofset = 19,
    Resources = 20,
    Singles = 21,
    Sleeve = 22,
    TournamentEntry = 23,
    Trophy = 24,
    WorkshopRecipe = 25,
    ExternalProduct = 26,
    CustomProduct = 27,
    Collectibles = 28,
    SigilUnlocks = 29,
    DisplayProduct = 30,
    DropsCampaign = 31,
    CollectibleBases = 32,
}

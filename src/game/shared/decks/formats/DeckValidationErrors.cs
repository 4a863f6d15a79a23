/*
 * Holds constants for reporting a failed deck check in two forms: string keys for the text that
 * the player reads, and numbers that name the kind of failure. The two lists don't pair off one to
 * one, so neither can be worked out from the other by name or position.
 */
namespace vantrel.decks.formats;

/// <summary>What can be wrong with a deck, and what the player reads then.</summary>
public static class DeckValidationErrors
{
    public const string OwnedErrorLocKey = "validation.errors.unownedCard";
    public const string MaxCountErrorLocKey = "validation.errors.tooManyCards";
    public const string UniqueErrorLocKey = "validation.errors.tooManyUnique";
    public const string MinCountErrorLocKey = "validation.errors.tooFewCards";
    public const string InstanceErrorLocKey = "validation.errors.tooManyInstancedCards";
    /// <summary>
    /// The factory's marketCopies hands this to its InstanceRule as the error key, while copies
    /// passes none, so a breach of the market's own copy limit can read differently from one in the
    /// whole deck.
    /// </summary>
    public const string MarketInstanceErrorLocKey = "validation.errors.tooManyInstancedInMarket";
    /// <summary>
    /// Too little and too much mana have separate keys but one code, ManaErrorCode (6), so the code
    /// alone can't tell which it was.
    /// </summary>
    public const string ManaTooFewErrorLocKey = "validation.errors.notEnoughMana";
    public const string ManaTooManyErrorLocKey = "validation.errors.tooMuchMana";
    public const string MarketRestrictionsErrorLocKey = "validation.errors.invalidMarket";
    public const string BlackMarketRestrictionsErrorLocKey = "validation.errors.specialRestriction.blackMarket";
    public const string ArchetypeExcludeErrorLocKey = "validation.errors.invalidExcludeCards";
    public const string ColorsErrorLocKey = "validation.errors.missingColors";
    public const string WhitelistErrorLocKey = "validation.errors.doesNotMatchWhitelist";
    public const string DisabledCardErrorLocKey = "validation.errors.disabledCard";
    public const string MaxMarketCountErrorLocKey = "validation.errors.tooManyMarketCards";

    /// <summary>
    /// Numbers are written out, so a member put in between doesn't shift the others. They start at
    /// 1: an unset value, 0, names no error.
    /// </summary>
    public enum ErrorCodes
    {
        OwnedRuleErrorCode = 1,
        MaxCountErrorCode = 2,
        UniqueErrorCode = 3,
        MinCountErrorCode = 4,
        InstanceErrorCode = 5,
        ManaErrorCode = 6,
        MarketRestrictionsErrorCode = 7,
        BlackMarketRestrictionsErrorCode = 8,
        ArchetypeExcludeErrorCode = 9,
        ColorsErrorCode = 10,
        WhitelistErrorCode = 11,
        DisabledCardErrorCode = 12,
        MaxMarketCountErrorCode = 13,
        RegalMarketRestrictionsErrorCode = 14,
    }
}

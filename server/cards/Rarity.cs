namespace vantrel.server.cards;

internal enum Rarity
{
    /// <summary>Always there in any number.</summary>
    Basic,

    /// <summary>Made by other cards only.</summary>
    Token,

    Common,
    Uncommon,
    Rare,
    Legendary,
}

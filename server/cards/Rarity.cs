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

internal static class Rarities
{
    /// <summary>Those that players collect, as content files name them.</summary>
    public static Dictionary<string, Rarity> Named { get; } =
        new[] { Rarity.Common, Rarity.Uncommon, Rarity.Rare, Rarity.Legendary }.ToDictionary(static rarity => $"{rarity}".ToLowerInvariant());
}

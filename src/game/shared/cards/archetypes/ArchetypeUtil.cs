using System.Runtime.InteropServices;
using vantrel.cards.data;
using vantrel.data;
using vrk.core.archetypes;

namespace vantrel.cards.archetypes;

/// <summary>What the game asks of archetypes in many places, and a look-up of cards by their names.</summary>
public static class ArchetypeUtil
{
    private const int archetypeCardKeyLength = 2;

    private static readonly PerGame<State> state = new(static () => new State());

    /// <summary>The cards that players collect, by the first letters of their names in lower case.</summary>
    public static IReadOnlyDictionary<string, List<ArchetypeComponent>> ArchetypeCards => state.Value.Cards;

    public static bool IsCard(ArchetypeComponent? archetype) => GetCardType(archetype)?.CardType is not null;

    /// <summary>Whether players can own the card. Special cards only come up in matches, except for power cards.</summary>
    public static bool IsCollectibleCard(ArchetypeComponent? archetype) =>
        GetCardType(archetype) is { CardType: not null } type && (type.Rarity != Rarities.Special || type.IsFreeMana);

    /// <summary>Whether the archetype's data says so. The attribute alone doesn't, but without it there is no need to look.</summary>
    public static bool IsHidden(ArchetypeComponent? archetype) =>
        archetype?.GetAttribute(VantrelAttributes.Hidden).Value == true && archetype.TryGetOne<HiddenData>() is { IsHidden: true };

    /// <summary>Whether a deck with the card has a market. The card may restrict what is in it.</summary>
    public static bool ArchetypeEnablesMarket(ArchetypeComponent archetype) =>
        archetype.GetAttribute(VantrelAttributes.MarketEnabled).Value == true
        || archetype.GetAttribute(VantrelAttributes.MarketRestrictions).Value is not null;

    /// <summary>
    /// Fills <see cref="ArchetypeCards"/>, in the order of the archetypes. There may be tens of thousands, so all processors look up
    /// their names while the main thread waits.
    /// </summary>
    public static void SetupArchetypeCardDictionary(IEnumerable<ArchetypeComponent> archetypes)
    {
        var cards = state.Value.Cards;
        cards.Clear();
        var all = archetypes.ToArray();
        var keys = new string?[all.Length];
        Parallel.For(0, all.Length, i => keys[i] = keyOf(all[i]));

        for (var i = 0; i < all.Length; i++)
        {
            if (keys[i] is { } key)
            {
                (CollectionsMarshal.GetValueRefOrAddDefault(cards, key, out _) ??= []).Add(all[i]);
            }
        }
    }

    /// <summary>Fills <see cref="ArchetypeCards"/> anew if the archetypes or their names have changed since this was last called.</summary>
    public static void UpdateArchetypeCardDictionary(Archetypes archetypes)
    {
        var versions = (archetypes.Version, L.Version);

        if (state.Value.CardVersions != versions)
        {
            SetupArchetypeCardDictionary(archetypes.All.Values);
            state.Value.CardVersions = versions;
        }
    }

    /// <summary>The cards whose names begin like this one; null if there are none.</summary>
    public static List<ArchetypeComponent>? GetArchetypeCardsFromName(string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            return null;
        }

        Span<char> key = stackalloc char[archetypeCardKeyLength];
        var length = name.AsSpan(0, Math.Min(name.Length, archetypeCardKeyLength)).ToLowerInvariant(key);
        return state.Value.ByLetters.TryGetValue(key[..length], out var found) ? found : null;
    }

    /// <summary>
    /// Null for what is no card. It is not the one of the archetype's data object: thousands are asked, and most of them have no
    /// need of a data object yet.
    /// </summary>
    public static CardTypeData? GetCardType(ArchetypeComponent? archetype) =>
        archetype?.HasAttribute(VantrelAttributes.CardType.Key) == true ? new CardTypeData(archetype) : null;

    /// <summary>Null for what players don't collect, and for cards without a name.</summary>
    private static string? keyOf(ArchetypeComponent archetype) =>
        IsCollectibleCard(archetype) && archetype.GetAttribute(VantrelAttributes.Name).Value?.DisplayText is { Length: > 0 } name
            ? name[..Math.Min(name.Length, archetypeCardKeyLength)].ToLowerInvariant()
            : null;

    private sealed class State
    {
        public State() => ByLetters = Cards.GetAlternateLookup<ReadOnlySpan<char>>();

        public Dictionary<string, List<ArchetypeComponent>> Cards { get; } = new(StringComparer.Ordinal);

        /// <summary>Those of the archetypes and texts that the cards were found for.</summary>
        public (ulong Archetypes, ulong Texts) CardVersions { get; set; }

        /// <summary>Finds cards without making a text of the letters.</summary>
        public Dictionary<string, List<ArchetypeComponent>>.AlternateLookup<ReadOnlySpan<char>> ByLetters { get; }
    }
}

using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using vantrel.server.cards;
using vantrel.server.cards.definitions;

namespace vantrel.server.matches.state;

/// <summary>The cards of one edition as matches read them. A match keeps those with which it began.</summary>
internal sealed class Printings
{
    private static readonly ConditionalWeakTable<CardSet, Printings> known = [];
    private readonly ConcurrentDictionary<CardNumber, Printed> read = [];

    private readonly Lazy<Dictionary<Guid, CardNumber>> byArchetype;

    private Printings(CardSet set)
    {
        Set = set;
        byArchetype = new(() => set.Cards.SelectMany(card => new[] { (card.ID, card.Number), (CardDefinition.PremiumIDOf(card), card.Number) }).ToDictionary());
        KeywordIDs = [.. set.Words.Keywords.Values.Select(keyword => (new[] { keyword }.Together(), keyword.ID))];
    }

    public CardSet Set { get; }

    /// <summary>The client's names for what units can do.</summary>
    public IReadOnlyList<(Keywords Keyword, string ID)> KeywordIDs { get; }

    public Printed this[CardNumber number] => read.GetOrAdd(number, static (number, all) => new Printed(all.Set[number], all), this);

    /// <summary>By the identifier of its plain or its premium printing.</summary>
    public Printed? Find(Guid archetype) => byArchetype.Value.TryGetValue(archetype, out var number) ? this[number] : null;

    public static Printings Of(CardSet set) => known.GetValue(set, static set => new Printings(set));
}

using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.cards.rules;

namespace vantrel.server.matches.state;

/// <summary>The cards of one edition as matches read them. A match keeps those with which it began.</summary>
internal sealed class Printings
{
    private static readonly ConditionalWeakTable<CardSet, Printings> known = [];
    private readonly ConcurrentDictionary<(CardNumber Number, bool IsPremium), Printed> read = [];

    private readonly Lazy<Dictionary<Guid, (CardNumber Number, bool IsPremium)>> byArchetype;

    private Printings(CardSet set)
    {
        Set = set;
        byArchetype = new(() => set.Cards
            .SelectMany(card => new[] { (card.ID, (card.Number, false)), (CardDefinition.PremiumIDOf(card), (card.Number, true)) }).ToDictionary());
        KeywordIDs = [.. set.Words.Keywords.Values.Select(keyword => (new[] { keyword }.Together(), keyword.ID))];
    }

    public CardSet Set { get; }

    /// <summary>The client's names for what units can do.</summary>
    public IReadOnlyList<(Keywords Keyword, string ID)> KeywordIDs { get; }

    /// <summary>In its plain printing, or else in its premium one.</summary>
    public Printed this[CardNumber number, bool isPremium = false] =>
        read.GetOrAdd((number, isPremium), static (key, all) => new Printed(all.Set[key.Number], all, key.IsPremium), this);

    /// <summary>By the identifier of its plain or its premium printing.</summary>
    public Printed? Find(Guid archetype) => byArchetype.Value.TryGetValue(archetype, out var key) ? this[key.Number, key.IsPremium] : null;

    /// <summary>
    /// A common unit that every deck can use. Where players are amid something, it stands in for cards that the content has lost: no deck gets too
    /// small by that, and no pack is empty before the others.
    /// </summary>
    public Printed StandIn =>
        this[Set.Cards.Where(static card => card.Rarity == Rarity.Common && card.IsUnit).MinBy(static card => card.Influence.Count)!.Number];

    /// <summary>The cards, with the stand-in for each that there is no more.</summary>
    public Guid[] WithStandIns(IEnumerable<Guid> cards) => [.. cards.Select(id => byArchetype.Value.ContainsKey(id) ? id : StandIn.Card.ID)];

    public static Printings Of(CardSet set) => known.GetValue(set, static set => new Printings(set));
}

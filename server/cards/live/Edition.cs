using vantrel.server.campaigns;
using vantrel.server.campaigns.nights;
using vantrel.server.cards.definitions;
using vantrel.server.conversations.archetypes;
using vantrel.server.wire;

namespace vantrel.server.cards.live;

/// <summary>The cards from one change of their files to the next.</summary>
internal sealed class Edition
{
    private readonly Lazy<AllArchetypesFound> archetypes;
    private readonly Lazy<Dictionary<Guid, OwnedCopies>> starters;

    /// <param name="set">The cards and all that players own.</param>
    /// <param name="campaigns">Clients know them as they know cards.</param>
    /// <param name="chapters">So also what is sold of these.</param>
    /// <param name="definitions">The least number of them: a larger set is made of copies, to measure clients with.</param>
    public Edition(CardSet set, Campaigns campaigns, Chapters chapters, int definitions)
    {
        Set = set;
        Definitions = new Definitions(set, campaigns, chapters);
        Archetypes = [.. Copies.Fill(Definitions.Archetypes, definitions)];
        archetypes = new Lazy<AllArchetypesFound>(() => new AllArchetypesFound(Archetypes));
        starters = new Lazy<Dictionary<Guid, OwnedCopies>>(() => Ownership.StartersOf(set));
    }

    public CardSet Set { get; }

    public Definitions Definitions { get; }

    public IReadOnlyList<Archetype> Archetypes { get; }

    /// <summary>What everybody owns of it from the start.</summary>
    public Dictionary<Guid, OwnedCopies> Starters => starters.Value;

    /// <summary>What clients are sent of it.</summary>
    public AllArchetypesFound AllArchetypes => archetypes.Value;
}

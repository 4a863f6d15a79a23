using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.content;
using vantrel.server.sessions;

namespace vantrel.server.conversations.cardSets;

/// <summary>Asks for the sets between which players choose.</summary>
internal sealed class GetSetFilters : Request
{
    public static Guid IDOf(int set) => StableID.Of($"set {set}");

    public static SetFilter[] FiltersFor(CardSet cards) => [.. cards.Sets.OrderBy(set => set.Key).Select(set =>
        new SetFilter(IDOf(set.Key), TextKeys.NameOfSet(set.Key), pictureOf(set.Key, cards), [set.Key]))];

    protected override void Answer(Session session, Account account) => session.Send(new AllSetFiltersList(FiltersFor(session.Server.Cards.Set)));

    /// <summary>That of its rarest card.</summary>
    private static string pictureOf(int set, CardSet cards) =>
        cards.Cards.Where(card => card.Number.Set == set && card.Rarity != Rarity.Token).MaxBy(card => card.Rarity) is { } card ? Pictures.Of(card) : "";
}

internal sealed record AllSetFiltersList(SetFilter[] Sets);

/// <summary>Clients ask for the sets again.</summary>
internal sealed record SetFiltersContentData : ContentData;

/// <param name="Name">The key of its name.</param>
internal sealed record SetFilter(Guid ID, string Name, string Image, int[] SetNumbers);

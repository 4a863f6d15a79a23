using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.sessions;

namespace vantrel.server.conversations.cardSets;

/// <summary>Asks for the sets between which players choose.</summary>
internal sealed class GetSetFilters : Request
{
    public static Guid IDOf(int set) => StableID.Of($"set {set}");

    protected override void Answer(Session session, Account account)
    {
        var cards = session.Server.Cards.Set;
        session.Send(new AllSetFiltersList([.. cards.Sets.OrderBy(set => set.Key).Select(set =>
            new SetFilter(IDOf(set.Key), TextKeys.NameOfSet(set.Key), pictureOf(set.Key, cards), [set.Key]))]));
    }

    /// <summary>That of its rarest card.</summary>
    private static string pictureOf(int set, CardSet cards) =>
        cards.Cards.Where(card => card.Number.Set == set && card.Rarity != Rarity.Token).MaxBy(card => card.Rarity) is { } card ? Pictures.Of(card) : "";
}

internal sealed record AllSetFiltersList(SetFilter[] Sets);

/// <param name="Name">The key of its name.</param>
internal sealed record SetFilter(Guid ID, string Name, string Image, int[] SetNumbers);

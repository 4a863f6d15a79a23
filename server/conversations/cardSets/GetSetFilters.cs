using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.content;
using vantrel.server.decks;
using vantrel.server.sessions;

namespace vantrel.server.conversations.cardSets;

/// <summary>Asks for the sets between which players choose.</summary>
internal sealed class GetSetFilters : Request
{
    public static Guid IDOf(int set) => StableID.Of($"set {set}");

    public static SetFilter[] FiltersFor(CardSet cards) =>
    [
        .. cards.Sets
            .Where(set => cards.Cards.Any(card => card.Number.Set == set.Key && card.Rarity != Rarity.Token))
            .OrderBy(set => set.Key)
            .Select(set => new SetFilter(
                IDOf(set.Key), TextKeys.NameOfSet(set.Key), Pictures.OfSet(set.Key, cards), [set.Key],
                [.. packsOf(set.Key, cards).Select(pack => new SetLink(pack, "MainPacks"))],
                [.. packsOf(set.Key, cards)],
                [.. DeckFormat.All.Where(format => format.Sets?.Contains(set.Key) != false).Select(format => format.ID)])),
    ];

    protected override void Answer(Session session, Account account) => session.Send(new AllSetFiltersList(FiltersFor(session.Server.Cards.Set)));

    private static IEnumerable<Guid> packsOf(int set, CardSet cards) =>
        cards.Belongings.Where(belonging => belonging.Kind == BelongingKind.Pack && belonging.Set == set).Select(pack => pack.ID);
}

internal sealed record AllSetFiltersList(SetFilter[] Sets);

/// <summary>Clients ask for the sets again.</summary>
internal sealed record SetFiltersContentData : ContentData;

/// <param name="Name">The key of its name.</param>
/// <param name="SetLink">Where its cards are to be had.</param>
/// <param name="PurchaseIDs">The packs that have them.</param>
/// <param name="DeckBuilderFormats">The formats whose decks may have them.</param>
internal sealed record SetFilter(
    Guid ID,
    string Name,
    string Image,
    int[] SetNumbers,
    [property: JsonPropertyName("SetLink")] SetLink[] SetLink,
    [property: JsonPropertyName("PurchaseIDs")] Guid[] PurchaseIDs,
    [property: JsonPropertyName("DeckBuilderFormats")] Guid[] DeckBuilderFormats);

/// <param name="ID">Of the pack or whatever else it is.</param>
/// <param name="AdditionalData">The part of the store that sells it; "Campaign" or "Event" for what comes from there.</param>
internal sealed record SetLink(Guid ID, string AdditionalData);

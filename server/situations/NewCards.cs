/*
 * Prepares an account whose client believes it has seen all but five of the shipped cards. Prepare
 * writes that list into the client's stored note, and Purse puts those five into the ledger. Both
 * draw on the same queries, so the cards granted are exactly those missing from the list.
 */
using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.conversations.clientStorage;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.wire;

namespace vantrel.server.situations;

/// <summary>Has got five cards that they haven't looked at yet, and 14 copies of others that are too many.</summary>
internal sealed class NewCards : Situation
{
    private static IEnumerable<Card> all => CardSet.Shipped.Cards.Where(card => card.Rarity != Rarity.Token && card.Kind != CardKind.Power);

    /// <summary>
    /// Worked out anew at each use, but the same five each time, since the shipped order decides.
    /// </summary>
    private static Card[] unseen => [.. all.Where(card => card.Number.Set == 3).Take(5)];

    /// <summary>The client has stored what its player has seen.</summary>
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        var seen = new Dictionary<string, Dictionary<string, Guid[]>>
        {
            ["AccountCollection"] = new() { ["99"] = [.. all.Except(unseen).Select(card => card.ID)] },
        };
        // Serialized twice, because the view state is itself a string of JSON within the outer
        // object.
        account.SetNote(SetClientStorage.Note, JsonSerializer.Serialize(new { LocalCollectionViewState = JsonSerializer.Serialize(seen) }));
        account.Write(new GameAttribute(AccountAttributes.ClientStorageVersion, 1));
    }

    public override IReadOnlyList<Change> Purse(LiveContent content) =>
    [
        new Money(Currency.Gold, 12_450),
        new Money(Currency.Shards, 1_240),
        .. unseen.Select(card => new Copies(card.ID, 1, IsTradable: true)),
        .. all.Where(card => card.Rarity == Rarity.Common && card.Number.Set == 1).Take(2).Select(card => new Copies(card.ID, 7, IsTradable: true)),
    ];
}

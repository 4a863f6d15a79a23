/*
 * Fills an account to its limits on top of the full collection. Prepare writes large chest counts
 * and keeps a long run of chat messages from one friend, DecksOf fills the places for decks that
 * the starters leave, and Purse replaces the usual beginning with large sums.
 */
using vantrel.server.accounts;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.conversations.friends;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.friends;
using vantrel.server.notifications;
using vantrel.server.wire;

namespace vantrel.server.situations;

/// <summary>
/// Has played for years: owns everything, has as many decks as there can be, with the longest names, and a friend has written more than anybody reads.
/// </summary>
internal sealed class YearsOfPlay : Situation
{
    private const int messages = 190;

    public override void Prepare(Account account)
    {
        new FullCollection().Prepare(account);
        account.Write(new GameAttribute(
            AccountAttributes.ChestsOpened, new Dictionary<string, int> { ["Bronze"] = 12_345, ["Silver"] = 8672, ["Gold"] = 1040, ["Diamond"] = 312 }));
        // Made just for its ID and name, which are all that is read here, so it goes without a
        // deck.
        var friend = new Companion("Madame Sleet") { Deck = null! };
        var (sender, receiver) = (new ChatUserInfo(friend.ID, friend.Name), ChatUserInfo.Of(account));
        var first = account.Read<long>(AccountAttributes.CreatedOn);

        for (var i = 0; i < messages; i++)
        {
            // Adding i gives each message its own time in rising order, from the account's
            // creation to 189 later.
            Notices.Keep(account, new NotifyPrivateChat(sender, receiver, "The kettle is on. Come and play when you are back.", Purpose: null, first + i));
        }
    }

    public override IEnumerable<SerializableDeck> DecksOf(Edition cards)
    {
        var starters = cards.Set.Decks.Where(static deck => deck.IsStarter).Select(SerializableDeck.Of).ToArray();
        // Counting begins after the starters, so that both together come to MostDecks. With 3
        // starters and room for 10, numbers 3 to 9 make seven decks, and number 4 copies starter
        // 1.
        return Enumerable.Range(starters.Length, DeckFormat.Constructed.MostDecks - starters.Length)
            .Select(number => starters[number % starters.Length] with { DeckName = $"Once more around the island {number:00}", Attributes = [] });
    }

    public override IReadOnlyList<Change> Purse(LiveContent content) => [new Money(Currency.Gold, 1_234_567), new Money(Currency.Shards, 654_321)];
}

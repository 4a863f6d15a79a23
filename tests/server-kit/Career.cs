/*
 * Plays a new account through a number of days on a local server of its own and reports how its
 * collection grows. Live makes the account, then for each day runs live, notes a Standing if that
 * day was asked for, and lets the server's day pass. A day goes through the client's messages:
 * matches first, then chests, then packs bought with gold, then the opening of all packs, so that
 * what one stage earns can be spent in the next. The counters run on over all days, so each
 * Standing holds totals.
 */
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.quests;

namespace vantrel.server.testing;

/// <summary>Weeks of a new player who wins as often as told, opens all chests at once, and buys packs of all gold.</summary>
/// <param name="matches">A day.</param>
/// <param name="wins">Of a hundred.</param>
/// <param name="seed">Decides what is left to chance.</param>
public sealed class Career(int matches, int wins, uint seed) : IDisposable
{
    private const string name = "player";

    /// <summary>Until somebody wins: quests count what was done by then.</summary>
    private const int offersOfAMatch = 30;

    private const int packPrice = 1000;

    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { Seed = seed });
    /// <summary>
    /// Decides who wins and seeds each day's Chooser, so a further draw anywhere shifts all that
    /// come after it.
    /// </summary>
    private readonly Random random = new((int)seed);
    private int packs;
    private int packsWithNews;
    private int chests;
    private int daysWithoutQuest;

    /// <summary>
    /// Looked up by name at each use, and there only once Live has made the account.
    /// </summary>
    private Account account => server.Accounts.Find(name)!;

    public void Dispose() => server.Dispose();

    /// <returns>How the player stands on each of these days.</returns>
    public async Task<IReadOnlyList<Standing>> Live(params int[] days)
    {
        server.MakeAccount(name, "secret", "new-player");
        var standings = new List<Standing>();

        // Live(7, 14) plays 14 days and returns two standings. They come in the order of the days,
        // whatever the order of the arguments, and a day named twice is told once. At least one
        // day must be given.
        for (var day = 1; day <= days.Max(); day++)
        {
            await live();
            // Counted after the day's play and before the next day begins, so it tells of days
            // that end with no quest held.
            daysWithoutQuest += Quests.LogOf(account).Held.Count == 0 ? 1 : 0;

            if (days.Contains(day))
            {
                standings.Add(describe(day));
            }

            server.PassDays(name, 1);
        }

        return standings;
    }

    private async Task live()
    {
        using var player = new Playing(null, await RawClient.SignIn(server, name), name, new Chooser(random.Next()));

        await player.Say("GetDailyQuests");

        for (var i = 0; i < matches; i++)
        {
            var piles = (await ask("GetDeckList", [], "OnlineDecksFound"))["decks"]![0]!["piles"]!;
            player.Forget();
            await player.Queue(piles["GeneralPile"]!.AsArray().Select(static card => Guid.Parse((string)card!)));
            await player.HearOf("MatchFound");
            await player.PlayOn(offersOfAMatch);

            // A match may have ended by itself within the offers played; then there is nothing to
            // resign and no draw is made.
            if (server.Matches.Of(account) is var (match, seat))
            {
                // The draw is from 0 to 99, so 60 wins in 60 of 100 cases, 0 never and 100 always.
                // The loser's seat resigns: the other one, 1 - seat, if the player is to win.
                var hasWon = random.Next(100) < wins;
                match.Post(() => match.Table.ResignMatch(hasWon ? 1 - seat : seat));
            }

            await player.ListenToTheEnd();
        }

        foreach (var chest in owned(BelongingKind.Chest))
        {
            // A chest may turn into another instead of opening, so both answers are awaited. The
            // new chest then comes up in owned by itself.
            await ask("RedeemChest", [("archID", $"{chest}")], "ChestRedeemed", "ChestUpgraded");
            chests++;
        }

        await player.Say("AcknowledgeAllNotifications");

        // The balance is read again before each purchase: 2500 gold at 1000 a pack buys two and
        // leaves 500.
        while (Ledger.BalancesOf(account)[Currency.Gold] >= packPrice)
        {
            var pack = server.Cards.Set.Belongings.Last(static one => one.Kind == BelongingKind.Pack).ID;
            await ask("GetAvailableProducts", [], "AvailableProducts");
            await ask("PurchaseProducts", [("purchaseType", "VantrelBux"), ("productIDs", new JsonArray($"{pack}"))], "ProductsPurchased");
        }

        foreach (var pack in owned(BelongingKind.Pack))
        {
            var before = Ownership.Of(account, server.Cards);
            await ask("OpenProductsByArchetypeID", [("archetypeID", $"{pack}")], "ProductsOpened");
            packs++;
            // Compares which things are owned, not how many. More copies of known ones are no
            // news, and several new ones still count as one pack.
            packsWithNews += Ownership.Of(account, server.Cards).Keys.All(before.ContainsKey) ? 0 : 1;
        }

        async Task<JsonObject> ask(string question, (string Key, JsonNode? Value)[] members, params string[] answers)
        {
            player.Forget();
            await player.Say(question, members);
            return (await player.HearOneOf(answers)).Value;
        }
    }

    /// <summary>Each as often as the player has it. Some chests become others.</summary>
    private IEnumerable<Guid> owned(BelongingKind kind)
    {
        // Ownership is looked up again after each yield, so three equal packs come up three times.
        // The caller must use up each item before it asks for the next; gathered into a list, the
        // same ID would come without end.
        while (server.Cards.Set.Belongings.FirstOrDefault(one => one.Kind == kind && Ownership.Of(account, server.Cards).ContainsKey(one.ID)) is { } next)
        {
            yield return next.ID;
        }
    }

    private Standing describe(int day)
    {
        var cards = server.Cards.Set.Cards.Where(static card => card.Rarity != Rarity.Basic).ToArray();
        var has = Ownership.Of(account, server.Cards);
        // At most four copies of a card count, tradable or not: 3 and 2 make 4.
        var copies = cards.Sum(card => Math.Min(4, has.GetValueOrDefault(card.ID) is var own ? own.Tradable + own.Nontradable : 0));
        var shards = Ledger.BalancesOf(account)[Currency.Shards];
        // Whole percent, rounded down: 13 copies of 10 cards are 1300 / 40, so 32.
        return new Standing(day, packs, packsWithNews, chests, shards, 100 * copies / (4 * cards.Length), daysWithoutQuest);
    }

    /// <param name="PacksWithNews">Those with a card or a printing that the player had never had.</param>
    /// <param name="Collection">In percent of four of each card.</param>
    public sealed record Standing(int Day, int Packs, int PacksWithNews, int Chests, int Shards, int Collection, int DaysWithoutQuest);
}

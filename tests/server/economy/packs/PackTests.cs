/*
 * Checks what booster packs contain and what opening them does to an account. The tests of the
 * contents call PackRulesOfGame.Draw with a made-up count of owned cards and need no server. The
 * others start a LocalServer, put packs into an account through the ledger and open them, either
 * directly through server.Packs or with a client's messages. Together they hold the drawing to its
 * promises: no card twice in a pack, missing commons first, and a legendary card within a limited
 * number of packs.
 */
using System.Text.Json.Nodes;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.conversations.store;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.economy.packs;
using CardDefinition = vantrel.server.cards.definitions.CardDefinition;

namespace vantrel.server.tests.economy.packs;

public sealed class PackTests
{
    /// <summary>
    /// A constant, because attribute arguments such as those of InlineData must be known at compile
    /// time.
    /// </summary>
    private const int crossroads = 3;

    private static readonly CardSet cards = CardSet.Shipped;

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each begins with the same
    /// random sequence.
    /// </summary>
    private readonly PackRulesOfGame rules = new();

    /// <summary>Whoever buys a pack has read its name, and what the store says of it.</summary>
    [Fact]
    public void EveryPack_HoldsWhatIsSaidOfIt()
    {
        var told = PackContentsTold.Of(ContentSet.Shipped.Get<Economy>().Packs);

        foreach (var pack in cards.Packs)
        {
            Assert.Contains(pack.Name.Replace(" Pack", "", StringComparison.Ordinal), cards.Sets[pack.Set], StringComparison.Ordinal);

            for (var i = 0; i < 1_000; i++)
            {
                // Every LegendOneIn-th round asks for a legendary card in place of the rare: with
                // one in 8, these are rounds 0, 8, 16 and so on.
                var best = i % told.LegendOneIn == 0 ? Rarity.Legendary : Rarity.Rare;
                var drawn = rules.Draw(pack.Set, static _ => 0, hasLegend: best == Rarity.Legendary);
                Assert.All(drawn, card => Assert.Equal(pack.Set, card.Number.Set));
                Assert.Equal(drawn.Count, drawn.Distinct().Count());
                // The two lists are compared in order, so commons must come first and the rare or
                // legendary card last. The test of the legends looks for it in that last place.
                Assert.Equal(
                    [(Rarity.Common, told.Commons), (Rarity.Uncommon, told.Uncommons), (best, told.Rares)],
                    drawn.CountBy(static card => card.Rarity).Select(static one => (one.Key, one.Value)));
            }
        }
    }

    /// <summary>So many come in the first hour: three at once, one for the gold that everybody has, and others for what the first wins bring.</summary>
    [Fact]
    public void Newcomers_NeedEveryCard_OfTheirFirstEightPacks()
    {
        var owned = Ownership.StartersOf(cards).ToDictionary(static one => one.Key, static one => one.Value.Total);

        // The packs of the sets are taken in turn, and only the eighth has a legendary card. The
        // counts grow from pack to pack, starting with the starter cards, and no card may go past
        // FullNumber.
        for (var i = 0; i < 8; i++)
        {
            foreach (var card in rules.Draw(cards.Packs[i % cards.Packs.Count].Set, id => owned.GetValueOrDefault(id), hasLegend: i == 7))
            {
                owned[card.ID] = owned.GetValueOrDefault(card.ID) + 1;
                Assert.InRange(owned[card.ID], 1, Ownership.FullNumber);
            }
        }
    }

    /// <summary>No pack has a card twice, however little the player lacks.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(crossroads)]
    public void Nobody_GetsAFifthCopy_WhileACardIsMissingThatTheirPackDoesNotHave(int set)
    {
        var owned = cards.Cards.ToDictionary(card => card.ID, _ => 0);

        // Commons of all sets have to reach four, although each pack is drawn for one set. So
        // drawing must reach into other sets once its own has nothing missing, or the loop would
        // not end.
        while (cards.Cards.Any(card => card.Rarity == Rarity.Common && owned[card.ID] < 4))
        {
            var drawn = rules.Draw(set, id => owned.GetValueOrDefault(id), hasLegend: false);
            Assert.Equal(12, drawn.Distinct().Count());
            var commons = drawn.Where(card => card.Rarity == Rarity.Common).ToArray();
            // Has to be worked out before the counts go up. If ten commons are missing, a pack of
            // eight leaves two out, so all eight must be missing ones. If three are missing and
            // all are in the pack, the other five may be cards that the player has four of.
            var isMissing = cards.Cards.Any(card => card.Rarity == Rarity.Common && owned[card.ID] < 4 && !commons.Contains(card));
            Assert.True(!isMissing || Array.TrueForAll(commons, card => owned[card.ID] < 4));
            Array.ForEach(commons, card => owned[card.ID]++);
        }

        // A player who lacks nothing still gets a full pack.
        Assert.Equal(12, rules.Draw(set, _ => 4, hasLegend: true).Count);
    }

    /// <summary>They can be played like any others.</summary>
    [Fact]
    public void CardsThatThePlayerHasInPremiumPrintings_AreNotMissing()
    {
        Card[] commons = [.. cards.Cards.Where(static card => card.Rarity == Rarity.Common)];
        // Eight commons are missing altogether, and the rest are owned in premium only. A pack has
        // eight commons, so it must hold just these, whichever set they are from.
        var (missing, premium) = (commons[..8], commons[8..].Select(CardDefinition.PremiumIDOf).ToHashSet());
        var drawn = rules.Draw(commons[^1].Number.Set, id => premium.Contains(id) ? Ownership.FullNumber : 0, hasLegend: false);
        Assert.Equivalent(missing, drawn.Where(static card => card.Rarity == Rarity.Common), strict: true);
    }

    /// <summary>Nobody opens a pack for nothing.</summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(4, 8)]
    public void CommonCards_ThatThePlayerDoesNotNeed_ArePremiumOnes(int copies, int premium)
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "new-player");
        var player = server.Accounts.Find("ann")!;
        var pack = cards.Packs[0].ID;
        var owned = Ownership.Of(player, server.Cards);
        // Tops up the commons to the number wanted: with copies at 3, a card owned once gets two
        // more. At 3 each common is still needed, so none is premium; at 4 none is needed, so all
        // eight are.
        server.Ledger.Enter(player, "all", "All cards", [new Copies(pack, 1, IsTradable: false), .. cards.Cards
            .Where(card => card.Rarity == Rarity.Common && owned.GetValueOrDefault(card.ID).Total < copies)
            .Select(card => new Copies(card.ID, copies - owned.GetValueOrDefault(card.ID).Total, IsTradable: false))]);
        var regular = cards.Cards.Select(static card => card.ID).ToHashSet();
        Assert.Equal(premium, server.Packs.Open(player, pack)!.Cards.Count(card => !regular.Contains(card.Archetype)));
    }

    [Fact]
    public void Legends_ComeAsOftenAsWritten_AndNeverLaterThanPromised()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        var player = server.Accounts.Find("ann")!;
        var pack = cards.Belongings.First(belonging => belonging.Kind == BelongingKind.Pack).ID;
        const int count = 1_000;
        server.Ledger.Enter(player, "many", "Many packs", [new Copies(pack, count, IsTradable: false)]);
        // A legendary card may come in its premium printing, which has an ID of its own, so both
        // IDs count.
        var legendary = cards.Cards.Where(card => card.Rarity == Rarity.Legendary)
            .SelectMany(static card => new[] { card.ID, CardDefinition.PremiumIDOf(card) }).ToHashSet();
        var (legends, wait) = (0, 0);

        for (var i = 0; i < count; i++)
        {
            // Must be asked before the pack is opened, since opening it may change the answer.
            var isSure = server.Packs.IsLegendNext(player);
            var hasLegend = legendary.Contains(server.Packs.Open(player, pack)!.Cards[^1].Archetype);
            Assert.True(hasLegend || !isSure);
            wait = hasLegend ? 0 : wait + 1;
            legends += hasLegend ? 1 : 0;
            // Fifteen packs in a row may lack a legendary card, so the sixteenth must have one.
            Assert.InRange(wait, 0, 15);
        }

        // One in 8, and a little more for those who would have waited too long: 137 are to be expected, and 10 more or less are common.
        Assert.InRange(legends, 90, 190);
        Assert.Equal(count * 200, Ledger.BalancesOf(player)[Currency.Shards]);
    }

    [Fact]
    public async Task OpenedPack_LeavesTheCollection_AndItsCardsCanBeSold()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "market-day");
        using var client = await RawClient.SignIn(server, "ann");
        var pack = server.Cards.Set.Belongings.First(belonging => belonging.Kind == BelongingKind.Pack).ID;
        await client.Send("GetStoreSchema");
        Assert.True((bool)(await client.Expect("StoreSchema"))["isNextPackSpecial"]!);

        await open();
        // The account begins with 1,240 shards, and a pack brings 200.
        Assert.Equal(1_440, (int)(await client.Expect("CurrencyChanged"))["balances"]!["400391"]!);
        var opened = await client.Expect("ProductsOpened");
        Assert.False((bool)(await client.Expect("StoreSchema"))["isNextPackSpecial"]!);
        var items = opened["items"]!.AsArray();
        Assert.All(items, item => Assert.True((bool)item!["isTradable"]!));
        Assert.Equal(($"{pack}", 12), ((string?)opened["products"]![0]!["archetypeID"], items.Count));

        await open();
        await client.Expect("CurrencyChanged");
        await client.Expect("ProductsOpened");
        // The account had two packs, so the third opening fails, and the pack is missing from the
        // collection altogether rather than listed with a count of 0.
        await open();
        Assert.Equal("packopening.gone", (string?)(await client.Expect("ProductsOpenedFailure"))["error"]!["id"]);
        Assert.False(Ownership.Of(server.Accounts.Find("ann")!, server.Cards).ContainsKey(pack));
        Assert.Empty(server.Complaints);

        Task<uint> open() => client.Send("OpenProductsByArchetypeID", new JsonObject { ["archetypeID"] = $"{pack}" });
    }

    /// <summary>
    /// Binds the shipped rules and cards to one seeded Random. Draws follow each other on it, so a
    /// test gets varied packs that are the same on each run.
    /// </summary>
    private sealed class PackRulesOfGame
    {
        private readonly Random random = new(7);

        public IReadOnlyList<Card> Draw(int set, Func<Guid, int> countOf, bool hasLegend) =>
            ContentSet.Shipped.Get<Economy>().Packs.Draw(cards, set, countOf, hasLegend, random);
    }
}

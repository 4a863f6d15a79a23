/*
 * Checks that rewards are booked once and in the right order, and that chests keep their contents
 * and their worth. Grant books an offer under a key and tells the client; Chests.Open or a
 * RedeemChest request then turns an owned chest into goods. What a chest holds is settled when it
 * is granted, so several tests change the account or the content's IDs between granting and
 * opening. The last test leaves accounts aside and averages many draws from the content's chests.
 */
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.achievements;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.economy.packs;
using vantrel.server.rewards;
using vantrel.server.wire;
using CardDefinition = vantrel.server.cards.definitions.CardDefinition;

namespace vantrel.server.tests.rewards;

public sealed class RewardTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();
    private readonly Account ann;

    public RewardTests()
    {
        server.MakeAccount("ann", "secret", "empty-purse");
        ann = server.Accounts.Find("ann")!;
    }

    private Economy Economy => server.Content.Get<Economy>();

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task WhatIsWon_IsThere_BeforeItIsShown_AndOnce()
    {
        var chest = Economy.ChestOf("bronze").ID;
        using var client = await RawClient.SignIn(server, "ann");
        var offer = new VantrelGenericRewards("title", "words", [new VantrelCurrencyReward(Currency.Gold, 50), new VantrelChestReward(chest, chest)]);

        Assert.False(server.Rewards.Grant(ann, "match 1", [offer]).IsRepeated);
        // The same key again: the grant is recognised by "match 1" and pays nothing more.
        Assert.True(server.Rewards.Grant(ann, "match 1", [offer]).IsRepeated);

        // The goods are told first and the notification last, so a client that shows the prize has
        // it in the collection already.
        await client.Expect("CurrencyChanged");
        Assert.Equal(2, (await client.Expect("ItemsAddedToCollection"))["items"]!.AsArray().Count);
        var shown = JsonNode.Parse((string)(await client.Expect("Notification"))["payload"]!)!;
        Assert.Equal(
            $$$"""
            {"name":"VantrelGenericRewards","value":{"rewardName":{"id":"title"},"rewardDescription":{"id":"words"},"rewards":[{"name":"VantrelCurrencyReward","rewardCurrency":400390,"rewardAmount":50},{"name":"VantrelChestReward","archIDs":["{{{chest}}}","{{{chest}}}"],"rewardAmount":2}]}}
            """,
            shown.ToJsonString());
        // The answer to this request comes after whatever the grants have sent, and the single
        // stored notification shows that the second added none.
        await client.Send("GetWallet");
        await client.Expect("CurrentWallet");
        Assert.Single(server.NotificationsOf("ann"));
    }

    /// <summary>Several were filled while the player lacked a card, and they have it once the first is open.</summary>
    [Fact]
    public void AFifthCopy_FromAChestThatWasClosedForLong_IsAPremiumOne()
    {
        var (diamond, rares) = (Economy.ChestOf("diamond").ID, server.Cards.Set.Cards.Where(static card => card.Rarity == Rarity.Rare).ToArray());
        var owned = Ownership.Of(ann, server.Cards);
        // Fills each rare up to FullNumber, but leaves the first one short. With a FullNumber of 4
        // and one copy owned, that is 3 more, or 2 for the first card.
        server.Ledger.Enter(ann, "nearly all", "All but one copy", [.. rares.Select((card, i) =>
            new Copies(card.ID, Ownership.FullNumber - (i == 0 ? 1 : 0) - owned.GetValueOrDefault(card.ID).Total, IsTradable: true))]);
        server.Rewards.Grant(ann, "run 1", [new VantrelGenericRewards("", "", [new VantrelChestReward(diamond, diamond)])]);
        // The chests open one after the other as the sequence is read. The first brings the
        // missing copy; after that nothing is missing, so the same card turns premium when the
        // second opens, though it was filled earlier.
        Assert.Equal(
            [rares[0].ID, CardDefinition.PremiumIDOf(rares[0])],
            Enumerable.Range(0, 2).Select(_ => server.Chests.Open(ann, diamond)!.Items[0]));
    }

    [Fact]
    public async Task AClosedChestThatTheContentHasLost_IsAnotherOne_WithTheSameInIt()
    {
        var (golden, lost) = (Economy.ChestOf("golden"), Guid.NewGuid());
        server.Rewards.Grant(ann, "run 1", [new VantrelGenericRewards("", "", [new VantrelChestReward(golden.ID)])]);
        // Both the filled chest and the copy that the account owns get the unknown ID, and this
        // before ann signs in, so that they still belong together.
        ann.Database.Run("UPDATE chests SET kind = ?", lost);
        ann.Database.Run("UPDATE copies SET archetype = ? WHERE archetype = ?", lost, golden.ID);
        using var client = await RawClient.SignIn(server, "ann");
        // It opens as a bronze chest but pays the gold of a golden one, because its contents were
        // settled when it was granted.
        Assert.Equal(golden.Gold, server.Chests.Open(ann, Economy.ChestOf("bronze").ID)?.Gold);
        Assert.DoesNotContain(Ledger.CopiesOf(ann), copies => copies.Archetype == lost);
    }

    [Fact]
    public async Task EachChest_OpensOnce_EvenIfItBecomesABetterOne()
    {
        var (silver, golden) = (Economy.ChestOf("silver"), Economy.ChestOf("golden"));
        server.Rewards.Grant(ann, "run 1", [new VantrelGenericRewards("", "", [new VantrelChestReward([.. Enumerable.Repeat(silver.ID, 60)])])]);

        // Otherwise the cards in them would bring gold as well.
        server.Achievements.Reach(ann, Reached.Cards, int.MaxValue);
        using var client = await RawClient.SignIn(server, "ann");
        var gold = Ledger.BalancesOf(ann)[Currency.Gold];
        var (opened, upgraded) = (0, 0);

        // As older servers have counted golden ones.
        ann.Write(new GameAttribute(AccountAttributes.ChestsOpened, new Dictionary<string, int> { ["Golden"] = 2 }));

        for (var i = 0; i < 60; i++)
        {
            // An upgraded chest pays nothing itself: it becomes a golden one, which has to be
            // opened in turn.
            if (await open(silver.ID) == "ChestUpgraded")
            {
                upgraded++;
                Assert.Equal("ChestRedeemed", await open(golden.ID));
            }
            else
            {
                opened++;
            }
        }

        Assert.Equal("RedeemChestError", await open(silver.ID));
        Assert.Equal("RedeemChestError", await open(golden.ID));
        // The ID of a card is no chest and gets the same refusal as a chest that is used up.
        Assert.Equal("RedeemChestError", await open(server.Cards.Set.Cards[0].ID));
        Assert.Equal(gold + (opened * silver.Gold) + (upgraded * golden.Gold), Ledger.BalancesOf(ann)[Currency.Gold]);
        Assert.DoesNotContain(silver.ID, Ownership.Of(ann, server.Cards).Keys);
        var counts = ann.Read<Dictionary<string, int>>(AccountAttributes.ChestsOpened)!;
        // The two under the older name "Golden" must have passed over to "Gold", with the upgrades
        // of this test on top.
        Assert.Equal((opened, upgraded + 2), (counts["Silver"], counts.GetValueOrDefault("Gold")));
        Assert.Empty(server.Complaints);

        // Reads past other news until one of the three answers comes.
        async Task<string> open(Guid chest)
        {
            await client.Send("RedeemChest", new JsonObject { ["archID"] = chest });

            while (true)
            {
                if (await client.Hear() is { Name: "ChestUpgraded" or "ChestRedeemed" or "RedeemChestError" } answer)
                {
                    return answer.Name;
                }
            }
        }
    }

    [Theory]
    [InlineData("bronze", 100)]
    [InlineData("silver", 300)]
    [InlineData("golden", 500)]
    [InlineData("diamond", 1500)]
    public void Chests_AreWorthWhatIsPromised(string metal, int worth)
    {
        // The fixed seed makes the draws repeatable. The mean of 10,000 may be off by 3 percent,
        // so from 97 to 103 for bronze.
        var (set, needs, random, economy) = (server.Cards.Set, new Needs(static _ => 0), new Random(48), Economy);
        var total = Enumerable.Range(0, 10_000).Sum(_ => worthOf(economy.ChestOf(metal).Draw(set, needs, random)));
        Assert.InRange(total / 10_000.0, worth * 0.97, worth * 1.03);

        // A chest with Better is worth the goods of that better one alone. Otherwise a card counts
        // half its price and any other item 1000: 50 gold and a card priced at 100 make 100.
        double worthOf(vantrel.server.rewards.chests.ChestContents contents) => contents.Better is { } better
            ? worthOf(economy.Chests[better].DrawGoods(set, needs, random))
            : contents.Gold
                + contents.Items.Sum(item => set.Cards.FirstOrDefault(card => card.ID == item) is { } card ? economy.CardPrices[card.Rarity] / 2.0 : 1000);
    }
}

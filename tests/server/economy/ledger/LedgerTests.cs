/*
 * Exercises Ledger.Enter, which books a list of changes for an account under a key, and the
 * balances and copies read back afterwards. The constructor gives each test a fresh server and an
 * account with 90 gold. The tests enter changes, some from several threads, and then look at the
 * outcomes, the stored entries or what a signed-in client hears. A key counts once, a refused or
 * failed entry leaves its key free, and no balance may go below zero.
 */
using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.cards.live;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.wire;

namespace vantrel.server.tests.economy.ledger;

public sealed class LedgerTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();
    private readonly Account ann;

    public LedgerTests()
    {
        server.MakeAccount("ann", "secret", "empty-purse");
        ann = server.Accounts.Find("ann")!;
    }

    private int Gold => Ledger.BalancesOf(ann)[Currency.Gold];

    public void Dispose() => server.Dispose();

    [Fact]
    public void TheSameEvent_CountsOnce_WhoeverIsFirst()
    {
        var outcomes = new Outcome[8];
        var notes = 0;
        // The calls share the key "quest 3" but differ in amount, 100 to 107, so the balance tells
        // which of them won.
        Parallel.For(0, outcomes.Length, i => outcomes[i] = server.Ledger.Enter(ann, "quest 3", "A quest", [new Money(Currency.Gold, 100 + i)], () => notes++));

        Assert.Equal(1, notes);
        Assert.Single(outcomes, outcome => !outcome.IsRepeated);
        // All eight outcomes must show the winner's change: if the call with 103 is first, Gold is
        // 193 and each outcome holds 103.
        Assert.Equal(Gold - 90, Assert.Single(outcomes.Select(outcome => Assert.Single(outcome.Changes)).Distinct()).Amount);
    }

    [Fact]
    public void MoneyForOne_SellsToOne()
    {
        var outcomes = new Outcome[8];
        // Each purchase has its own key, so only the balance can stop it: 90 - 60 leaves 30, and
        // the other seven lack 60 - 30 = 30.
        Parallel.For(0, outcomes.Length, i => outcomes[i] = server.Ledger.Enter(ann, $"purchase {i}", "Bought", [new Money(Currency.Gold, -60)]));

        Assert.Equal(30, Gold);
        Assert.Single(outcomes, outcome => !outcome.IsRefused);
        Assert.All(outcomes.Where(outcome => outcome.IsRefused), outcome => Assert.Equal([new Money(Currency.Gold, 30)], outcome.Missing));

        // A refusal isn't the end of it.
        server.Give("ann", "gold", 30);
        var refused = Array.FindIndex(outcomes, outcome => outcome.IsRefused);
        // The refused key is used again and must count this time, as 30 + 30 pays for 60.
        Assert.False(server.Ledger.Enter(ann, $"purchase {refused}", "Bought", [new Money(Currency.Gold, -60)]).IsRefused);
        Assert.Equal(0, Gold);
        // int.MinValue has no positive counterpart in an int, so negating it to compare it with
        // the balance would overflow. The entry must be refused all the same.
        Assert.True(server.Ledger.Enter(ann, "fraud", "Bought", [new Money(Currency.Gold, int.MinValue)]).IsRefused);
    }

    [Fact]
    public async Task TheClientHears_WhatHasHappened_AndOnlyThat()
    {
        var card = server.Cards.Set.Cards[0].ID;
        using var client = await RawClient.SignIn(server, "ann");
        Change[] prize = [new Money(Currency.Shards, 5), new Copies(card, 2, IsTradable: true)];

        // The callback throws, so nothing of this entry may stay: the next call with "run 1"
        // counts as the first, and the one after that is a repeat, which must not add 5 shards
        // again.
        Assert.Throws<InvalidOperationException>(() => server.Ledger.Enter(ann, "run 1", "A run", prize, () => throw new InvalidOperationException()));
        server.Ledger.Enter(ann, "run 1", "A run", prize);
        server.Ledger.Enter(ann, "run 1", "A run", prize);
        server.Ledger.Enter(ann, "sale", "Sold", [new Copies(card, -1, IsTradable: true), new Money(Currency.Shards, 10)]);
        server.Ledger.Enter(ann, "pack", "Opened", [new Copies(card, 1, IsTradable: true)], answeredTo: server.SessionOf("ann"));

        Assert.Equal("""{"balances":{"400391":5}}""", (await client.Expect("CurrencyChanged")).ToJsonString());
        Assert.Equal(
            [(string?)$"{card}", $"{card}"], (await client.Expect("ItemsAddedToCollection"))["items"]!.AsArray().Select(item => (string?)item!["archetypeID"]));
        Assert.Equal("""{"balances":{"400391":15}}""", (await client.Expect("CurrencyChanged")).ToJsonString());
        Assert.Equal(1, (int)(await client.Expect("ItemsRemovedFromCollectionById"))["archCounts"]![0]!["tradable"]!);

        await client.Send("GetWallet");
        var wallet = (await client.Expect("CurrentWallet"))["balances"]!.AsObject();
        Assert.Equal((10, 90, 15, 0), (wallet.Count, (int)wallet["400390"]!, (int)wallet["400391"]!, (int)wallet["2012906479"]!));
        // Two came with the run, one was sold and one came with the pack.
        Assert.Equal(2, Ownership.Of(ann, server.Cards)[card].Tradable);
        Assert.Empty(server.Complaints);
    }

    [Fact]
    public void WhatAnAccountHas_IsTheSumOfItsEntries()
    {
        var random = new Random(46);
        var cards = server.Cards.Set.Cards.Take(5).Select(card => card.ID).ToArray();
        var refused = 0;

        for (var i = 0; i < 1000; i++)
        {
            // One to three changes are entered at a time. With 1000 rounds and only 900 possible
            // keys, some keys must come up again, and the fixed seed keeps the sequence the same
            // from run to run.
            Change[] changes =
            [
                .. Enumerable.Range(0, random.Next(1, 4)).Select(_ => random.Next(2) == 0
                    ? (Change)new Money(random.GetItems(Enum.GetValues<Currency>(), 1)[0], random.Next(-50, 50))
                    : new Copies(random.GetItems(cards, 1)[0], random.Next(-3, 4), random.Next(2) == 0)),
            ];
            refused += server.Ledger.Enter(ann, $"{random.Next(900)}", "By chance", changes).IsRefused ? 1 : 0;
        }

        // Changes are grouped with their amount set to 0, so what they are about is the key: Gold
        // 30 and Gold -10 become Gold 20. Sums of 0 are dropped, as are balances of 0 below, so
        // that both sets can be equal.
        var entered = ann.Database.Read("SELECT changes FROM entries WHERE account = ?", row => row.Text(0), ann.Number)
            .SelectMany(changes => JsonSerializer.Deserialize<Change[]>(changes, Json.Options)!)
            .GroupBy(change => change with { Amount = 0 }, change => change.Amount)
            .Select(same => same.Key with { Amount = same.Sum() })
            .Where(change => change.Amount != 0)
            .ToHashSet();
        var kept = Ledger.BalancesOf(ann)
            .Where(balance => balance.Value != 0)
            .Select(balance => (Change)new Money(balance.Key, balance.Value))
            .Concat(Ledger.CopiesOf(ann))
            .ToHashSet();

        // Makes sure that the chance entries had plenty of both refusals and others; without
        // either, the comparison would prove little.
        Assert.InRange(refused, 100, 900);
        Assert.Equal(entered, kept);
        Assert.All(Ledger.BalancesOf(ann).Values, balance => Assert.InRange(balance, 0, int.MaxValue));
        Assert.All(Ownership.Of(ann, server.Cards).Values, copies => Assert.True(copies is { Tradable: >= 0, Nontradable: >= 0 }));
    }

    [Fact]
    public async Task WhoeverBeginsAgain_HasWhatEverybodyBeginsWith()
    {
        server.Give("ann", "gold", 5000);
        // Making an account whose name exists starts it over: neither the 90 gold of the
        // constructor nor the 5000 may be left in the 1000 expected below.
        server.MakeAccount("ann", "secret", "returning-player");

        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetWallet");
        Assert.Equal(1000, (int)(await client.Expect("CurrentWallet"))["balances"]!["400390"]!);
    }
}

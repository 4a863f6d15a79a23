using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.economy.ledger;
using vantrel.server.notifications;
using vantrel.server.rewards;
using vantrel.server.sessions;

namespace vantrel.server.economy.packs;

/// <summary>Opens players' packs.</summary>
internal sealed class PackOpener(LocalServer server)
{
    /// <summary>How many packs the account has opened since its last legend.</summary>
    private const string sinceLegend = "packsSinceLegend";

    private PackRules rules => server.Content.Get<Economy>().Packs;

    /// <summary>Has the next pack hold a legend.</summary>
    public static void HaveLegendNext(Account account) => account.SetNote(sinceLegend, int.MaxValue);

    /// <summary>Whether it is sure that the next pack holds a legend.</summary>
    public bool IsLegendNext(Account account) => account.Note<int>(sinceLegend) >= rules.LegendWithin - 1;

    /// <summary>Draws the cards now, and keeps them in the ledger: the answer is to name them.</summary>
    /// <param name="session">Whose client hears what was in it in the answer.</param>
    /// <returns>What was in it; null if the account has no such pack.</returns>
    public PackContents? Open(Account account, Guid pack, Session? session = null) => account.Database.Together(() =>
    {
        var owned = Ownership.Of(account, server.Cards);

        if (server.Cards.Set.Belongings.FirstOrDefault(belonging => belonging.ID == pack) is not { Kind: BelongingKind.Pack, Set: var set }
            || !owned.TryGetValue(pack, out var copies))
        {
            return null;
        }

        var hasLegend = IsLegendNext(account) || server.Chance.Next(rules.LegendOneIn) == 0;
        var (cards, needs) = (rules.Draw(server.Cards.Set, set, countOf, hasLegend, server.Chance), new Needs(countOf));
        var contents = new PackContents(
            [.. cards.Select(card => new Copies(needs.PrintingOf(card), 1, IsTradable: true))],
            rules.Shards,
            WasTradable: copies.Nontradable == 0);
        var outcome = server.Ledger.Enter(
            account,
            $"pack {Guid.NewGuid()}",
            "Opened a pack",
            [new Copies(pack, -1, contents.WasTradable), new Money(Currency.Shards, contents.Shards), .. contents.Cards],
            () =>
            {
                account.SetNote(sinceLegend, hasLegend ? 0 : account.Note<int>(sinceLegend) + 1);
                contents = contents with { NoticeID = keepForLater(account, contents) };
            },
            answeredTo: session);
        return outcome.IsRefused ? null : contents;

        int countOf(Guid id) => owned.GetValueOrDefault(id).Total;
    });

    /// <summary>Whoever is gone before they have turned the best card, which is the last, finds it when they come back.</summary>
    private static Guid keepForLater(Account account, PackContents contents) => Notices.Keep(account, new VantrelGenericRewards(
        "packopening.unseen", "packopening.unseen.words", [new ArchetypeReward(contents.Cards[^1].Archetype)])).NotificationID;
}

/// <param name="Cards">The cheapest first.</param>
/// <param name="WasTradable">What kind of copy of the pack is gone. Those that can't be sold go first.</param>
internal sealed record PackContents(IReadOnlyList<Copies> Cards, int Shards, bool WasTradable)
{
    /// <summary>The best card, which waits for the player until they have seen it.</summary>
    public Guid NoticeID { get; init; }
}

/*
 * Builds on the returning player and replaces the usual beginning of the ledger with fixed sums
 * and two copies of the first pack that the content lists.
 */
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.economy.packs;

namespace vantrel.server.situations;

/// <summary>Has plenty to spend, and two packs to open, the first with a legend.</summary>
internal sealed class MarketDay : Situation
{
    public override void Prepare(Account account)
    {
        // Prepare, not Begin, which would overwrite the note with the other situation's name.
        new ReturningPlayer().Prepare(account);
        PackOpener.HaveLegendNext(account);
    }

    /// <summary>
    /// Content without a pack leaves just the money.
    /// </summary>
    public override IReadOnlyList<Change> Purse(LiveContent content) =>
    [
        new Money(Currency.Gold, 12_450),
        new Money(Currency.Gems, 310),
        new Money(Currency.Shards, 1_240),
        new Money(Currency.ExperiencePoints, 50),
        .. content.Get<CardSet>().Belongings
            .Where(belonging => belonging.Kind == BelongingKind.Pack)
            .Take(1)
            .Select(pack => new Copies(pack.ID, 2, IsTradable: false)),
    ];
}

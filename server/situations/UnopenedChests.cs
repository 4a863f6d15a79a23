/*
 * Tells a returning player of won chests and gold in a notice, while Purse puts the same rewards
 * into the ledger on top of the usual beginning.
 */
using vantrel.server.accounts;
using vantrel.server.content;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.notifications;
using vantrel.server.rewards;

namespace vantrel.server.situations;

/// <summary>Has won chests of all kinds, and a little gold.</summary>
internal sealed class UnopenedChests : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        // Prepare is given no content, so the notice lists the shipped chests; Purse goes by the
        // live ones.
        var economy = ContentSet.Shipped.Get<Economy>();
        Notices.Keep(account, new VantrelGenericRewards(
            "rewards.offertype.VantrelGameCompleted", "rewards.welcome",
            [new VantrelChestReward([.. economy.Chests.Keys]), new VantrelCurrencyReward(Currency.Gold, 150)]));
    }

    /// <summary>
    /// The 150 gold must match the sum in the notice.
    /// </summary>
    public override IReadOnlyList<Change> Purse(LiveContent content) =>
    [
        .. content.Get<Economy>().Beginning,
        new Money(Currency.Gold, 150),
        .. content.Get<Economy>().Chests.Keys.Select(chest => new Copies(chest, 1, IsTradable: false)),
    ];
}

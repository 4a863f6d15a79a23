using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.notifications;

namespace vantrel.server.situations;

/// <summary>Some cards do something else than when the player was last here.</summary>
internal sealed class ChangedCards : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        var changed = CardSet.Shipped.Cards.Where(static card => card.Rarity == Rarity.Common && card.IsUnit).Take(5);
        Notices.Keep(account, new CardsChanged([.. changed.Select(static card => card.ID)]));
    }
}

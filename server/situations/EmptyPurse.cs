/*
 * Prepares a returning player, but replaces the inherited purse with 90 gold alone, as base.Purse
 * is not called.
 */
using vantrel.server.accounts;
using vantrel.server.content;
using vantrel.server.economy;
using vantrel.server.economy.ledger;

namespace vantrel.server.situations;

/// <summary>Can afford nothing.</summary>
internal sealed class EmptyPurse : Situation
{
    public override void Prepare(Account account) => new ReturningPlayer().Prepare(account);

    public override IReadOnlyList<Change> Purse(LiveContent content) => [new Money(Currency.Gold, 90)];
}

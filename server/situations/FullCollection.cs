using vantrel.server.accounts;
using vantrel.server.cards.live;

namespace vantrel.server.situations;

/// <summary>Owns every card and all else there is.</summary>
internal sealed class FullCollection : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        Ownership.GiveEverything(account);
    }
}

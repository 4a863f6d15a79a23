using vantrel.server.accounts;
using vantrel.server.wire;

namespace vantrel.server.situations;

/// <summary>Works for the game: may watch any match with both hands open, and invite two players to one. There is a bounty on them.</summary>
internal sealed class Staff : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        account.Write(
            new GameAttribute(AccountAttributes.StaffRights, new[] { conversations.observing.Staff.Join, conversations.observing.Staff.RequestMatch }),
            new GameAttribute(AccountAttributes.HasBounty, true));
    }
}

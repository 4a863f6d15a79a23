using vantrel.server.accounts;
using vantrel.server.friends;

namespace vantrel.server.situations;

/// <summary>Has brought three friends to the game, and has yet to take what there is for that.</summary>
internal sealed class FriendsCame : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        Referral.Begin(account, count: 3, unclaimed: 2);
    }
}

using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.matches.decisions;
using vantrel.server.sessions;

namespace vantrel.server.conversations.friends;

/// <summary>The player takes what they get for friends whom they have brought.</summary>
internal sealed class ClaimFriendReferralRewards : Request
{
    protected override void Answer(Session session, Account account) => session.Server.Content.Get<Referral>().Claim(session, account);
}

/*
 * Finishes the registration of the guest who is playing. The token is checked first and has to
 * belong to this very account; otherwise the exception comes before anything is changed here.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.registration;

/// <summary>The account service has registered the guest who plays.</summary>
internal sealed class RegisterGuestAccountWithToken : Request
{
    public required PlatformToken AccountData { get; init; }

    public override bool IsSecret => true;

    protected override void Answer(Session session, Account account)
    {
        if (session.Server.Tokens.Check(AccountData).ID != account.ID)
        {
            throw new NonsenseException("The account of another player was registered.");
        }

        session.Server.Accounts.ForgetDevice(account);
        // The values come from the account as it stands now, and an attribute that it lacks is
        // left out.
        session.Change([.. account.Attributes.Where(static attribute =>
            attribute.Name is AccountAttributes.IsGuest or AccountAttributes.ScreenName or AccountAttributes.ScreenNameID)]);
    }
}

using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.authentication;

/// <summary>Proves who the player is, in one of the ways there are.</summary>
internal abstract class Proof : ClientMessage
{
    /// <summary>By a token of the account service.</summary>
    public const string Platform = "platform";

    /// <summary>By an account of a partner.</summary>
    public const string Partner = "GAS";

    public sealed override Stage Stage => Stage.SigningIn;

    public sealed override bool IsSecret => true;

    /// <summary>How the client must have announced it; none if it comes unannounced.</summary>
    protected abstract string? Announced { get; }

    public sealed override void Answer(Session session)
    {
        if (session.AnnouncedProof != Announced)
        {
            throw new NonsenseException($"{GetType().Name} was not announced.");
        }

        session.AnnouncedProof = null;
        session.SignIn(Check(session.Server));
    }

    public sealed override object Refuse(string reason) => new AuthenticationFailed(reason);

    /// <summary>Throws <see cref="RefusedException"/> if it proves nothing.</summary>
    protected abstract Account Check(LocalServer server);
}

/// <summary>The player did not prove who they are. The client may try again.</summary>
internal sealed record AuthenticationFailed(LocalizableText Reason);

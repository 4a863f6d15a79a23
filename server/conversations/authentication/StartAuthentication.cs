using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.authentication;

/// <summary>Announces how the player will prove who they are.</summary>
internal sealed class StartAuthentication : ClientMessage
{
    public required string AuthType { get; init; }

    public override Stage Stage => Stage.SigningIn;

    public override void Answer(Session session)
    {
        if (AuthType is not (Proof.Platform or Proof.Partner))
        {
            throw new RefusedException("login.authType.unknown");
        }

        session.AnnouncedProof = AuthType;
        session.Send(new RequestAuthToken());
    }

    public override object Refuse(string reason) => new AuthenticationError(reason);
}

internal sealed record RequestAuthToken;

/// <summary>The sign-in went wrong. The client may try again.</summary>
internal sealed record AuthenticationError(LocalizableText Reason);

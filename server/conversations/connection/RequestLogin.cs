/*
 * Moves a granted session on to signing in and names the ways to do so.
 */
using vantrel.server.sessions;

namespace vantrel.server.conversations.connection;

/// <summary>Asks how players can prove who they are.</summary>
internal sealed class RequestLogin : ClientMessage
{
    public override Stage Stage => Stage.Granted;

    public override void Answer(Session session)
    {
        // Comes before sending, so that a quick reply already finds this stage.
        session.Stage = Stage.SigningIn;
        session.Send(new RequestedAuthType(["platform", "GAS"]));
    }
}

internal sealed record RequestedAuthType(string[] ValidAuthTypes);

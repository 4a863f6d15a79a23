using vantrel.server.conversations.gateway;
using vantrel.server.sessions;

namespace vantrel.server.conversations.connection;

/// <summary>Begins a session.</summary>
internal sealed class RequestSession : ClientMessage
{
    public required ConnectionInfo ConnectionInfo { get; init; }

    public override Stage Stage => Stage.Connected;

    public override void Answer(Session session) =>
        session.Begin(ConnectionInfo.ClientParameters.GetValueOrDefault("clientPlatform"), ConnectionInfo.CountryCode);

    public override object Refuse(string reason) => GatewayError.Or(reason);
}

/// <param name="HostName">Says nothing.</param>
/// <param name="CountryCode">The locale of the client's texts, like "en_US".</param>
/// <param name="ClientParameters">The client's version and platform and facts about its device.</param>
internal sealed record ConnectionInfo(string HostName, string CountryCode, Dictionary<string, string?> ClientParameters);

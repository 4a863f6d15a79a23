using System.Collections;
using vrk.core.zarnServer.gateway;

namespace vantrel.login;

/// <summary>Asks the gateway for a game server. Afterwards one of the texts says why there is none, or players can sign in.</summary>
public sealed class Connect(AsyncConnection connection, GatewayConnector connector) : Command
{
    /// <summary>There is no connection.</summary>
    public string Error { get; private set; } = "";

    /// <summary>What the gateway has to say about it.</summary>
    public string ErrorReason { get; private set; } = "";

    protected override IEnumerator execute()
    {
        connection.StartConnect();

        while (connection.CurrentState == AsyncConnection.State.Connecting)
        {
            yield return null;
        }

        if (connection.CurrentState != AsyncConnection.State.ReadyForAuthentication)
        {
            ErrorReason = connector.Error?.Reason.Key ?? "";
            Error = ErrorReason.Length == 0 ? L.LT("login.couldNotConnect") : "";
        }
    }
}

using System.Collections;
using vrk.core.errors;
using vrk.core.zarnServer.gateway;
using vrk.core.zarnServer.socket;

namespace vrk.core.networking;

/// <summary>Connects to a game server, and waits in the gateway's queue if there are too many players.</summary>
public class ConnectThrottled(ThrottledGatewayConnector connector) : Command, IFailable
{
    /// <summary>Null if there is none in the end. The status says why then.</summary>
    public ZarnSession? Session { get; private set; }

    public virtual ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        var givenUp = new Ending();
        SessionID? token = null;

        try
        {
            while (true)
            {
                var connecting = Task.Run(() => connect(token, givenUp.Token));
                yield return connecting;
                var response = connecting.FinishedResult();
                (Session, Status) = (response.Session, response.Error);

                if (response.GatewayThrottled is not { } throttle)
                {
                    yield break;
                }

                token = throttle.SessionID;
                yield return new Wait(throttle.WaitTime);
            }
        }
        finally
        {
            if (Session is null)
            {
                givenUp.Tell();
            }
        }
    }

    private async Task<ConnectionResponse> connect(SessionID? token, CancellationToken givenUp)
    {
        var response = await connector.Connect(token, givenUp);

        // The command may end between this moment and the next frame, in which it would take the session over.
        givenUp.Register(() => response.Session?.Close(ZarnSession.DisconnectReasons.Logout));
        return response;
    }
}

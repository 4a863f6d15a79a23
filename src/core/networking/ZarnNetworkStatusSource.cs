/*
 * Turns the session's average latency into a NetworkHealth. Connecting sets Good and disconnecting
 * sets Disconnected, while a configuration message brings the thresholds and starts the track
 * loop. The loop rates the latency at each step and ends once Health is Disconnected; after that
 * only another configuration message starts it again.
 */
using System.Collections;
using vrk.core.zarnServer.messages;

namespace vrk.core.networking;

/// <summary>Rates the connection by how long the game server takes to answer, once it has said what is too long.</summary>
public sealed class ZarnNetworkStatusSource : VersionedModel, INetworkStatusSource
{
    private readonly SessionProvider sessionProvider;
    private readonly bool disconnectOnHighLatency;
    private int pongTimeoutWarning = 3000;
    private int pongTimeoutError = 10000;
    private bool isTracking;

    /// <param name="sessionProvider">The connection.</param>
    /// <param name="disconnectOnHighLatency">Whether to end a session that is hopelessly slow.</param>
    public ZarnNetworkStatusSource(SessionProvider sessionProvider, bool disconnectOnHighLatency = true)
    {
        this.sessionProvider = sessionProvider;
        this.disconnectOnHighLatency = disconnectOnHighLatency;
        Initialized = sessionProvider.Initialized;
        sessionProvider.AddListener<SessionProvider.Connected>(onConnected);
        sessionProvider.AddListener<NetworkStatusIndicatorConfiguration>(onConfiguration);
        sessionProvider.AddListener<SessionProvider.Disconnected>(onDisconnected);
    }

    public NetworkHealth Health
    {
        get;
        private set
        {
            // The loop assigns a rating at each step, so only a real change may mark the model
            // dirty.
            if (field != value)
            {
                field = value;
                markDirty();
            }
        }
    }

    public int LantecyAverage => sessionProvider.Session.LatencyAverage;

    public bool Initialized { get; private set; }

    private void onConnected()
    {
        Health = NetworkHealth.Good;
        Initialized = true;
    }

    private void onDisconnected()
    {
        Health = NetworkHealth.Disconnected;
        Initialized = false;
    }

    private void onConfiguration(NetworkStatusIndicatorConfiguration configuration)
    {
        pongTimeoutError = configuration.PingErrorThreshold;
        pongTimeoutWarning = configuration.PingWarningThreshold;

        // A running loop reads the new thresholds from the fields at its next step; a second one
        // would only repeat its work.
        if (!isTracking)
        {
            CommandUtil.Execute(track());
        }
    }

    private IEnumerator track()
    {
        isTracking = true;

        try
        {
            while (Health != NetworkHealth.Disconnected)
            {
                Health = rate(LantecyAverage);

                if (Health == NetworkHealth.Disconnected)
                {
                    sessionProvider.Terminate(ZarnSession.DisconnectReasons.Error);
                }

                yield return null;
            }
        }
        finally
        {
            // In a finally block, so that a failure in the loop doesn't keep the next
            // configuration from starting it again.
            isTracking = false;
        }
    }

    /// <summary>
    /// The order matters, as the highest latencies meet the later conditions too. With thresholds
    /// of 3000 and 10000, 3000 gives Warning, 10000 to 20000 Error and 20001 Disconnected, or Error
    /// if disconnectOnHighLatency is off. A session that is reconnecting gets at least Error,
    /// however low its latency.
    /// </summary>
    private NetworkHealth rate(int latency) =>
        disconnectOnHighLatency && latency > 2 * pongTimeoutError ? NetworkHealth.Disconnected
        : latency >= pongTimeoutError || sessionProvider.Session.Reconnecting ? NetworkHealth.Error
        : latency >= pongTimeoutWarning ? NetworkHealth.Warning
        : NetworkHealth.Good;
}

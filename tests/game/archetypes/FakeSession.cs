/*
 * Takes the place of a real session in tests: what the game writes is kept in Written, while
 * Connect, Disconnect and Receive dispatch events as if the other end had sent them.
 */
using vrk.core.session;
using vrk.core.zarnServer;

namespace vantrel.tests.archetypes;

/// <summary>A session whose other end is the test.</summary>
public sealed class FakeSession : SessionProvider
{
    private bool connected;

    public List<object> Written { get; } = [];

    public Dictionary<string, string> Granted { get; } = [];

    public override bool Initialized => connected;

    public override IReadOnlyDictionary<string, string> Options => Granted;

    public ZarnSession.DisconnectReasons? Terminated { get; private set; }

    public override void Terminate(ZarnSession.DisconnectReasons reason = ZarnSession.DisconnectReasons.Error) => Terminated = reason;

    public void Connect()
    {
        // Set before the event goes out, so a listener that reads Initialized already sees the new
        // state.
        connected = true;
        dispatch(new Connected());
    }

    public void Disconnect()
    {
        connected = false;
        dispatch(new Disconnected());
    }

    public override void Write(object message) => Written.Add(message);

    public void Receive(VRKEvent message) => dispatch(message);
}

using vrk.core.session;

namespace vrk.core.tests.session;

/// <summary>A session whose other end is the test.</summary>
public class FakeSession : SessionProvider
{
    private bool connected;

    public List<object> Written { get; } = [];

    public override bool Initialized => connected;

    public void Connect()
    {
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

    /// <summary>Receives a message as the server writes it.</summary>
    public void Receive(string json) => dispatch((VRKEvent)JSON.Deserialize(json)!);
}

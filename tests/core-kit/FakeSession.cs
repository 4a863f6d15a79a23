namespace vrk.core.testing;

/// <summary>A session whose other end is the test.</summary>
public sealed class FakeSession : SessionProvider
{
    private bool connected;

    public List<object> Written { get; } = [];

    /// <summary>What the server granted with the session.</summary>
    public Dictionary<string, string> Granted { get; } = [];

    /// <summary>Why the game ended the session, each time it did.</summary>
    public List<ZarnSession.DisconnectReasons> Ends { get; } = [];

    public override bool Initialized => connected;

    public override bool Reconnecting => IsLineBroken;

    public bool IsLineBroken { get; set; }

    public ZarnTime Now { get; set; }

    public override ZarnTime ServerTimeNow => Now;

    public override IReadOnlyDictionary<string, string> Options => Granted;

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

    public override void Terminate(ZarnSession.DisconnectReasons reason = ZarnSession.DisconnectReasons.Error) => Ends.Add(reason);

    public void Receive(VRKEvent message) => dispatch(message);

    /// <summary>Receives a message as the server writes it.</summary>
    public void Receive(string json) => dispatch((VRKEvent)JSON.Deserialize(json)!);
}

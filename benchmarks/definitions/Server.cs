using vrk.core.zarnServer;

namespace vantrel.benchmarks.definitions;

/// <summary>A session that receives what it is given and sends nothing.</summary>
internal sealed class Server : SessionProvider
{
    public override bool Initialized => true;

    public override IReadOnlyDictionary<string, string> Options { get; } = new Dictionary<string, string>();

    public override void Write(object message)
    {
    }

    public void Receive(VRKEvent message) => dispatch(message);
}

using vrk.core.zarnServer;

namespace vantrel.diagnostics;

/// <summary>For a button of testers that ends the session as a fault would.</summary>
public sealed class DisconnectBehaviour : Component
{
    public void Disconnect() => SessionProvider.Find().Terminate();
}

using System.Net;

namespace vrk.core.networking;

/// <summary>The system's proxy, but not for servers on this machine: it would look for them on its own.</summary>
internal sealed class ProxyForOthers(IWebProxy system) : IWebProxy
{
    public ICredentials? Credentials
    {
        get => system.Credentials;
        set => system.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : system.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || system.IsBypassed(host);
}

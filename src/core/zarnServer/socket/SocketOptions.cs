using System.Security.Cryptography.X509Certificates;

namespace vrk.core.zarnServer.socket;

/// <summary>How to connect to the game's servers.</summary>
public sealed class SocketOptions
{
    public bool UseSSL { get; init; } = true;

    /// <summary>Sends small messages at once, rather than waiting whether others can go with them.</summary>
    public bool NoDelay { get; init; }

    /// <summary>The only certificates to accept from the server; null for those that the system trusts.</summary>
    public X509Certificate2Collection? ServerCertificates { get; init; }

    public X509CertificateCollection? ClientCertificates { get; init; }

    /// <summary>
    /// Measures how long the other side may take. Not the game's clock: the other side knows nothing of a game that
    /// runs its frames faster or not at all.
    /// </summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;
}

using System.Net.Security;
using System.Security.Authentication;
using System.Security.Cryptography.X509Certificates;

namespace vrk.core.networking;

/// <summary>Decides which servers the game talks to. Used from any thread, but made by one that works for the game.</summary>
public sealed class CertificateValidator
{
    private readonly X509Certificate2Collection? pinnedRemoteCertificates;
    private readonly X509Certificate2? localAuthority = LocalAuthority.Find();

    /// <param name="pinnedRemoteCertificates">The only certificates to accept; null for those that the system trusts.</param>
    public CertificateValidator(X509Certificate2Collection? pinnedRemoteCertificates = null)
    {
        if (pinnedRemoteCertificates is { Count: 0 })
        {
            throw new InvalidOperationException("Remote collection is empty, did you mean to pass null?");
        }

        this.pinnedRemoteCertificates = pinnedRemoteCertificates;
    }

    /// <summary>How to encrypt a connection to the host; null if the connection's owner knows the host.</summary>
    public SslClientAuthenticationOptions Tls(string? host = null, X509CertificateCollection? clientCertificates = null) => new()
    {
        TargetHost = host,
        ClientCertificates = clientCertificates,
        EnabledSslProtocols = SslProtocols.Tls12 | SslProtocols.Tls13,
        CertificateRevocationCheckMode = X509RevocationMode.Online,
        RemoteCertificateValidationCallback = ValidateRemoteCertificate,
        LocalCertificateSelectionCallback = clientCertificates is { Count: > 0 } ? SelectLocalCertificate : null,
    };

    public bool ValidateRemoteCertificate(object sender, X509Certificate? certificate, X509Chain? chain, SslPolicyErrors policyErrors) =>
        pinnedRemoteCertificates is not null
            ? ValidateRemotePinned(certificate)
            : isLocal(sender, certificate, policyErrors) || ValidateRemoteDefault(chain, policyErrors);

    /// <summary>Accepts a pinned certificate whatever else there is to say against it.</summary>
    public bool ValidateRemotePinned(X509Certificate? certificate) =>
        certificate is not null && pinnedRemoteCertificates!.Any(pinned => pinned.RawDataMemory.Span.SequenceEqual(certificate.GetRawCertData()));

    public static bool ValidateRemoteDefault(X509Chain? chain, SslPolicyErrors policyErrors) => policyErrors switch
    {
        SslPolicyErrors.None => true,
        SslPolicyErrors.RemoteCertificateChainErrors => ValidateChainStatus(chain),
        _ => false,
    };

    /// <summary>Accepts a chain of which at most the revocation could not be checked.</summary>
    public static bool ValidateChainStatus(X509Chain? chain)
    {
        foreach (var status in chain?.ChainStatus ?? [])
        {
            if ((status.Status & ~(X509ChainStatusFlags.RevocationStatusUnknown | X509ChainStatusFlags.OfflineRevocation)) != 0)
            {
                Log.Error($"Failing certificate validation due to {status.Status} ({status.StatusInformation})");
                return false;
            }
        }

        return chain is not null;
    }

    /// <summary>Prefers a certificate from one of the issuers that the server accepts.</summary>
    public static X509Certificate SelectLocalCertificate(
        object sender, string targetHost, X509CertificateCollection localCertificates, X509Certificate? remoteCertificate, string[] acceptableIssuers)
    {
        foreach (var certificate in localCertificates)
        {
            if (acceptableIssuers.Contains(certificate.Issuer))
            {
                return certificate;
            }
        }

        return localCertificates[0];
    }

    private bool isLocal(object sender, X509Certificate? certificate, SslPolicyErrors policyErrors) =>
        policyErrors == SslPolicyErrors.RemoteCertificateChainErrors
        && localAuthority is not null
        && certificate is X509Certificate2 presented
        && sender is SslStream connection
        && LocalAuthority.Vouches(localAuthority, presented, connection.TargetHostName);
}

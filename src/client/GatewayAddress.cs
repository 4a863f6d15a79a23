using System.Globalization;
using System.Net;

namespace vantrel.client;

/// <summary>Where a game server is that runs already.</summary>
internal sealed record GatewayAddress(string Host, int Port)
{
    /// <param name="text">Its host, a colon and the port; null for none.</param>
    public static GatewayAddress? Read(string? text)
    {
        if (text is null)
        {
            return null;
        }

        return text.Split(':') is [{ Length: > 0 } host, var digits]
            && int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var port) && port <= IPEndPoint.MaxPort
            ? new GatewayAddress(host, port)
            : throw new UsageException($"--gateway needs a host and port like localhost:39389, not \"{text}\".");
    }
}

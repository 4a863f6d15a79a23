using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace vantrel.server.web;

/// <summary>Proves to the web services that whoever asks was given it. There is another one at each start.</summary>
internal class AccessKey
{
    public string Text { get; } = RandomNumberGenerator.GetHexString(32);

    public bool Opens(HttpRequest request) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(request.Headers.Authorization.ToString()), Encoding.UTF8.GetBytes($"Bearer {Text}"));
}

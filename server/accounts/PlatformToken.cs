using System.Text.Json;

namespace vantrel.server.accounts;

/// <summary>What the account service gives players to prove to the game who they are.</summary>
/// <param name="Timestamp">When it was given, in milliseconds since 1970.</param>
internal sealed record PlatformToken(
    Guid AccountID, string Username, long Timestamp, string IPAddress, PlatformAttributes? Attributes, string Signature);

/// <param name="Client">What the client wants to know before it is signed in.</param>
internal sealed record PlatformAttributes(Dictionary<string, JsonElement>? Client);

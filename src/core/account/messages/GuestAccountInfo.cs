/*
 * Holds the fields of a guest's registration and reads three values out of the nested attributes,
 * which are keyed by service and then by name.
 */
namespace vrk.core.account.messages;

/// <summary>What the account service tells about a guest that it has registered.</summary>
[VrkJsonMessage]
public sealed class GuestAccountInfo
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("username")]
    public string? Username { get; set; }

    [JsonName("timestamp")]
    public long Timestamp { get; set; }

    /// <summary>By the service that they are for.</summary>
    [JsonName("attributes")]
    public Dictionary<string, Dictionary<string, object?>>? Attributes { get; set; }

    [JsonName("ipAddress")]
    public string? IpAddress { get; set; }

    [JsonName("signature")]
    public string? Signature { get; set; }

    public string? ScreenName => getClientAttribute<string>("ScreenName");

    public string? ScreenNameID => getClientAttribute<string>("ScreenNameID");

    /// <summary>
    /// Asks for bool? because a missing entry comes back as null, which counts as false here;
    /// unboxing null to a plain bool would throw.
    /// </summary>
    public bool GuestAccount => getClientAttribute<bool?>("GuestAccount") ?? false;

    /// <summary>
    /// Looks under "client" and then under the name, and gives null if either is missing. A value
    /// of another type fails the cast: a number stored as ScreenName throws.
    /// </summary>
    private T? getClientAttribute<T>(string name) =>
        (T?)Attributes?.GetValueOrDefault("client")?.GetValueOrDefault(name);
}

using System.Globalization;
using vrk.core.json;

namespace vrk.platform;

/// <summary>The account service's word that a player is who they say. It is shown as it came: the signature is over all of it.</summary>
public sealed class PlatformToken : IUserEntry
{
    [JsonName("accountID")]
    public string? AccountID { get; set; }

    [JsonName("username")]
    public string? Username { get; set; }

    [JsonName("timestamp")]
    public long Timestamp { get; set; }

    [JsonName("ipAddress")]
    public string? IPAddress { get; set; }

    [JsonName("attributes")]
    public PlatformAttributes? Attributes { get; set; }

    [JsonName("signature")]
    public string? Signature { get; set; }

    public string ScreenName => clientAttribute("ScreenName");

    string IUserEntry.Username => $"{ScreenName}+{clientAttribute("ScreenNameID")}";

    bool IUserEntry.Online => true;

    /// <summary>Leaves out what would let others play with the account.</summary>
    public override string ToString() => $"PlatformToken({AccountID}, {Username})";

    private string clientAttribute(string name) =>
        Convert.ToString(
            Attributes?.ClientAttributes?.GetValueOrDefault(name) ?? throw new InvalidOperationException($"The account has no {name}."),
            CultureInfo.InvariantCulture)!;
}

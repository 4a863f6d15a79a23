using System.Globalization;
using System.Text;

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

    /// <summary>The token that the program was started with, as the Base64 of its JSON; null if there is none that can be read.</summary>
    public static PlatformToken? FromCommandLine()
    {
        if (Engine.Current.Host.Options.GetValueOrDefault("token") is not { Length: > 0 } encoded)
        {
            return null;
        }

        try
        {
            return JsonHelper.Deserialize<PlatformToken>(Encoding.UTF8.GetString(Convert.FromBase64String(encoded)));
        }
        catch (Exception unreadable)
        {
            Log.Exception(unreadable);
            return null;
        }
    }

    /// <summary>Leaves out what would let others play with the account.</summary>
    public override string ToString() => $"PlatformToken({AccountID}, {Username})";

    private string clientAttribute(string name) =>
        Convert.ToString(
            Attributes?.ClientAttributes?.GetValueOrDefault(name) ?? throw new InvalidOperationException($"The account has no {name}."),
            CultureInfo.InvariantCulture)!;
}

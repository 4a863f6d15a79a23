namespace vrk.core.account.messages;

/// <summary>Shows the game server the account that the account service has just made.</summary>
/// <param name="platformToken">The account service's answer, which is JSON.</param>
public sealed class RegisterGuestAccountWithToken(string platformToken) : NetworkMessageEvent
{
    /// <summary>Null if the answer was malformed.</summary>
    [JsonName("accountData")]
    public Dictionary<string, object?>? AccountData { get; } = json.JSON.Deserialize<Dictionary<string, object?>>(platformToken);
}

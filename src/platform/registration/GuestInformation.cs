namespace vrk.platform.registration;

/// <summary>Who the guest is, and the account that they want.</summary>
public sealed class GuestInformation
{
    /// <summary>What proves the guest of this device.</summary>
    [JsonName("uniqueID")]
    public string UniqueID { get; set; } = "";

    [JsonName("data")]
    public AccountData? Data { get; set; }

    /// <summary>What the game server gave them for this when they signed in.</summary>
    [JsonName("token")]
    public object? GuestAccountToken { get; set; }

    public sealed class AccountData
    {
        [JsonName("FullName")]
        public string FullName { get; set; } = "";

        [JsonName("username")]
        public string Username { get; set; } = "";

        [JsonName("password")]
        public string Password { get; set; } = "";

        [JsonName("ScreenName")]
        public string ScreenName { get; set; } = "";

        [JsonName("Language")]
        public string Language { get; set; } = "";

        [JsonName("AllowMerge")]
        public bool AllowMerge { get; set; }
    }
}

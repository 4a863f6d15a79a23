namespace vrk.platform.registration;

/// <summary>Why the account service makes no account.</summary>
public sealed class RegistrationResponseError
{
    [JsonName("error")]
    public int Code { get; set; }

    /// <summary>Words for clients that have no text under the key.</summary>
    [JsonName("txt")]
    public string? Text { get; set; }

    [JsonName("loc")]
    public string? LocKey { get; set; }

    /// <summary>Where the player can read more.</summary>
    [JsonName("url")]
    public string? InfoUrl { get; set; }
}

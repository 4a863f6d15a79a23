namespace vrk.platform;

/// <summary>Why the account service refuses a request.</summary>
public sealed class AuthResponseError : Exception
{
    [JsonName("error")]
    public int Code { get; set; }

    [JsonName("txt")]
    public string? Text { get; set; }

    /// <summary>The key of the text for the player.</summary>
    [JsonName("loc")]
    public string? LocKey { get; set; }

    /// <summary>Where the player finds out more.</summary>
    [JsonName("url")]
    public string? InfoUrl { get; set; }

    public override string Message => Text ?? "";
}

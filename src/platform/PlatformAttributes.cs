namespace vrk.platform;

/// <summary>What the account service knows about a player.</summary>
public sealed class PlatformAttributes
{
    /// <summary>The part that is for the client.</summary>
    [JsonName("client")]
    public Dictionary<string, object?>? ClientAttributes { get; set; }
}

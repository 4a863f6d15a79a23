namespace vrk.core.serverData;

/// <summary>What the client keeps of a data set is still right.</summary>
public sealed class ChecksumMatch : NetworkMessageEvent
{
    [JsonName("dataType")]
    public string DataType { get; set; } = "";
}

namespace vrk.core.serverData;

/// <summary>The server cannot give a data set.</summary>
public sealed class GetChecksummedDataError : NetworkMessageEvent
{
    [JsonName("dataType")]
    public string DataType { get; set; } = "";

    [JsonName("reason")]
    public string Reason { get; set; } = "";
}

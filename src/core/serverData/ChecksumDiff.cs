namespace vrk.core.serverData;

/// <summary>The groups of a data set that have changed since the client last got it, or a part of them.</summary>
public sealed class ChecksumDiff : NetworkMessageEvent
{
    [JsonName("dataType")]
    public string DataType { get; set; } = "";

    [JsonName("ckSumDiff")]
    public List<ChecksumDiffInfo> CkSumDiff { get; set; } = [];

    /// <summary>The number of this part and that of the last one, counted from 0; null if there is only one.</summary>
    [JsonName("xOfY")]
    public int[]? XOfY { get; set; }
}

namespace vrk.core.serverData;

/// <summary>One group of a data set.</summary>
public sealed class ChecksumDiffInfo
{
    private const string deleted = "Deleted";

    [JsonName("groupKey")]
    public string GroupKey { get; set; } = "";

    [JsonName("ckSum")]
    public string CkSum { get; set; } = "";

    [JsonName("newData")]
    public NetworkMessageEvent? NewData { get; set; }

    /// <summary>Whether the group no longer exists.</summary>
    public bool IsDeleted => CkSum == deleted;
}

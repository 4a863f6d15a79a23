using vrk.core.data.JSON;

namespace vrk.core.cacheableMessages.messages.incoming;

/// <summary>What the client keeps of a data set is still right.</summary>
public sealed class ChecksumMatch : NetworkMessageEvent
{
    [JsonName("dataType")]
    public string DataType { get; set; } = "";
}

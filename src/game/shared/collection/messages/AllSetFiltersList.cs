namespace vantrel.collection.messages;

/// <summary>All sets, in the order in which players read them.</summary>
public sealed class AllSetFiltersList : NetworkMessageEvent
{
    [JsonName("sets")]
    public Set[] Sets { get; init; } = [];
}

namespace vantrel.store.messages;

/// <summary>So many gems for so much money.</summary>
public sealed class GemHeap
{
    [JsonName("gems")]
    public int Gems { get; init; }

    [JsonName("money")]
    public int Money { get; init; }
}

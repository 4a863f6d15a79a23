namespace vrk.core.match.messages;

/// <summary>The end of what a <see cref="StartSequence"/> began.</summary>
public sealed class StopSequence : GameMessage
{
    [JsonName("sequenceID")]
    public SequenceID? SequenceID { get; set; }

    [JsonName("name")]
    public string? Name { get; set; }
}

using vrk.core.attributes;

namespace vrk.core.match.messages;

/// <summary>All that follows until its <see cref="StopSequence"/> is shown as one thing, in a way that the name decides.</summary>
public sealed class StartSequence : GameMessage
{
    [JsonName("sequenceID")]
    public SequenceID? SequenceID { get; set; }

    [JsonName("name")]
    public string? Name { get; set; }

    [JsonName("attributes")]
    public ReadOnlyAttributes? Attributes { get; set; }
}

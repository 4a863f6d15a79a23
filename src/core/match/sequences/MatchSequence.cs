using vrk.core.attributes;
using vrk.core.match.messages;

namespace vrk.core.match.sequences;

/// <summary>Messages that belong together, and are shown as one thing.</summary>
public sealed class MatchSequence(StartSequence start)
{
    public SequenceID ID { get; } = start.SequenceID ?? new SequenceID(Guid.Empty);

    /// <summary>Decides how it is shown.</summary>
    public string Name { get; } = start.Name ?? "";

    public ReadOnlyAttributes? Attributes { get; } = start.Attributes;

    public List<SequenceElement> Elements { get; } = [];
}

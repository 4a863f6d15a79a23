using vantrel.match.flow;

namespace vantrel.match.selection;

/// <summary>Knows in which sequence the player is asked something, for those who ask in a special way.</summary>
public sealed class TrackCurrentContextSequenceCommand : Component
{
    /// <summary>Null if there is none.</summary>
    public ContextSequenceCommand? CurrentSequence { get; private set; }

    public void SetSequence(ContextSequenceCommand? sequence) => CurrentSequence = sequence;
}

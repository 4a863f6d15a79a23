using vantrel.match.flow;
using vantrel.match.sequences.moves;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.fights;

/// <summary>A card that dies leaves the board.</summary>
[method: SequenceCommandConstructor("RemoveFromPlay")]
public sealed class RemoveFromPlay(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceSerialSequence(id, name, sequence)
{
    /// <summary>Null if the card goes where it isn't seen.</summary>
    public EntityID? RemovedEntity { get; } =
        sequence.OfType<VantrelMoveSequence>().Select(static way => way.Move?.EntityID).FirstOrDefault(static card => card is not null);
}

using vantrel.match.flow;
using vantrel.match.flow.entities;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.moves;

/// <summary>A card goes from one place to another, with all that comes of it.</summary>
[method: SequenceCommandConstructor("VantrelMove")]
public sealed class VantrelMoveSequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceSerialSequence(id, name, sequence)
{
    /// <summary>Null for a card that isn't seen before or after.</summary>
    public MoveEntity? Move { get; } = sequence.OfType<MoveEntity>().FirstOrDefault();
}

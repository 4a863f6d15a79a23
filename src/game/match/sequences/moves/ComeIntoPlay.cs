using vantrel.match.flow;
using vantrel.match.flow.entities;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.moves;

/// <summary>A card comes into play, from where it was or from the one that has made it.</summary>
[method: SequenceCommandConstructor("ComeIntoPlay")]
public sealed class ComeIntoPlay(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceSerialSequence(id, name, sequence)
{
    /// <summary>Null for where the card was.</summary>
    public EntityID? SourceOverride { get; set; }

    protected override void prepare(Command part) =>
        (part as MoveEntity ?? (part as VantrelMoveSequence)?.Move)?.SourceOverride = SourceOverride;
}

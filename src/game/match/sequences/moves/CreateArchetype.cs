/*
 * Gives a ComeIntoPlay part the source named by the CreateEffectCommand in this sequence, and
 * ComeIntoPlay hands it on to its move. Without such a command SourceOverride is left as it was.
 */
using vantrel.match.flow;
using vantrel.util;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.moves;

/// <summary>Something makes a card, which comes out of it.</summary>
[method: SequenceCommandConstructor("CreateArchetype")]
public sealed class CreateArchetype(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceSerialSequence(id, name, sequence)
{
    protected override void prepare(Command part)
    {
        if (part is ComeIntoPlay coming && Sequence.FindCommandRecursive<CreateEffectCommand>() is { } made)
        {
            coming.SourceOverride = made.Create.Source;
        }
    }
}

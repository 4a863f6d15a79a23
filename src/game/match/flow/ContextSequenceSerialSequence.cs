using System.Collections;
using vrk.core.commands;
using vrk.core.match;

namespace vantrel.match.flow;

/// <summary>Shows one part after the other. One that fails keeps the others from nothing.</summary>
public sealed class ContextSequenceSerialSequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceCommand(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        foreach (var part in Sequence)
        {
            while (part.MoveNextOrLog())
            {
                yield return part.Current;
            }
        }
    }
}

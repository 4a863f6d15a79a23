/*
 * Hands StaggeredMoveV2 each Death as an entry of its own, plus one command that plays the
 * remaining parts in order, all with a delay of 0.
 */
using System.Collections;
using vantrel.match.flow;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.fights;

/// <summary>All who die at the same time do so side by side.</summary>
[method: SequenceCommandConstructor("DeathWrapper")]
public sealed class DeathWrapper(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceCommand(id, name, sequence)
{
    protected override IEnumerator executeSequence() =>
        new StaggeredMoveV2([.. Sequence.OfType<Death>(), showOthers().AsCommand()], delay: 0);

    private IEnumerator showOthers()
    {
        foreach (var part in Sequence)
        {
            // Deaths are entries already; advancing them here too would drive the same command
            // from two places.
            while (part is not Death && part.MoveNextOrLog())
            {
                yield return part.Current;
            }
        }
    }
}

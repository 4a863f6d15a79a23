using System.Collections;
using vantrel.match.flow;
using vantrel.match.selection;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.moves;

/// <summary>Somebody looks for a card in a deck. What shows that goes on until they have it.</summary>
[method: SequenceCommandConstructor("SearchDeckSequence")]
public sealed class SearchDeckSequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceSerialSequence(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        var tracker = Finder.FindOrThrow<TrackCurrentContextSequenceCommand>();
        tracker.SetSequence(this);

        try
        {
            foreach (var step in base.executeSequence())
            {
                yield return step;
            }
        }
        finally
        {
            tracker.SetSequence(null);
        }
    }
}

using System.Collections;
using vantrel.match.flow;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.moves;

/// <summary>A card goes to the market and another one comes from there. Without a moment between them both would be seen as one.</summary>
[method: SequenceCommandConstructor("ExchangeWithConjurePile")]
public sealed class ExchangeWithMarketSequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceCommand(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        foreach (var part in Sequence)
        {
            while (part.MoveNextOrLog())
            {
                yield return part.Current;
            }

            yield return null;
        }
    }
}

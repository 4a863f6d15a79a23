using System.Collections;
using vantrel.match.flow;
using vantrel.match.flow.entities;
using vantrel.match.sequences.stack;
using vantrel.match.state;
using vantrel.util;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.moves;

/// <summary>A card plays itself as it is drawn. The opponent's one is the first of their hand, so that all see it go.</summary>
[method: SequenceCommandConstructor("FatecastSequence")]
public sealed class FatecastSequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceSerialSequence(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        var match = AnimationMatchData.Find().Entities!;
        var cast = match.Find(Sequence.FindCommandRecursive<MoveEntity>()?.EntityID ?? Sequence.FindCommandRecursive<TriggerInitiationCommand>()?.EntityID);

        if (cast is not null && cast.Parent == match.Player2.Hand)
        {
            match.Player2.Hand!.AddChild(cast, 0);
        }

        return base.executeSequence();
    }
}

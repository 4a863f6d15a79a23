using System.Collections;
using vantrel.match.hud;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences;

/// <summary>A player takes the cards that they have kept. There is nothing left to say of their choice.</summary>
[method: SequenceCommandConstructor("MulliganPileToHand")]
public sealed class MulliganPileToHandSequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ParallelSequence(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        AvatarEffects.TellChoice(Attributes, kept: false, redrawn: false);
        return base.executeSequence();
    }
}

using System.Collections;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.flow;

/// <summary>
/// Shows one part after the other. One that fails keeps the others from nothing. Most sequences need no more: their names alone make
/// their parts look different.
/// </summary>
[method: SequenceCommandConstructor("AmbushPlay")]
[method: SequenceCommandConstructor("ChangePhase")]
[method: SequenceCommandConstructor("CreatedFromDrawSequence")]
[method: SequenceCommandConstructor("Discard")]
[method: SequenceCommandConstructor("DoWithConjurePile")]
[method: SequenceCommandConstructor("Duel")]
[method: SequenceCommandConstructor("EntombSequence")]
[method: SequenceCommandConstructor("FatetwinChildSequence")]
[method: SequenceCommandConstructor("FatetwinSequence")]
[method: SequenceCommandConstructor("GenericEffectSequence")]
[method: SequenceCommandConstructor("Play")]
[method: SequenceCommandConstructor("PlayMana")]
[method: SequenceCommandConstructor("PledgePlaySequence")]
[method: SequenceCommandConstructor("ResolutionSequence")]
[method: SequenceCommandConstructor("SerialSequence")]
[method: SequenceCommandConstructor("TransformAndStealOrDraw")]
[method: SequenceCommandConstructor("TransformInto")]
[method: SequenceCommandConstructor("WakingNightmare")]
[method: SequenceCommandConstructor("WarcrySequence")]
public class ContextSequenceSerialSequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceCommand(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        for (var i = 0; i < Sequence.Count; i++)
        {
            var part = Sequence[i];
            prepare(part);

            while (part.MoveNextOrLog())
            {
                yield return part.Current;
            }
        }
    }

    /// <summary>Comes right before a part is shown.</summary>
    protected virtual void prepare(Command part)
    {
    }
}

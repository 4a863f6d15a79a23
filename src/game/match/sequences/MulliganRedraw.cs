using System.Collections;
using vantrel.match.hud;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences;

/// <summary>A player puts their first hand back and gets another one.</summary>
[method: SequenceCommandConstructor("MulliganRedraw")]
public sealed class MulliganRedraw(SequenceID id, string name, IReadOnlyList<Command> sequence) : ParallelSequence(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        AvatarEffects.TellChoice(Attributes, kept: false, redrawn: true);
        return base.executeSequence();
    }
}

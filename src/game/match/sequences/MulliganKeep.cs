using System.Collections;
using vantrel.match.flow;
using vantrel.match.hud;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences;

/// <summary>A player has kept their first hand. Only staff are told, who see it.</summary>
[method: SequenceCommandConstructor("MulliganKeep")]
public sealed class MulliganKeep(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceCommand(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        AvatarEffects.TellChoice(Attributes, kept: true, redrawn: false);
        yield break;
    }
}

using System.Collections;
using vantrel.match.flow;
using vantrel.match.hud;
using vantrel.match.sequences.moves;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences;

/// <summary>A player puts their first hand back, card by card. Only then, once the deck is shuffled, the other cards come in the same way.</summary>
[method: SequenceCommandConstructor("MulliganRedraw")]
public sealed class MulliganRedraw(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceCommand(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        AvatarEffects.TellChoice(Attributes, kept: false, redrawn: true);
        Command[] before = [.. Sequence.TakeWhile(static part => part is not Shuffle)];
        return new StaggeredMoveV2(before).Then(new StaggeredMoveV2([.. Sequence.Skip(before.Length)]));
    }
}

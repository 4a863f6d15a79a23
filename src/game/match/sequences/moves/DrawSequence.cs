using System.Collections;
using vantrel.match.flow;
using vantrel.match.flow.entities;
using vantrel.match.sound;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.moves;

/// <summary>Cards are drawn one after the other, and each is heard.</summary>
[method: SequenceCommandConstructor("Draw")]
public sealed class DrawSequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceCommand(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        foreach (var part in Sequence)
        {
            var isMoving = part.MoveNextOrLog();

            // Only now is the card known.
            (part as MaterializeEntityCommand)?.Entity?.TryGetOne<SoundPack>()?.PlaySound(SoundPack.OnDraw);

            for (; isMoving; isMoving = part.MoveNextOrLog())
            {
                yield return part.Current;
            }
        }
    }
}

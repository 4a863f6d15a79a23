using System.Collections;
using vantrel.match.effects;
using vantrel.match.flow;
using vantrel.match.flow.entities;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.util;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.moves;

/// <summary>The player gets to see a card that was hidden. What goes with it stays until then.</summary>
[method: SequenceCommandConstructor("InvisibleRevelation")]
public sealed class InvisibleRevelationSequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceSerialSequence(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        var reveal = show();

        foreach (var part in Sequence)
        {
            // All that comes later waits for what is held back, so it has to wait here too.
            while (part is DestroyEntity && reveal?.Blocking == true)
            {
                yield return null;
            }

            while (part.MoveNextOrLog())
            {
                yield return part.Current;
            }
        }
    }

    private EffectObject? show()
    {
        if (AnimationMatchData.Find().Entities!.Find(Sequence.FindCommandRecursive<ModifyAttribute>()?.EntityID) is not { } card)
        {
            Log.Error("Unable to find an entity ID to reveal in the supplied sequence from server!");
            return null;
        }

        return EffectManager.Play(card, EffectLookup.Find("InvisibleRevealEffect"), follows: false, MatchCardLayer.PlayAreas);
    }
}

/*
 * Lets cards enter a deck through StaggeredMoveV2 with a delay of 0, or one by one through the
 * base class if the context is tagged Revenged or takesRevenge says so.
 */
using System.Collections;
using vantrel.cards.data;
using vantrel.match.flow;
using vantrel.match.flow.entities;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.moves;

/// <summary>Cards go into a deck together. Those that will come back to take revenge are seen one after the other.</summary>
[method: SequenceCommandConstructor("InsertIntoDeck")]
public sealed class InsertIntoDeck(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceSerialSequence(id, name, sequence)
{
    protected override IEnumerator executeSequence() =>
        context.Tags.Contains("Revenged") || takesRevenge() ? base.executeSequence() : new StaggeredMoveV2(Sequence, delay: 0);

    private bool takesRevenge()
    {
        // The first direct MoveEntity decides for the whole group.
        var card = AnimationMatchData.Find().Entities!.Find(Sequence.OfType<MoveEntity>().FirstOrDefault()?.EntityID);
        // Without a card or status data the answer is no. Silenced outweighs the rest: a card both
        // Revenged and Silenced goes the quick way.
        return card?.TryGetOne(out CardStatusData? status) == true
            && !status.SuppressEffects.Contains("Silenced")
            && (status.CardStatuses.Contains("Revenged") || status.SuppressEffects.Contains("DoesNotLoseRevenge"));
    }
}

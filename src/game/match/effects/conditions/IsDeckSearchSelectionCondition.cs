/*
 * Holds while the tracker's current sequence is a SearchDeckSequence, and is false as long as no
 * tracker can be found.
 */
using vantrel.match.selection;
using vantrel.match.sequences.moves;

namespace vantrel.match.effects.conditions;

/// <summary>Whether a deck is being searched.</summary>
public sealed class IsDeckSearchSelectionCondition : BoardCondition
{
    private TrackCurrentContextSequenceCommand? tracker;

    public override bool Applies()
    {
        // Looked up on demand and kept, so that a tracker that appears later is still found.
        if (!tracker.Exists())
        {
            tracker = Finder.TryFind<TrackCurrentContextSequenceCommand>();
        }

        return tracker.Exists() && tracker.CurrentSequence is SearchDeckSequence;
    }
}

/*
 * Filters the messages that reach the selection queue, dropping those from the start of a replay
 * sequence until the stop with the same ID.
 */
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;

namespace vantrel.match.flow;

/// <summary>Withholds what is only shown once more: it is past, and changes nothing.</summary>
public sealed class SequenceAwareSelectionQueue(SelectionTimeline model) : SelectionQueue(model)
{
    private SequenceID? ignoredSequence;

    public override void Enqueue(IGameMessage message)
    {
        if (message is StartSequence { Name: ZuzizudaRules.Replay } replay)
        {
            // Set before the check below, so the start message is withheld too.
            ignoredSequence = replay.SequenceID;
        }
        else if (((message as SequenceMessage)?.Msg ?? message) is StopSequence stop && stop.SequenceID == ignoredSequence)
        {
            // Cleared before the check, so the matching stop itself is passed on. Stops of
            // sequences nested within have other IDs and stay withheld.
            ignoredSequence = null;
        }

        if (ignoredSequence is null)
        {
            base.Enqueue(message);
        }
    }

    protected override Command endOffer() => new VantrelSelectionEndOffer();
}

using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.messages;

namespace vantrel.match.flow;

/// <summary>Keeps the match as it is up to date, and lets the player choose. What is only shown once more is past, and changes nothing.</summary>
public sealed class SequenceAwareSelectionQueue(SelectionTimeline model)
{
    private SequenceID? ignoredSequence;
    private Command? blocker;

    /// <summary>Whether an earlier choice is still being put away.</summary>
    public bool Blocking => blocker is { Completed: false };

    public void Enqueue(IGameMessage message)
    {
        var told = (message as SequenceMessage)?.Msg ?? message;

        if (message is StartSequence { Name: ZuzizudaRules.Replay } replay)
        {
            ignoredSequence = replay.SequenceID;
        }
        else if (told is StopSequence stop && stop.SequenceID == ignoredSequence)
        {
            ignoredSequence = null;
        }

        if (ignoredSequence is not null)
        {
            return;
        }

        if (told is SerializedGameState state)
        {
            model.Initialize(state);
        }
        else if (told is GameMessage change)
        {
            model.Apply(change);
        }

        blocker = told switch
        {
            SelectionMessage offer => new SelectionOffer(offer),
            SelectionFinished => new VantrelSelectionEndOffer(),
            _ => null,
        };

        if (blocker is not null)
        {
            CommandUtil.Execute(blocker);
        }
    }
}

using vrk.core.match.messages;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection;

/// <summary>Keeps a match as it is up to date, and lets the player choose.</summary>
public class SelectionQueue(ISelectionModel model)
{
    private Command? blocker;

    /// <summary>Whether an earlier choice is still being put away.</summary>
    public bool Blocking => blocker is { Completed: false };

    public virtual void Enqueue(IGameMessage message)
    {
        var told = (message as SequenceMessage)?.Msg ?? message;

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
            SelectionFinished => endOffer(),
            _ => null,
        };

        if (blocker is not null)
        {
            CommandUtil.Execute(blocker);
        }
    }

    protected virtual Command endOffer() => new SelectionEndOffer();
}

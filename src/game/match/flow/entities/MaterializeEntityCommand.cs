/*
 * Turns a hidden card of the shown match into a known one and then moves it. The constructor
 * splits the message into an optional presentation move and a destination move; apply settles
 * which entity bears the id and materializes it, and postApply runs the two moves in turn. Both
 * are commands of their own, so context, hiding and removal have to be passed on to both.
 */
using System.Collections;
using vantrel.match.state;
using vantrel.prefabs;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow.entities;

/// <summary>The player gets to know a card. It was one of the hidden ones in a pile, if there are any, and goes from there to its place.</summary>
public sealed class MaterializeEntityCommand : TemporallyEnforcedCommand, IObserveContext
{
    private readonly MaterializeEntity message;
    private readonly MoveEntity? presentationMoveCommand;
    private readonly MoveEntity destinationMoveCommand;

    [MessageCommandConstructor]
    public MaterializeEntityCommand(MaterializeEntity message)
    {
        this.message = message;
        presentationMoveCommand = message.GetPresentationMove() is { } presentation ? new MoveEntity(presentation) : null;
        // With source and destination the same, as for a card that is revealed within its pile,
        // the move still sets its position there but shows no flight.
        destinationMoveCommand = new MoveEntity(message.GetDestinationMove()) { SuppressAnimation = message.SourceID == message.DestinationID };
    }

    /// <summary>The card, once it is known.</summary>
    public EntityComponent? Entity { get; private set; }

    public void SetContext(PrefabContext context)
    {
        presentationMoveCommand?.SetContext(context);
        destinationMoveCommand.SetContext(context);
    }

    public override string ToString() => $"MaterializeEntityCommand: {message}";

    protected internal override void OnRemoved()
    {
        var changes = TemporallyEnforcedCommandQueue.Find();
        changes.Remove(destinationMoveCommand);

        if (presentationMoveCommand is not null)
        {
            changes.Remove(presentationMoveCommand);
        }
    }

    protected override void apply()
    {
        var match = AnimationMatchData.Find().Entities!;
        match.RemoveTemporaryEntityFromID(message.EntityID!);

        // An entity that already has the id is kept. Otherwise a hidden card from the source pile
        // takes the id over, so that it becomes the known card instead of staying beside it;
        // createIfNeeded is false, so a pile with none to offer leaves the renaming out.
        if (match.Find(message.EntityID) is null && match.GetEntityIDFromPileChildren(message.SourceID!, createIfNeeded: false) is { } hidden)
        {
            match.MapEntityID(hidden, message.EntityID!);
        }

        Entity = match.Materialize(message);
    }

    protected internal override void HidePicture()
    {
        presentationMoveCommand?.HidePicture();
        destinationMoveCommand.HidePicture();
    }

    protected override IEnumerator? postApply()
    {
        // Whatever comes of the first, later changes wait for the second.
        while (presentationMoveCommand?.MoveNextOrLog() == true)
        {
            yield return presentationMoveCommand.Current;
        }

        foreach (var step in destinationMoveCommand)
        {
            yield return step;
        }
    }

    protected override void complete()
    {
        presentationMoveCommand?.MakeUnseen();
        destinationMoveCommand.MakeUnseen();
    }
}

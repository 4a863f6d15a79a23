using System.Collections;
using vantrel.match.flow;
using vantrel.match.flow.entities;
using vantrel.match.selection.drag;
using vantrel.match.selection.pickers;
using vantrel.match.state;
using vantrel.prefabs;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.display;

/// <summary>
/// Shows on the board the option that the player has chosen, or the only one, while they choose the rest. What comes later in the match
/// has to wait until it is away again, so all its moves are made beforehand.
/// </summary>
public abstract class CustomChoiceResponseDisplayCommand : Command
{
    private readonly IDetailedCustomChoice choice;
    private readonly List<TemporallyEnforcedCommand> moves = [];
    private bool dismissed;

    protected CustomChoiceResponseDisplayCommand(IDetailedCustomChoice choice)
    {
        this.choice = choice;
        card = choice.Choices[(choice as ISingleIntegerChoice)?.SelectedNumber ?? 0];
    }

    protected static VantrelEntities match => AnimationMatchData.Find().Entities!;

    /// <summary>The option.</summary>
    protected SerializedEntity card { get; }

    /// <summary>The player has chosen the rest, or takes back the option. It goes away as soon as it has come.</summary>
    public void Dismiss() => dismissed = true;

    protected sealed override IEnumerator execute()
    {
        try
        {
            yield return intro();

            while (!dismissed)
            {
                yield return null;
            }

            yield return outro();
        }
        finally
        {
            // Also when something has failed: the match waits for them.
            if (Finder.TryFind(out TemporallyEnforcedCommandQueue? queue))
            {
                moves.ForEach(queue.Remove);
            }
        }
    }

    protected abstract IEnumerator intro();

    protected abstract IEnumerator outro();

    /// <summary>Has the player aim with the option, unless they have to let go of it somewhere.</summary>
    protected void aim()
    {
        if (!Finder.FindOrThrow<ScreenSpaceSelectionHandler>().IsScreenSpaceSelection(Selection.Get().CurrentChoice))
        {
            Finder.FindOrThrow<ClickAndDrag>().Asker = match.Find(card.EntityID);
        }
    }

    /// <summary>Whoever has gone back aims with something else already.</summary>
    protected void stopAiming()
    {
        var drag = Finder.FindOrThrow<ClickAndDrag>();

        if (drag.Asker?.EntityID == card.EntityID)
        {
            drag.Asker = null;
        }
    }

    /// <summary>Whether the card is in the match anyway. On the board it may be seen only because of the question.</summary>
    protected bool isKnown => MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(card.EntityID) is not null;

    /// <summary>The card goes to a place on the board. One that isn't in the match comes into it for that.</summary>
    protected TemporallyEnforcedCommand come(EntityComponent place, int position = 0)
    {
        if (isKnown)
        {
            return prepare(new MoveEntity(new() { EntityID = card.EntityID, DestinationID = place.EntityID, PositionInParent = position }));
        }

        var appearance = new MaterializeEntity(card, place.EntityID) { PositionInParent = position };
        appearance.SourceID = (match.Find(card.ParentID) ?? match.Player1.RemoveFromGamePile)!.EntityID;
        return prepare(new MaterializeEntityCommand(appearance));
    }

    /// <summary>The card leaves the match again.</summary>
    protected TemporallyEnforcedCommand go(EntityComponent place, int position = 0) =>
        prepare(new DematerializeEntityCommand(new() { EntityID = card.EntityID, DestinationID = place.EntityID, PositionInParent = position }));

    private T prepare<T>(T move)
        where T : TemporallyEnforcedCommand, IObserveContext
    {
        move.SetContext(new PrefabContext([choice.ChoiceKind]));
        moves.Add(move);
        return move;
    }
}

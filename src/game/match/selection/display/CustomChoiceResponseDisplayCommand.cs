using System.Collections;
using vantrel.match.flow;
using vantrel.match.flow.entities;
using vantrel.match.selection.drag;
using vantrel.match.state;
using vantrel.prefabs;
using vrk.core.commands;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.services;

namespace vantrel.match.selection.display;

/// <summary>
/// Shows on the board the option that the player has chosen, or the only one, while they choose the rest. What comes later in the match
/// has to wait until it is away again, so all its moves are made beforehand.
/// </summary>
public abstract class CustomChoiceResponseDisplayCommand : Command
{
    private readonly IDetailedCustomChoice choice;
    private readonly List<TemporallyEnforcedCommand> moves = [];

    protected CustomChoiceResponseDisplayCommand(IDetailedCustomChoice choice)
    {
        this.choice = choice;
        card = choice.Choices[(choice as ISingleIntegerChoice)?.SelectedNumber ?? 0];
    }

    protected static VantrelEntities match => AnimationMatchData.Find().Entities!;

    /// <summary>The option.</summary>
    protected SerializedEntity card { get; }

    protected sealed override IEnumerator execute()
    {
        var selection = Selection.Get();
        yield return intro();

        while (selection.CurrentOffer == choice && selection.CurrentChoice != choice)
        {
            yield return null;
        }

        yield return outro();
        moves.ForEach(TemporallyEnforcedCommandQueue.Find().Remove);
    }

    protected abstract IEnumerator intro();

    protected abstract IEnumerator outro();

    /// <summary>Has the player aim with something until this is called with null.</summary>
    protected static void aimWith(EntityComponent? entity)
    {
        if (Finder.TryFind(out ClickAndDrag? drag))
        {
            drag.Asker = entity;
        }
    }

    /// <summary>Whether the card is in the match anyway. Dialogs put some there only for themselves.</summary>
    protected bool isKnown => match.Find(card.EntityID) is { } known && !match.IsTemporary(known);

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

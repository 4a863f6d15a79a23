using vantrel.cards.archetypes;
using vantrel.cards.views;
using vantrel.collection.zoom;
using vantrel.decks.edit;
using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vantrel.notices;
using vantrel.sound;
using vrk.core.archetypes;
using vrk.core.input.modules;
using vrk.engine.ui;
using static vantrel.decks.edit.ArchetypeDragState;
using static vantrel.decks.model.ArchetypeSourceData;

namespace vantrel.deckEditor.table;

/// <summary>
/// A press on a card beside the deck puts it in, and a press on one in the deck takes it out. So does dragging it across. On the tab of its other pile a card
/// of the deck gets there.
/// </summary>
public sealed class DeckEditorMouseHandler : CardSelectMouseHandler
{
    [Authored]
    private string dropSound = "Deckbuilder_DragTile";

    [Authored]
    private PlayAudioOnEvent sounds = null!;

    [Authored]
    private ZoomedCardController zoomedCard = null!;

    [Authored]
    private AvailableCardArea collectionCardArea = null!;

    [Authored]
    private ArchetypeSelectEffect flight = null!;

    private DeckEditScene scene = null!;

    /// <summary>When the last copy of a card was taken out, in unscaled time.</summary>
    private double emptiedAt = double.NegativeInfinity;

    private IDeckEditorModel model => scene.Model;

    private DeckAndSideboardCards shown => model.Composition.GetOne<DeckAndSideboardCards>();

    private ArchetypeDragState drag => model.Composition.GetOne<ArchetypeDragState>();

    public override void Choose(CardControl card, ArchetypeStack stack)
    {
        if (isPlaced(stack))
        {
            SubtractOne(stack);
        }
        else if (add(stack.ActiveArchetype, shown.ArchetypeSource))
        {
            flight.Pick(card, stack);
        }
        else
        {
            card.Shake();
        }
    }

    /// <summary>A card of the deck leads to where it lies among the others, if these are there to be seen.</summary>
    public override void LookAt(ArchetypeStack stack)
    {
        if (!isPlaced(stack) || !collectionCardArea.Object.ActiveInHierarchy || !collectionCardArea.PageToSpecificCard(stack.ActiveArchetypeID))
        {
            zoomedCard.SetCard(stack.RenderComposition);
        }
    }

    /// <summary>Puts another copy of a card of the deck into the pile in which it is.</summary>
    public bool AddOne(ArchetypeStack stack)
    {
        var card = stack.GetIDToAdd(model.RemainingStacks.Counts);
        return tell(sourceOf(stack) == Sources.Market ? model.MoveToMarket(card) : model.MoveToDeck(card));
    }

    /// <summary>
    /// Takes a copy out of its pile. Whoever still presses a key as a card's last copy goes doesn't mean the one that comes to its place. Whoever points
    /// can have gone to another one by then.
    /// </summary>
    public bool SubtractOne(ArchetypeStack stack)
    {
        if (EventSystem.Current.UsesKeys() && Time.Unscaled < emptiedAt + PointerSteps.DoubleClickTime)
        {
            return false;
        }

        var (card, isLast) = (stack.GetIDToSubtract(), stack.Count == 1);
        var hasMoved = tell(sourceOf(stack) == Sources.Market ? model.MoveFromMarket(card) : model.MoveFromDeck(card));
        emptiedAt = hasMoved && isLast ? Time.Unscaled : emptiedAt;
        return hasMoved;
    }

    public override bool StartDrag(ArchetypeStack stack)
    {
        var state = sourceOf(stack) switch
        {
            Sources.Collection or Sources.Draft or Sources.Event => DragStates.DraggingFromAvailable,
            Sources.Deck when shown.CanRemove => DragStates.DraggingFromDeck,
            Sources.Market => DragStates.DraggingFromConjure,
            _ => DragStates.Off,
        };

        // A second finger can't take a card while the first has one.
        if (state == DragStates.Off || shown.Expanded || drag.DraggingCard is not null)
        {
            return false;
        }

        drag.StartDrag(state, stack);
        return true;
    }

    public override void EndDrag(DeckEditDropZone? zone)
    {
        var (state, stack) = (drag.State, drag.DraggingCard!);
        drag.EndDrag();

        if (!zone.Exists())
        {
            return;
        }

        var pile = zone.Pile ?? shown.ArchetypeSource;

        if (state == DragStates.DraggingFromAvailable && !zone.IsPool)
        {
            add(stack.ActiveArchetype, pile);
        }
        else if (state != DragStates.DraggingFromAvailable && zone.IsPool)
        {
            SubtractOne(stack);
        }
        else if (state != DragStates.DraggingFromAvailable && pile != sourceOf(stack))
        {
            tell(model.MoveAcross(stack.GetIDToSubtract(), isToMarket: pile == Sources.Market));
        }
    }

    protected override void OnCreated() => scene = this.GetComponentOrThrow<DeckEditScene>();

    private static Sources sourceOf(ArchetypeStack stack) => stack.Composition!.GetOne<ArchetypeSourceData>().Source;

    private static bool isPlaced(ArchetypeStack stack) => sourceOf(stack) is Sources.Deck or Sources.Market;

    private bool add(ArchetypeComponent card, Sources pile)
    {
        if (card.GetAttribute(VantrelAttributes.Disabled).Value == true)
        {
            return false;
        }

        return tell(pile == Sources.Market ? model.MoveToMarket(card.ArchetypeID) : model.MoveToDeck(card.ArchetypeID));
    }

    /// <summary>Has the player hear that a card moved, or read why not.</summary>
    private bool tell(bool hasMoved)
    {
        if (hasMoved)
        {
            sounds.Play(dropSound);
        }
        else if (model.Refusal is { } reason)
        {
            Toaster.Refuse(reason);
        }

        return hasMoved;
    }
}

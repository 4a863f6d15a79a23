using vantrel.cards;
using vantrel.cards.views;
using vantrel.collection.zoom;
using vantrel.deckEditor.table;
using vantrel.decks.edit;
using vantrel.decks.model;
using vantrel.sound;
using static vantrel.decks.model.ArchetypeSourceData;

namespace vantrel.runs.picks;

/// <summary>A press on a card of the offer takes it. One that was taken goes to the other side of the deck, where there is another.</summary>
public sealed class DraftMouseHandler : CardSelectMouseHandler
{
    [Authored]
    private DraftCardArea offer = null!;

    [Authored]
    private string selectSound = "Deckbuilder_DropTile";

    [Authored]
    private PlayAudioOnEvent sounds = null!;

    [Authored]
    private ZoomedCardController zoomedCard = null!;

    [Authored]
    private ArchetypeSelectEffect flight = null!;

    private DraftModeProvider draft = null!;

    private ArchetypeDragState drag => draft.DraftData.GetOne<ArchetypeDragState>();

    public override void Choose(CardControl card, ArchetypeStack stack)
    {
        var (data, id) = (draft.DraftData, stack.ActiveArchetypeID);

        if (isOffered(stack))
        {
            // Nobody has read cards that still move: such a press is the second half of a double click, or came too late for the cards before.
            if (!offer.IsMoving && draft.SelectItem(id, data.ActiveSource))
            {
                flight.Pick(card, stack);
                sounds.Play(selectSound);
            }
        }
        else
        {
            draft.MoveItem(id, data.ActiveSource == Sources.Deck ? Sources.Sideboard : Sources.Deck, data.ActiveSource);
            sounds.Play(selectSound);
        }
    }

    public override void LookAt(ArchetypeStack stack) => zoomedCard.SetCard(stack.RenderComposition);

    public override bool StartDrag(ArchetypeStack stack)
    {
        if (drag.DraggingCard is not null || !isOffered(stack) || !draft.DraftData.Loaded)
        {
            return false;
        }

        drag.StartDrag(ArchetypeDragState.DragStates.DraggingFromAvailable, stack);
        return true;
    }

    public override void EndDrag(DeckEditDropZone? zone)
    {
        var (data, card) = (draft.DraftData, drag.DraggingCard!.ActiveArchetypeID);
        drag.EndDrag();

        // Another one may have been taken meanwhile, and the rest has gone on to others.
        if (zone.Exists() && !offer.IsMoving && data.GetItems(Sources.Collection).Contains(card) && draft.SelectItem(card, data.ActiveSource))
        {
            sounds.Play(selectSound);
        }
    }

    protected override void OnCreated() => draft = this.GetComponentOrThrow<DraftModeProvider>();

    private static bool isOffered(ArchetypeStack stack) => stack.Composition!.GetOne<ArchetypeSourceData>().Source == Sources.Draft;
}

using System.Collections;
using vantrel.decks.edit;
using vantrel.prompts;
using vantrel.ui.cursor;
using vrk.core.archetypes;
using vrk.core.ui.lists;

namespace vantrel.collection.zoom;

/// <summary>Enlarges the cards of its screen, one at a time. Whoever has looked at a card that way has seen it.</summary>
public sealed class ZoomedCardController : Component
{
    /// <summary>The cards among which the player can turn to the next; null if they can't.</summary>
    [Authored]
    private ScrollGrid? cards;

    private ZoomedCardPrompt? zoomed;
    private DisplayVantrelPrompt? prompt;
    private bool isTurning;

    /// <summary>Whether the player can get copies of the card and sell theirs.</summary>
    [Authored]
    public bool ZoomWithCrafting { get; set; }

    public bool IsShowing => prompt is { Completed: false };

    public bool HasNext(int step) => cards.Exists() && cards.HasNext(step);

    /// <summary>Has the screen choose the next card, which comes in the place of the one that is shown.</summary>
    public void Turn(int step)
    {
        if (cards.Exists())
        {
            isTurning = true;
            cards.ChooseNext(step);
            isTurning = false;
        }
    }

    /// <summary>Does nothing while another card is shown.</summary>
    public void SetCard(DataComposition card)
    {
        var archetype = card.GetOne<ArchetypeComponent>();

        if (!IsShowing)
        {
            zoomed = new ZoomedCardPrompt(archetype, ZoomWithCrafting);
            prompt = new DisplayVantrelPrompt(VantrelModalScope.Session, zoomed);
            CommandUtil.Execute(prompt);
            StartTask(dropPointer());
        }
        else if (isTurning)
        {
            zoomed!.TurnTo(archetype);
        }
        else
        {
            return;
        }

        if (Finder.TryFind(out ICollectionViewModelProvider? view) && Finder.TryFind(out LocalCollectionViewProvider? marks))
        {
            marks.MarkArchetypeAsSeen(view.GetCollectionViewModel().CollectionViewName, archetype.ArchetypeID);
        }
    }

    /// <summary>The card under the pointer is covered, and won't tell that it was left.</summary>
    private static IEnumerator dropPointer()
    {
        yield return null;

        if (Finder.TryFind(out CursorController? cursor))
        {
            cursor.MouseExit();
        }
    }
}

using System.Collections;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.input.states;

/// <summary>The player lets go: on a target, to play a card, or to put it back.</summary>
/// <param name="release">Where.</param>
/// <param name="entity">What they held.</param>
/// <param name="offer">The question in which that began.</param>
/// <param name="isFromHand">Whether the same gesture has brought it out of the hand.</param>
internal sealed class EndDrag(InputSample release, EntityComponent entity, ISelectionRoot offer, bool isFromHand = false) : InputState
{
    protected override IEnumerator execute()
    {
        clickAndDrag.AboveMoat = playmatInput.InputData.IsAboveMoat;
        var (choice, target) = (offer.Current as IEntityListSelection, aimedAt(release));

        if (places.IsScreenSpaceSelectionActive)
        {
            letGoOnPlace();
        }
        else if (choice is not null && target is not null && SelectableEntities.FindMeant(target, choice) is not null)
        {
            enterFor(target, choice, meant => new SelectTarget(meant, choice));
        }
        else if (clickAndDrag.AboveMoat && choice is null && offer.Current.MayAdvance)
        {
            if (places.IsScreenSpaceSelection(offer.Current.NodeToAdvanceTo))
            {
                places.StoreEntityTransformSnapshot(entity);
            }

            offer.Advance();
            clickAndDrag.Clear();
        }
        else
        {
            if (target is not null)
            {
                yield return new SendFailFeedback(target, offer);
            }

            if (!goesOnAiming(choice, target))
            {
                PlaymatSelections.CancelToStart();
            }
        }
    }

    /// <summary>
    /// Whether more can be chosen, or a target is still to be. What is held follows the pointer then, as after a click. Whoever has only just brought a
    /// card there sees by that what it can be aimed at.
    /// </summary>
    private bool goesOnAiming(IEntityListSelection? choice, EntityComponent? target) =>
        clickAndDrag.AboveMoat && choice is not null && (choice is { MinToSelect: 0 } or { MaxToSelect: > 1 } || target is null || isFromHand);

    /// <summary>Back in the hand, a card that was handed to the player says no to the question.</summary>
    private void letGoOnPlace()
    {
        if (clickAndDrag.AboveMoat)
        {
            places.TrySelection(release);
        }
        else if (offer.Current != offer)
        {
            PlaymatSelections.CancelToStart();
        }
        else if (offer.MayAdvance)
        {
            offer.Advance();
        }

        clickAndDrag.Clear();
    }
}

using System.Collections;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.input.states;

/// <summary>The player lets go: on a target, to play a card, or to put it back.</summary>
internal sealed class EndDrag(InputSample release, EntityComponent entity, ISelectionRoot offer) : InputState
{
    protected override IEnumerator execute()
    {
        clickAndDrag.AboveMoat = playmatInput.InputData.IsAboveMoat;
        var (choice, target) = (offer.Current as IEntityListSelection, entityAt(release));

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
        else if (!goesOnAiming(choice, target))
        {
            if (target is not null)
            {
                yield return new SendFailFeedback(target, offer);
            }

            PlaymatSelections.CancelToStart();
        }
    }

    /// <summary>Whether more can be chosen, or a target is still to be. What is held follows the pointer then, as after a click.</summary>
    private bool goesOnAiming(IEntityListSelection? choice, EntityComponent? target) =>
        clickAndDrag.AboveMoat && choice is not null && (choice is { MinToSelect: 0 } or { MaxToSelect: > 1 } || target is null);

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

using System.Collections;
using vrk.core.input.presses;

namespace vantrel.match.selection.input.states;

/// <summary>What the player has taken up follows the pointer by itself, until they press again.</summary>
internal sealed class DragEntity : InputState
{
    public override bool AwaitsPlayer => true;

    protected override IEnumerator execute()
    {
        clickAndDrag.DragPress = null;
        var place = playmatInput.InputData.CursorWorldPosition;

        while (clickAndDrag.DraggedCard is { } held)
        {
            if (playmatInput.TakeStarted() is { } press)
            {
                if (ClickUtil.IsPrimaryPress(press))
                {
                    playmatInput.EnterNewState(new DragEntityWithPress(press, held, selection.CurrentOffer));
                }
                else
                {
                    PlaymatSelections.CancelToStart();
                }

                yield break;
            }

            playmatInput.InputData.Follow(ref place);

            // At the start of a question nothing is held, but for what the question itself hands to the player.
            if (selection.CurrentChoice == selection.CurrentOffer && !places.IsScreenSpaceSelectionActive)
            {
                clickAndDrag.Clear();
            }

            yield return null;
        }
    }
}

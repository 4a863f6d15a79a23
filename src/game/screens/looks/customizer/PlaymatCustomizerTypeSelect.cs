/*
 * Makes its kind the controller's selected one when its tab goes on.
 */
using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>For the tab of a kind.</summary>
public sealed class PlaymatCustomizerTypeSelect : Component
{
    [Authored]
    private SelectionType selectionType;

    [Authored]
    private PlaymatCustomizerController controller = null!;

    public void Event_Toggle(bool isOn)
    {
        // A tab going off is ignored, since the one going on sets the kind.
        if (isOn && Object.ActiveInHierarchy)
        {
            controller.SelectedType = selectionType;
        }
    }
}

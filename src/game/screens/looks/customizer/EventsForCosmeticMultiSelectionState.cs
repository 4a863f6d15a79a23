using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>Says with each kind whether several can be chosen.</summary>
public sealed class EventsForCosmeticMultiSelectionState : Component
{
    [Authored]
    private PlaymatCustomizerController controller = null!;

    [Authored]
    private SceneEvent multiSelectActive = new();

    [Authored]
    private SceneEvent multiSelectInactive = new();

    private SelectionType lastSelectionType = SelectionType.Uninitialized;

    protected override void OnFrame()
    {
        if (controller.SelectedType != lastSelectionType)
        {
            lastSelectionType = controller.SelectedType;
            (controller.MultiSelectStateForSelectedType ? multiSelectActive : multiSelectInactive).Invoke();
        }
    }
}

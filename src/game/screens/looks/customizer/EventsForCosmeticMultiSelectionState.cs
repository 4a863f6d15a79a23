using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>Says whether several can be chosen, with each kind and when that changes, as where the table is put back.</summary>
public sealed class EventsForCosmeticMultiSelectionState : Component
{
    [Authored]
    private PlaymatCustomizerController controller = null!;

    [Authored]
    private SceneEvent multiSelectActive = new();

    [Authored]
    private SceneEvent multiSelectInactive = new();

    private (SelectionType Kind, bool HasSeveral) told = (SelectionType.Uninitialized, false);

    protected override void OnFrame()
    {
        var now = (controller.SelectedType, controller.MultiSelectStateForSelectedType);

        if (now != told)
        {
            told = now;
            (told.HasSeveral ? multiSelectActive : multiSelectInactive).Invoke();
        }
    }
}

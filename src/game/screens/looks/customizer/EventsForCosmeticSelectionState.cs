/*
 * Watches the version of the row's CosmeticMultiSelectionData and invokes the event that fits
 * IsSelected when it has moved. New data sets the remembered version back to 0, so that a row used
 * again tells its state afresh.
 */
using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>Says whether a row is one of several that are chosen.</summary>
public sealed class EventsForCosmeticSelectionState : Subscriber
{
    [Authored]
    private SceneEvent onSelected = new();

    [Authored]
    private SceneEvent onDeselected = new();

    private CosmeticMultiSelectionData? multiSelectionData;
    private ulong cachedVersion;

    protected override void dataChanged()
    {
        (multiSelectionData, cachedVersion) = (Data!.TryGetOne<CosmeticMultiSelectionData>(), 0);

        // Without this component update() stays silent, so the row is told here.
        if (multiSelectionData is null)
        {
            onDeselected.Invoke();
        }
    }

    protected override void update()
    {
        if (multiSelectionData is not null && multiSelectionData.Version != cachedVersion)
        {
            cachedVersion = multiSelectionData.Version;
            (multiSelectionData.IsSelected ? onSelected : onDeselected).Invoke();
        }
    }
}

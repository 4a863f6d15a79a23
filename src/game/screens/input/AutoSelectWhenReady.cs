/*
 * A data change that finds AutoSelect set starts a task, which checks once a frame until the
 * control can be used, then asks for the selection and clears the flag.
 */
using System.Collections;
using vantrel.data;
using vrk.core.input.modules;
using vrk.core.input.navigation;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>Selects the control beside it when its data asks for that, as soon as the player can use it.</summary>
public sealed class AutoSelectWhenReady : VersionedSubscriber<SelectableData>
{
    private bool isReady =>
        (Object.TryGetComponent<Selectable>(out var selectable) && selectable.IsInteractable())
        || (Object.TryGetComponent<AdvancedSelectableNavigation>(out var navigation) && navigation.AllowSelectionWhenNoninteractable);

    protected override void dirtyUpdate()
    {
        if (Model is { AutoSelect: true })
        {
            StartTask(selectWhenReady());
        }
    }

    private IEnumerator selectWhenReady()
    {
        // Model is read anew each frame, so the wait ends without a selection if the data goes
        // away or no longer asks for one.
        while (Model is { AutoSelect: true } wanted)
        {
            if (isReady)
            {
                EventSystem.Current.SelectIfAllowed(Object);
                wanted.AutoSelect = false;
            }

            yield return null;
        }
    }
}

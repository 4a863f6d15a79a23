using System.Collections;
using vrk.core.input.modules;
using vrk.core.pooling;
using vrk.core.ui.space;
using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>
/// Selects the first control below its object that can be used: when it is enabled, and whenever the children that the
/// <see cref="VersionedParentTransform"/> there counts have changed.
/// </summary>
public class SimpleVersionedAutoSelector : VersionedView<VersionedParentTransform>
{
    private StepTask? selection;

    protected override void OnCreated() => Model = this.GetComponentOrThrow<VersionedParentTransform>();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        dirtyUpdate();
    }

    protected override void dirtyUpdate()
    {
        if (selection is null or { IsEnded: true })
        {
            selection = StartTask(selectFirst());
        }
    }

    private IEnumerator selectFirst()
    {
        // New children are there as a whole by then.
        yield return null;
        using var controls = PooledList<Selectable>.Get();
        Object.GetComponentsInChildren(controls);

        foreach (var control in controls)
        {
            if (control.ActiveAndEnabled && control.IsInteractable())
            {
                EventSystem.Current.SelectIfAllowed(control);
                break;
            }
        }
    }
}

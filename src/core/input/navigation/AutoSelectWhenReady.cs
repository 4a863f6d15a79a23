using System.Collections;
using vrk.core.data;
using vrk.core.input.modules;
using vrk.core.pooling;
using vrk.core.ui.space;
using vrk.engine.ui;

namespace vrk.core.input.navigation;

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

/// <summary>
/// Waits until a list has its new rows, and selects the first control there that will do. The player can't use anything meanwhile.
/// </summary>
/// <param name="versionedTransform">On the object whose children are the rows.</param>
/// <param name="predicate">Which controls will do; all if there is none.</param>
/// <param name="version">That of the old rows; the present one if there is none.</param>
public class SelectFirstAfterHeirarchyUpdate(
    VersionedParentTransform versionedTransform, Predicate<Selectable>? predicate = null, ulong? version = null) : Command
{
    /// <summary>In seconds.</summary>
    private const float longestWait = 5;

    protected override IEnumerator execute()
    {
        if (!versionedTransform.Exists())
        {
            Log.Error($"{nameof(SelectFirstAfterHeirarchyUpdate)} cannot operate without a {nameof(VersionedParentTransform)}.");
            yield break;
        }

        var hasNewRows = false;
        yield return wait(() => hasNewRows = true).WithBlockingInputContext();

        if (hasNewRows)
        {
            select();
        }
        else
        {
            Log.Warning(
                $"{nameof(SelectFirstAfterHeirarchyUpdate)} waited more than {longestWait} seconds for a heirarchy update; assuming something is wrong.");
        }
    }

    private IEnumerator wait(Action done)
    {
        var old = version ?? versionedTransform.Version;

        for (var end = Time.Unscaled + longestWait; Time.Unscaled < end;)
        {
            yield return null;

            if (versionedTransform.Version != old)
            {
                done();
                yield break;
            }
        }
    }

    private void select()
    {
        using var controls = PooledList<Selectable>.Get();
        versionedTransform.Object.GetComponentsInChildren(controls);
        var first = controls.Find(control => control.ActiveAndEnabled && control.IsInteractable() && (predicate is null || predicate(control)));

        if (first.Exists())
        {
            EventSystem.Current.SelectIfAllowed(first);
        }
    }
}

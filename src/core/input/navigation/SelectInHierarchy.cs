/*
 * Scene events call the Event_ methods, which pick a control under the parent and pass it to
 * select; that raises the success or the failure event. OnFrame remembers the selected control
 * while reuseLastSelected is on, and Event_SelectInHierarchy tries it before searching.
 */
using vrk.core.input.modules;
using vrk.core.pooling;
using vrk.core.ui.space;
using vrk.engine.ui;

namespace vrk.core.input.navigation;

/// <summary>Lets events select a control below an object: the one that the player was at last, or the first that can be used.</summary>
public sealed class SelectInHierarchy : Component
{
    /// <summary>Its own object if not set.</summary>
    [Authored]
    private VersionedParentTransform? hierarchyParent;

    [Authored]
    private bool reuseLastSelected;

    [Authored]
    private SceneEvent? onSelectionSucceeded;

    [Authored]
    private SceneEvent? onSelectionFailed;

    private Selectable? candidateLastSeenSelected;

    private SceneObject parent => hierarchyParent.Exists() ? hierarchyParent.Object : Object;

    /// <summary>
    /// The remembered control may have been destroyed or disabled since, so it is checked again
    /// here.
    /// </summary>
    public void Event_SelectInHierarchy() =>
        select(candidateLastSeenSelected.Exists() && canBeUsed(candidateLastSeenSelected) ? candidateLastSeenSelected : find(0));

    /// <param name="index">Among those that can be used.</param>
    public void Event_SelectIndexInHierarchy(int index) => select(find(index));

    public void Event_ResetLastSelected() => candidateLastSeenSelected = null;

    protected override void OnFrame()
    {
        // A selection outside the parent, or none, leaves the memory untouched, so the player can
        // return to it.
        if (reuseLastSelected
            && EventSystem.Current.GetSelected<Selectable>() is var selected
            && selected.Exists()
            && selected.Transform.IsWithin(parent.Transform))
        {
            candidateLastSeenSelected = selected;
        }
    }

    private static bool canBeUsed(Selectable control) => control.ActiveAndEnabled && control.IsInteractable();

    /// <summary>
    /// Indexes count usable controls only: if the first of three is disabled, index 0 gives the
    /// second. An index out of range gives null, which select reports as failure.
    /// </summary>
    private Selectable? find(int index)
    {
        using var controls = PooledList<Selectable>.Get();
        parent.GetComponentsInChildren(controls);
        controls.RemoveAll(static control => !canBeUsed(control));
        return index >= 0 && index < controls.Count ? controls[index] : null;
    }

    private void select(Selectable? control) =>
        (control.Exists() && EventSystem.Current.SelectIfAllowed(control) ? onSelectionSucceeded : onSelectionFailed)?.Invoke();
}

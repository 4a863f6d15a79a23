using vrk.engine.ui;

namespace vantrel.ui;

/// <summary>Stands in for another control as long as the player sees that but can't use it, so that keys have somewhere to go.</summary>
public sealed class NonInteractableSelectablePlaceholder : Selectable
{
    [Authored]
    private Selectable? placeheldSelectable;

    private bool isWanted =>
        placeheldSelectable.Exists() && placeheldSelectable.Object.ActiveInHierarchy && !placeheldSelectable.IsInteractable();

    public override bool IsInteractable() => isWanted;

    protected override void OnCreated() => Interactable = false;

    protected override void OnFrame() => Interactable = isWanted;
}

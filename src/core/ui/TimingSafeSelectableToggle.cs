using vrk.engine.ui;

namespace vrk.core.ui;

/// <summary>Shows and hides a control, or lets it be used or not, but takes it from the player only when an animation allows it.</summary>
public sealed class TimingSafeSelectableToggle : Component
{
    [Authored]
    private Selectable? selectable;

    private bool waitingToDeactivate;
    private bool waitingToNonInteractable;

    /// <summary>Whether the control stays with the player for now. What was asked for last happens afterwards.</summary>
    [Authored]
    public bool DelayDisable { get; set; }

    /// <summary>The control's object, not this one's.</summary>
    public new void SetActive(bool active)
    {
        waitingToDeactivate = !active && DelayDisable;

        if (!waitingToDeactivate && selectable.Exists())
        {
            selectable.Object.SetActive(active);
        }
    }

    public void SetInteractable(bool interactable)
    {
        waitingToNonInteractable = !interactable && DelayDisable;

        if (!waitingToNonInteractable && selectable.Exists())
        {
            selectable.Interactable = interactable;
        }
    }

    /// <summary>Forgets what was to happen later.</summary>
    public void ClearWaits() => waitingToDeactivate = waitingToNonInteractable = false;

    protected override void OnFrame()
    {
        if (DelayDisable)
        {
            return;
        }

        if (waitingToDeactivate)
        {
            SetActive(false);
        }

        if (waitingToNonInteractable)
        {
            SetInteractable(false);
        }
    }
}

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

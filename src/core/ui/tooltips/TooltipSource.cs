using vrk.core.input.navigation;
using vrk.core.ui.space;
using vrk.engine.ui;

namespace vrk.core.ui.tooltips;

/// <summary>
/// Gives its object a tooltip, and brings along what that needs. Tooltips are shown by the areas in the scene "Main". Pointers find them
/// on controls, and on whatever else they meet.
/// </summary>
public abstract class TooltipSource : Component, ITooltipSource
{
    private VersionCounter version;
    private MonoBounds bounds = null!;
    private bool wasUsable;

    public object? Data => getData();

    public MonoBounds Bounds => bounds;

    /// <summary>It also rises when the control on the object comes into the player's reach or out of it: there may be another reason then.</summary>
    public virtual ulong Version
    {
        get
        {
            if (IsUsable != wasUsable)
            {
                wasUsable = IsUsable;
                markDirty();
            }

            return version.Version;
        }
    }

    /// <summary>The control on the object, if there is one.</summary>
    protected Selectable? control { get; private set; }

    /// <summary>Whether the player can use the control. What is none counts as usable.</summary>
    protected bool IsUsable => !control.Exists() || control.IsInteractable();

    protected sealed override void OnCreated()
    {
        control = GetComponent<Selectable>();
        wasUsable = IsUsable;
        bounds = Transform is RectTransform && !Object.TryGetComponent<MonoBounds>(out _)
            ? Object.AddComponent<RectTransformBounds>()
            : this.GetComponentOrThrow<MonoBounds>();
        this.GetComponentForced<TooltipReporter>();
        awake();
    }

    /// <summary>What there is to show now.</summary>
    protected abstract object? getData();

    protected void markDirty() => version.MarkDirty();

    /// <summary>Lets keys and gamepads come to the control also while it can't be used, so that the player reads why.</summary>
    protected void explainToKeys() => this.GetComponentForced<AdvancedSelectableNavigation>().AllowSelectionWhenNoninteractable = true;

    protected virtual void awake()
    {
    }
}

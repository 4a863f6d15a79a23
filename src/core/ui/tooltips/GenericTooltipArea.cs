using vrk.core.input.modules;
using vrk.core.pooling;
using vrk.core.ui.space;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui.tooltips;

/// <summary>
/// Shows the tooltips of one kind, one at a time, beside what the player has come to. Areas for other kinds can stand on the same object;
/// the <see cref="EventSystemTooltipProcessor"/> beside them serves them all.
/// </summary>
/// <typeparam name="T">What sources of this kind have to show.</typeparam>
public abstract class GenericTooltipArea<T> : Component
    where T : class
{
    /// <summary>How long the mouse rests before a tooltip shows, in seconds.</summary>
    [Authored]
    private float cursorDelay = 0.5f;

    /// <summary>The same for fingers, keys and gamepads.</summary>
    [Authored]
    private float touchDelay = 0.5f;

    [Authored]
    private int padding = 10;

    [Authored]
    private TooltipPositioner.HorizontalBehaviour horizontal;

    [Authored]
    private TooltipPositioner.VerticalBehaviour vertical;

    /// <summary>Whether a tooltip begins as large as the area. Its contents may change that.</summary>
    [Authored]
    private bool zeroOutTooltip = true;

    /// <summary>Whether the canvas is there for tooltips only. It is off while there is none.</summary>
    [Authored]
    private bool isUniqueCanvas = true;

    [Authored]
    private bool destroyTooltipAfterUse;

    private Canvas parentCanvas = null!;
    private TooltipActivator activator = null!;
    private TooltipPositioner positioner = null!;
    private ulong cachedActivator;
    private SceneObject? tooltip;
    private bool tooltipActive;
    private ITooltipSource? previousSource;
    private Vector2 cachedSize;

    /// <summary>Whether a tooltip follows its source, which may move while it shows.</summary>
    [Authored]
    public bool RepositionEveryFrame { get; set; }

    /// <summary>The template of the tooltips.</summary>
    protected abstract SceneObject Prefab { get; }

    protected override void OnStarted()
    {
        using var processors = PooledList<ITooltipPressProcessor>.Get();
        Object.GetComponents(processors);
        parentCanvas = Object.GetComponentInParents<Canvas>()!;
        activator = new TooltipActivator(cursorDelay, touchDelay, [.. processors]);
        positioner = new TooltipPositioner(this.GetComponentForced<RectTransformBounds>());
        start();
    }

    protected override void OnFrame()
    {
        if (activator.Version is var version && version != cachedActivator)
        {
            cachedActivator = version;
            change();
        }

        if (isUniqueCanvas)
        {
            parentCanvas.Enabled = tooltipActive;
        }

        if (tooltipActive)
        {
            place();
        }
    }

    protected virtual void start()
    {
    }

    protected abstract bool isDataValid(T data);

    protected abstract void setTooltipData(SceneObject tooltip, T data);

    private void change()
    {
        var source = activator.ActiveTooltip;
        var data = source.Exists() ? source.Data as T : null;
        tooltipActive = data is not null && isDataValid(data);

        if (tooltipActive)
        {
            if (!tooltip.Exists())
            {
                tooltip = zeroOutTooltip ? GameObjectUtil.Instantiate(Prefab, Transform)! : Prefab.Copy(Transform);
            }

            tooltip.SetActive(true);
            setTooltipData(tooltip, data!);
            EventSystem.Current.NoteReading();
            return;
        }

        previousSource = null;

        if (tooltip.Exists())
        {
            tooltip.SetActive(false);

            if (destroyTooltipAfterUse)
            {
                tooltip.Destroy();
                tooltip = null;
            }
        }
    }

    private void place()
    {
        // The contents may have changed a moment ago.
        Engine.Current.Layout.Update();
        var rect = (RectTransform)tooltip!.Transform;
        var source = activator.ActiveTooltip;

        if (RepositionEveryFrame || source != previousSource || rect.Size != cachedSize)
        {
            (previousSource, cachedSize) = (source, rect.Size);
            (positioner.Padding, positioner.Horizontal, positioner.Vertical) = (padding, horizontal, vertical);
            positioner.Position(source, rect);
        }
    }
}

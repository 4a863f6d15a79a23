using vrk.core.input.modules;
using vrk.core.input.presses;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui.tooltips;

/// <summary>Shows a tooltip that stands in the scene while the player points at this object, holds a finger on it, or has come to it by keys.</summary>
public sealed class HackyTooltipSource : Component
{
    private const float DEFAULT_MOUSE_DELAY = 0.25f;

    [Authored]
    private SceneObject tooltipRenderer = null!;

    /// <summary>In seconds; -1 for the usual.</summary>
    [Authored]
    private float mouseDelayOverride = -1;

    private InputManager? input;
    private Selectable? selectable;
    private float pointedFor;

    /// <summary>Whether it shows in any case.</summary>
    [Authored]
    public bool ForceShow { get; set; }

    private bool isPointedAt => input.Exists() && (input.Cursor is not null
        ? input.IsMouseOver(Transform)
        : input.Presses is [{ Up: null } only] && only.Current.Contains(Transform));

    protected override void OnStarted()
    {
        input = Finder.TryFind<InputManager>();
        selectable = GetComponent<Selectable>();
    }

    protected override void OnEnabled() => pointedFor = 0;

    protected override void OnDisabled()
    {
        if (tooltipRenderer.Exists())
        {
            tooltipRenderer.SetActive(false);
        }
    }

    protected override void OnFrame()
    {
        pointedFor = isPointedAt ? pointedFor + Time.UnscaledDelta : 0;
        tooltipRenderer.SetActive(
            ForceShow
            || pointedFor > (mouseDelayOverride >= 0 ? mouseDelayOverride : DEFAULT_MOUSE_DELAY)
            || (selectable.Exists() && selectable.IsSelected && EventSystem.Current.UsesKeys()));
    }
}

/// <summary>A tooltip that stands in the scene beside what it explains. A <see cref="HackyTooltipSource"/> shows it.</summary>
public sealed class HackyStringTooltip : Component
{
    [Authored]
    private Text label = null!;

    [Authored]
    public string Data
    {
        get;
        set
        {
            field = value;

            if (label.Exists())
            {
                label.Value = value;
            }
        }
    } = "";

    protected override void OnCreated() => label.Value = Data;
}

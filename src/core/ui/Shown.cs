using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui;

/// <summary>Shows or hides other objects whenever its own comes into sight.</summary>
public sealed class SetObjectStatusOnEnable : Component
{
    [Authored]
    private SceneObject[] ObjectsToDisable = [];

    [Authored]
    private bool statusToSet;

    protected override void OnEnabled()
    {
        foreach (var other in ObjectsToDisable)
        {
            other.SetActive(statusToSet);
        }
    }
}

/// <summary>Switches objects off while the <see cref="Group"/> above is faded out, so that they cost nothing and take no input.</summary>
public sealed class SetObjectsActiveFromAlpha : Component
{
    [Authored]
    private List<SceneObject> objects = [];

    [Authored]
    private float visibilityThreshold = 0.01f;

    private Group group = null!;
    private bool? isVisible;

    protected override void OnStarted()
    {
        group = Object.GetComponentInParents<Group>()!;
        update();
    }

    protected override void OnFrame() => update();

    private void update()
    {
        if (isVisible == group.Opacity > visibilityThreshold)
        {
            return;
        }

        isVisible = group.Opacity > visibilityThreshold;

        foreach (var other in objects)
        {
            other.SetActive(isVisible.Value);
        }
    }
}

/// <summary>Shows and hides an object whenever a key is let go.</summary>
public sealed class ToggleWithKey : Component
{
    [Authored]
    public Key Key { get; set; } = Key.Escape;

    [Authored]
    public SceneObject Target { get; set; } = null!;

    protected override void OnFrame()
    {
        if (Engine.Current.Input.Keyboard.WentUp(Key))
        {
            Target.SetActive(!Target.ActiveSelf);
        }
    }
}

/// <summary>Raises one of two events by the state of a toggle.</summary>
public class ToggleBoolEvents : Component
{
    [Authored("toggle")]
    private Toggle _toggle = null!;

    [Authored("onInputTrue")]
    public SceneEvent Output_OnInputTrue { get; } = new();

    [Authored("onInputFalse")]
    public SceneEvent Output_OnInputFalse { get; } = new();

    public void Toggle_BoolValue() => (_toggle.IsOn ? Output_OnInputTrue : Output_OnInputFalse).Invoke();
}

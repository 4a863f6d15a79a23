using vrk.engine.animation;
using vrk.engine.ui;

namespace vrk.core.animation;

/// <summary>Keeps a bool of the animator on its object in line with the toggle there.</summary>
public sealed class ToggleAnimator : Component
{
    [Authored]
    private string stateName = "isOn";

    private Toggle toggle = null!;
    private bool shown;

    public void UpdateToggle(bool isOn)
    {
        shown = isOn;
        this.GetComponentOrThrow<Animator>().SetBool(stateName, isOn);
    }

    protected override void OnCreated() => toggle = this.GetComponentOrThrow<Toggle>();

    protected override void OnEnabled() => UpdateToggle(toggle.IsOn);

    /// <summary>The game can set the toggle without telling anybody.</summary>
    protected override void OnFrame()
    {
        if (toggle.IsOn != shown)
        {
            UpdateToggle(toggle.IsOn);
        }
    }
}

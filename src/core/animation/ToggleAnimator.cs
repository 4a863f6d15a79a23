using vrk.engine.animation;
using vrk.engine.ui;

namespace vrk.core.animation;

/// <summary>Keeps a bool of the animator on its object in line with the toggle there.</summary>
public sealed class ToggleAnimator : Component
{
    [Authored]
    private string stateName = "isOn";

    private Toggle toggle = null!;

    public void UpdateToggle(bool isOn) => this.GetComponentOrThrow<Animator>().SetBool(stateName, isOn);

    protected override void OnCreated()
    {
        toggle = this.GetComponentOrThrow<Toggle>();
        toggle.OnChanged.AddListener(UpdateToggle);
    }

    protected override void OnEnabled() => UpdateToggle(toggle.IsOn);
}

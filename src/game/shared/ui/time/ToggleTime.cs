using vrk.engine.ui;

namespace vantrel.ui.time;

/// <summary>Has the game run faster or slower while the toggle beside it is on. As soon as both go, it runs as always, and the toggle is off again.</summary>
public sealed class ToggleTime : Component
{
    [Authored]
    private bool isOn;

    [Authored]
    private float onTime = 1;

    [Authored]
    private float offTime = 1;

    public void Toggle(bool value)
    {
        isOn = value;

        if (ActiveAndEnabled)
        {
            apply();
        }
    }

    protected override void OnEnabled() => apply();

    protected override void OnDisabled()
    {
        Engine.Current.Clock.Scale = 1;
        this.GetComponentOrThrow<Toggle>().IsOn = false;
    }

    private void apply() => Engine.Current.Clock.Scale = isOn ? onTime : offTime;
}

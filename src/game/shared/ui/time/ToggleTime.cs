namespace vantrel.ui.time;

/// <summary>Has the game run faster or slower while a toggle is on. As soon as this goes, it runs as always.</summary>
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

    protected override void OnDisabled() => Engine.Current.Clock.Scale = 1;

    private void apply() => Engine.Current.Clock.Scale = isOn ? onTime : offTime;
}

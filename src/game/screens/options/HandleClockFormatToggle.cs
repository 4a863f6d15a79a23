using vantrel.preferences;
using vrk.engine.ui;

namespace vantrel.options;

/// <summary>
/// Lets the toggle on the same object choose between 15:30 and 3:30 PM. The choice shows at once; the screen around it saves
/// it or takes it back.
/// </summary>
public sealed class HandleClockFormatToggle : Component
{
    /// <summary>For the toggle's event.</summary>
    public void EventOnToggle(bool on) => Prefs.Instance.ShouldUse24HourClock.SetWithoutSave(on);

    protected override void OnEnabled() => Object.GetComponentOrThrow<Toggle>().IsOn = Prefs.Instance.ShouldUse24HourClock;
}

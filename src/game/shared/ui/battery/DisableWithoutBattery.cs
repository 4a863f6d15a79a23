using vrk.core.device;

namespace vantrel.ui.battery;

/// <summary>Hides objects for good on a device that has no battery.</summary>
public sealed class DisableWithoutBattery : Component
{
    [Authored]
    private SceneObject[] batteryObjects = [];

    /// <summary>In seconds.</summary>
    [Authored]
    private float refreshIncrement = 2;

    private double nextUpdate;

    protected override void OnFrame()
    {
        if (Time.Now < nextUpdate)
        {
            return;
        }

        nextUpdate = Time.Now + refreshIncrement;

        if (BatteryLevel.GetPercent() <= 0)
        {
            Array.ForEach(batteryObjects, static one => one.SetActive(false));
        }
    }
}

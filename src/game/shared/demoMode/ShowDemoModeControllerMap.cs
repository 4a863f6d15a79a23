using System.Collections;
using vantrel.platform;
using vantrel.prompts;

namespace vantrel.demoMode;

/// <summary>Shows a visitor what the buttons of a gamepad do, and waits until they have read it.</summary>
public sealed class ShowDemoModeControllerMap : Command
{
    protected override IEnumerator execute()
    {
        if (!VantrelPlatformUtil.CurrentPlatformIsMobile)
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Scene, new PrefabDialogPrompt("ControllerMapDialog"));
        }
    }
}

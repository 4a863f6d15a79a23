using vantrel.navigation;
using vantrel.preferences;

namespace vantrel.demoMode;

/// <summary>Opens the game to visitors. Shows only where that can be done, and outside of matches.</summary>
public sealed class ActivateDemoModeButton : Component
{
    public void ActivateDemoModeAndReturnToLanding()
    {
        if (DemoMode.Activated)
        {
            Log.Error("Demo mode already activated.");
            return;
        }

        CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(static () =>
        {
            DemoMode.Activated = true;
            CommandUtil.Execute(new SceneTransition(VtrScenes.DemoLanding));
        }));
    }

    protected override void OnStarted() =>
        this.SetActive(Prefs.Instance.DemoModeAvailable && !DemoMode.Activated && VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat);
}

using vrk.core.video;
using vrk.engine.host;

namespace vantrel.layout;

/// <summary>Accepts the size that the player gives the window with their own hands: the game opens with it from then on.</summary>
public sealed class WatchForScreenSettingsChange : Component
{
    private ScreenResolution lastAcceptedResolution;

    protected override void OnStarted() => lastAcceptedResolution = ScreenResolution.Current;

    protected override void OnFrame()
    {
        if (ScreenResolution.Current is var current && current != lastAcceptedResolution && !CommandRegistry.IsRunning<SetResolutionCommand>())
        {
            lastAcceptedResolution = current;

            if (Engine.Current.Host.Window.Mode == WindowMode.Windowed)
            {
                new ScreenPrefsDefinition().Set(new ScreenSettings(current, IsWindowed: true));
            }
        }
    }
}

using System.Collections;
using vrk.core.switchboard;
using vrk.core.ui;

namespace vantrel.navigation;

/// <summary>Leads players home from a screen that the server closes while they are there. A service of the scene.</summary>
public sealed class LeaveClosedScreen : VersionedView<FeatureSwitchboard>
{
    private Command? leaving;

    protected override void OnStarted()
    {
        base.OnStarted();
        Model = Finder.FindOrThrow<FeatureSwitchboard>();
    }

    protected override void dirtyUpdate()
    {
        if (leaving is null or { Completed: true })
        {
            leaving = leave().AsCommand();
            CommandUtil.Execute(leaving);
        }
    }

    private static IEnumerator leave()
    {
        yield return new WaitForOtherTransition();
        var screen = VtrScenesUtil.GetCurrentVtrScene();

        // Whoever would be led there anew comes home, too.
        if (ScreenFeature.IsClosedAsItIs(screen))
        {
            yield return new SceneTransition(screen);
        }
    }
}

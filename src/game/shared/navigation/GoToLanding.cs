using System.Collections;
using vantrel.analytics;
using vantrel.landing;
using vantrel.looks.choices;

namespace vantrel.navigation;

/// <summary>Leads the player to the home screen.</summary>
/// <param name="state">The way to play that it shows then; null for the player's own choice.</param>
/// <param name="fromScene">Where they come from, for reports; null for the present screen.</param>
public sealed class GoToLanding(BuyInData.Mode? state = null, string? fromScene = null) : Command
{
    protected override IEnumerator execute()
    {
        AnalyticsManager.LogSceneChangeMessage(nameof(VtrScenes.Landing), fromScene);

        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing)
        {
            setMode();
            yield break;
        }

        var portrait = new PresentPendingAvatarChoice();
        yield return portrait;

        if (portrait.Interrupted)
        {
            yield break;
        }

        var totem = new PresentPendingTotemChoice();
        yield return totem;

        if (totem.Interrupted)
        {
            yield break;
        }

        yield return new SceneTransition(VtrScenes.Landing);
        setMode();
    }

    private void setMode()
    {
        if (state is { } mode && Finder.TryFind(out BuyInProvider? choice))
        {
            choice.SetMode(mode);
        }
    }
}

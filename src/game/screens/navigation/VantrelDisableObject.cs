using vantrel.campaigns;
using vrk.core.matchmaking;

namespace vantrel.navigation;

/// <summary>Hides an object while the player waits for a match or is still being introduced to the game.</summary>
public sealed class VantrelDisableObject : Component
{
    [Authored]
    private SceneObject target = null!;

    [Authored]
    private bool disableWhileInQueue = true;

    [Authored]
    private bool disableWhileInTutorial = true;

    private MatchmakingProvider matchmaking = null!;
    private AdvancedCampaignProvider campaign = null!;

    protected override void OnStarted()
    {
        matchmaking = MatchmakingProvider.Find();
        campaign = Finder.FindOrThrow<AdvancedCampaignProvider>();
    }

    protected override void OnFrame() =>
        target.SetActive(!(disableWhileInTutorial && campaign.InTutorial)
            && !(disableWhileInQueue && matchmaking is { Initialized: true, Current.IsRequesting: true }));
}

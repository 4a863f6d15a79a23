using vantrel.navigation;
using vantrel.preferences;
using vrk.core.settings.cloudPrefs;

namespace vantrel.campaigns;

/// <summary>Whether the player has yet to see that they are through with a campaign.</summary>
public sealed class AdvancedCampaignAnimateCompletionData(CampaignID campaignID) : DataComponent
{
    private readonly ListCloudData<CampaignID> seen = Finder.FindOrThrow<VtrCloudPrefsProvider>().SeenCampaignCompletions;

    public CampaignID CampaignID => campaignID;

    /// <summary>The screen to which the player is to be led because of it.</summary>
    public VtrScenes SceneForceTransition { get; set; } = VtrScenes.NONE;

    public bool AnimateCompletion =>
        TryGetOne<AdvancedCampaignProgressData>()?.Status == CampaignProgressStatus.Completed && !seen.Contains(campaignID);

    public void CompletionAnimated()
    {
        if (!seen.Contains(campaignID))
        {
            seen.Add(campaignID);
        }
    }

    public override DataComponent Clone() => new AdvancedCampaignAnimateCompletionData(campaignID) { SceneForceTransition = SceneForceTransition };

    public override string ToString() => $"AdvancedCampaignAnimateCompletionData - Animate Completion: {AnimateCompletion}";
}

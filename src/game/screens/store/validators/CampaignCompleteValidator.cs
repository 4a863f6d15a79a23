using vantrel.campaigns;
using vrk.core.ui;

namespace vantrel.store.validators;

/// <summary>Lets a control be used by players who have finished the campaign that introduces them to the game.</summary>
public sealed class CampaignCompleteValidator : Component, ISelectableValidator
{
    private AdvancedCampaignProvider? campaignProvider;

    public bool Validate => campaignProvider.Exists() && campaignProvider.IntroCampaignComplete;

    public bool enabled => Enabled;

    protected override void OnStarted() => campaignProvider = Finder.TryFind<AdvancedCampaignProvider>();
}

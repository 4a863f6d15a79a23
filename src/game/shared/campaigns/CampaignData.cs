using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.campaigns;

/// <summary>What is known about a campaign.</summary>
public sealed class CampaignData(ReadOnlyAttributes attributes) : DataComponent
{
    public CampaignID? CampaignID => attributes.GetAttribute(VantrelAttributes.MicroCampaignParent).Value;

    public string CampaignRewardDisplay => attributes.GetAttribute(VantrelAttributes.MicroCampaignRewardDisplay).Value ?? "";

    /// <summary>The campaign that has to be completed before.</summary>
    public CampaignID? PrerequisiteCampaignID => attributes.GetAttribute(VantrelAttributes.PlayableWhenCampaignCompleted).Value;

    public string SolitaireGameType => attributes.GetAttribute(VantrelAttributes.SolitaireGameType).Value ?? "";

    public bool FiveCampaignLanesCompleteRequired =>
        attributes.GetAttribute(VantrelAttributes.PlayableWhenFiveLanesCompleted).Value == true;

    public int SetNumber => attributes.GetAttribute(VantrelAttributes.SetNumber).Value ?? -1;

    public bool IsPremium => attributes.GetAttribute(VantrelAttributes.IsPremium).Value == true;

    /// <summary>The products that unlock the campaign; null if it isn't sold. The list is the caller's own.</summary>
    public List<ArchetypeID>? LinkedProductIDs =>
        attributes.GetAttribute(VantrelAttributes.LinkedProducts).Value is { } products ? [.. products] : null;

    public bool IsPuzzleCampaign => SolitaireGameType == "Puzzle";
}

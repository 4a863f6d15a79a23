using vrk.core.ids;

namespace vantrel.campaigns;

/// <summary>Names a campaign or anything inside one: a chapter, a node, a puzzle.</summary>
public sealed class CampaignID : TypedID
{
    public CampaignID(string id)
        : base(id)
    {
    }

    public CampaignID(Guid id)
        : base(id)
    {
    }

    public static CampaignID CreateID(string id) => new(id);
}

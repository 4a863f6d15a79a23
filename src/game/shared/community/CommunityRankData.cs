using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.community;

/// <summary>A player's rank in the community, and how far the next one is.</summary>
public sealed class CommunityRankData(CommunityRank rank, float progress) : DataComponent
{
    /// <summary>Of somebody in a match. Who has none there is unranked.</summary>
    public CommunityRankData(ReadOnlyAttributes attributes)
        : this(Enum.TryParse(attributes.GetAttribute(VantrelAttributes.CommunityRank).Value, out CommunityRank rank) ? rank : CommunityRank.Unranked, 0)
    {
    }

    public CommunityRank Rank => rank;

    public float Progress => progress;

    public override DataComponent Clone() => new CommunityRankData(rank, progress);
}

using vantrel.server.cards;
using vantrel.server.conversations.campaigns;
using vantrel.server.wire;

namespace vantrel.server.campaigns;

/// <summary>Matches against the computer that follow each other. Players come to the next one by winning.</summary>
/// <param name="IntroducesPlayers">Whether new players begin with it. Clients know that campaign by its identifier.</param>
internal sealed record Campaign(string Name, bool IntroducesPlayers, IReadOnlyList<OwnMatch> Matches)
{
    private static readonly Guid introduction = new("b603255c-c42a-4995-abd9-0d6f75abc1ec");

    public Guid ID => IntroducesPlayers ? introduction : StableID.Of($"campaign {Name}");

    public string NameKey => $"campaign.{ID:n}.name";

    /// <summary>What clients know all campaigns from.</summary>
    public Archetype Archetype
    {
        get
        {
            var id = StableID.Of($"archetype of campaign {Name}");
            return new Archetype(id,
            [
                new(CardAttributes.ArchetypeID, id),
                new(CardAttributes.Name, new LocalizableText(NameKey)),
                new(CampaignAttributes.Campaign, ID),
            ]);
        }
    }

    public IEnumerable<MicroCampaignDisplayNodeData> Nodes => Matches.Select((match, i) => new MicroCampaignDisplayNodeData(
        NodeOf(match),
        [
            new(CampaignAttributes.Campaign, ID),
            new(CampaignAttributes.Place, i),
            new(CampaignAttributes.Match, match.ID),
        ]));

    public static Guid NodeOf(OwnMatch match) => StableID.Of($"node {match.Name}");
}

internal sealed record Campaigns(IReadOnlyList<Campaign> All);

/// <summary>The numbers of the attributes that campaigns and their matches have.</summary>
internal static class CampaignAttributes
{
    /// <summary>The campaign that something is, or belongs to.</summary>
    public const int Campaign = 403004;

    /// <summary>Among the matches of a chapter.</summary>
    public const int Place = 403002;

    public const int Match = 10210;
}

using vrk.core.matchmaking;

namespace vantrel.campaigns.nights.messages;

/// <summary>Asks for the match of a night.</summary>
[VrkJsonMessage]
public sealed class ChapterBattlePlayGame : IZarnRequest
{
    [JsonName("campaignID")]
    public CampaignID? CampaignID { get; set; }

    [JsonName("gameToPlay")]
    public CampaignID? NodeID { get; set; }
}

/// <summary>The player wants to play the night that they were asked about.</summary>
[VrkJsonMessage]
public sealed class StartChapterBattleMode;

/// <summary>The server is ready for it.</summary>
public sealed class ConfirmChapterBattleModeStart : NetworkMessageEvent;

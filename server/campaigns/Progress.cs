using vantrel.server.accounts;
using vantrel.server.conversations.campaigns;

namespace vantrel.server.campaigns;

/// <summary>How far players are in their campaigns.</summary>
internal static class Progress
{
    private const string newcomer = "isNewcomer";

    /// <summary>The account begins with the campaign that introduces players, on a server that has them do that. All others have it behind them.</summary>
    public static void BeginAtTheBeginning(Account account) => account.SetNote(newcomer, true);

    public static MicroCampaignProgress Of(Account account, LocalServer server)
    {
        var isIntroduced = !server.Settings.IntroducesPlayers || !account.Note<bool>(newcomer);
        return new MicroCampaignProgress(
        [
            .. server.Content.Get<Campaigns>().All.SelectMany(campaign => campaign.Matches.Select((match, i) => new MicroCampaignNodeData(
                Campaign.NodeOf(match), campaign.IntroducesPlayers && isIntroduced ? "Complete" : i == 0 ? "Available" : "Unavailable"))),
        ]);
    }
}

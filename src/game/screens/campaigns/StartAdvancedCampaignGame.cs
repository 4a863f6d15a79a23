using vantrel.campaigns.messages;
using vantrel.cards;
using vantrel.context;
using vantrel.decks.select;
using vantrel.match.start;
using vrk.core.matchmaking;

namespace vantrel.campaigns;

/// <summary>Asks for a match of a campaign.</summary>
/// <param name="selectDeckCommand">With which the player has chosen a deck; null where one is lent.</param>
public sealed class StartAdvancedCampaignGame(CampaignID campaignID, CampaignID nodeID, SelectDeck? selectDeckCommand) : MatchRequest
{
    protected override IRequest GetRequest() =>
        new MicroCampaignPlayGame { CampaignID = campaignID, NodeID = nodeID, DeckID = selectDeckCommand?.SelectedID };

    protected override void extendMatchContext(DataComposition context) => context.Add(new GameMode { Mode = GameModes.Campaign });
}

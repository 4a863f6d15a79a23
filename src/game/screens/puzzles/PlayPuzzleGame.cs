/*
 * Starts the match for one puzzle node. PlayPuzzleGame supplies the steps of a PlayGameCommand,
 * with a fixed wait as its pre-match step, and StartPuzzleGame makes the request from the two IDs.
 */
using System.Collections;
using vantrel.campaigns;
using vantrel.campaigns.messages;
using vantrel.cards;
using vantrel.context;
using vantrel.decks.select;
using vantrel.match.start;
using vrk.core.matchmaking;

namespace vantrel.puzzles;

/// <summary>A puzzle, which has to be won in one turn.</summary>
/// <param name="campaign">Its collection.</param>
/// <param name="puzzle">The puzzle.</param>
public sealed class PlayPuzzleGame(CampaignID campaign, CampaignID puzzle) : PlayGameCommand
{
    protected override GameModes GameMode => GameModes.Puzzle;

    protected override bool CancelAllowed => false;

    protected override IEnumerator getPreMatchRequestCommand(bool isRetry) => new Wait(DEFAULTPVEDELAY);

    /// <summary>
    /// The deck selection is ignored: campaign and puzzle alone determine the request.
    /// </summary>
    protected override IFailable getMatchRequest(SelectDeck? selection) => new StartPuzzleGame(campaign, puzzle);
}

/// <summary>Asks for a puzzle.</summary>
public sealed class StartPuzzleGame(CampaignID campaignID, CampaignID nodeID) : MatchRequest
{
    protected override IRequest GetRequest() => new MicroCampaignPlayGame { CampaignID = campaignID, NodeID = nodeID };

    /// <summary>
    /// The match context says Campaign while the command's own GameMode is Puzzle, so the two can't
    /// stand in for each other.
    /// </summary>
    protected override void extendMatchContext(DataComposition context) => context.Add(new GameMode { Mode = GameModes.Campaign });
}

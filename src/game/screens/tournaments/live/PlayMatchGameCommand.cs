using vantrel.decks.select;
using vantrel.match.start;
using vrk.core.match;

namespace vantrel.tournaments.live;

/// <summary>Leads into a match that was set between two players and belongs to no tournament.</summary>
public sealed class PlayMatchGameCommand(GameID gameID, bool forcedStart) : PlayScheduledGame(gameID, forcedStart)
{
    protected override MatchRequest getReadyRequest(SelectDeck? selection) => new SignalReadyForMatchGameStart(GameID);
}

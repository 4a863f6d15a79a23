using vantrel.decks.select;
using vantrel.match.start;
using vantrel.navigation;
using vrk.core.match;

namespace vantrel.tournaments.live;

/// <summary>Leads into a match that was set between two players and belongs to no tournament.</summary>
public sealed class PlayMatchGameCommand(GameID gameID, bool forcedStart) : PlayScheduledGame(gameID, forcedStart)
{
    /// <summary>They may have been choosing or building a deck, and nobody would lead them on from there.</summary>
    protected override VtrScenes CancelScene => VtrScenes.Landing;

    protected override MatchRequest getReadyRequest(SelectDeck? selection) => new SignalReadyForMatchGameStart(GameID);
}

using vantrel.leagues.messages;

namespace vantrel.leagues;

/// <summary>Shows the player the rank that they have gained.</summary>
public sealed class PresentLeagueRankUpToPlayer(LeagueRank rankUpMessage)
    : PresentInLeagueScene(LeagueRankUpContext.ContextName, rankUpMessage, new LeagueRankUpContext(rankUpMessage));

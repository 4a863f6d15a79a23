using vantrel.leagues.messages;

namespace vantrel.leagues;

/// <summary>Shows the player the rank that he has gained.</summary>
public sealed class PresentLeagueRankUpToPlayer(LeagueRank rankUpMessage)
    : PresentInLeagueScene(LeagueRankUpContext.ContextName, rankUpMessage, new LeagueRankUpContext(rankUpMessage));

using vantrel.leagues.messages;

namespace vantrel.leagues;

/// <summary>Shows the player where they begin a new season.</summary>
public sealed class PresentGroupedLeagueResetsToPlayer(GroupedLeagueSeasonReset message)
    : PresentInLeagueScene(GroupedLeagueResetRankContext.ContextName, message, new GroupedLeagueResetRankContext(message));

using vantrel.leagues.messages;

namespace vantrel.leagues;

/// <summary>Hands the beginning of a season to the screen that shows it.</summary>
public sealed class GroupedLeagueResetRankContext(GroupedLeagueSeasonReset message) : DataComponent
{
    public const string ContextName = "GoToGroupedLeagueReset";

    public GroupedLeagueSeasonReset ResetMessage => message;
}

using vantrel.leagues.messages;

namespace vantrel.leagues;

/// <summary>Hands the rank that the player has gained to the screen that shows it.</summary>
public sealed class LeagueRankUpContext(LeagueRank message) : DataComponent
{
    public const string ContextName = "GoToLeague";

    public LeagueRank RankUpMessage => message;
}

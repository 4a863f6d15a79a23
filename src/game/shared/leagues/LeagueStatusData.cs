namespace vantrel.leagues;

/// <summary>A standing for views.</summary>
public sealed class LeagueStatusData(LeagueTier tier, LeagueInfo status, VantrelLeagues league) : DataComponent
{
    public LeagueTier Tier { get; set; } = tier;

    public LeagueInfo Status => status;

    public VantrelLeagues League => league;

    public override DataComponent Clone() => new LeagueStatusData(Tier, status, league);
}

namespace vantrel.leagues;

/// <summary>Has the tooltip on its object be about the ladder that the object shows.</summary>
public sealed class SetRewardTooltipLeagueFromStatusData : Subscriber<LeagueStatusData>
{
    protected override void modelChanged() => this.GetComponentOrThrow<SeasonRewardTooltipSource>().LeagueType = Model!.League;
}

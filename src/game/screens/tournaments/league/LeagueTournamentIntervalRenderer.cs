/*
 * Writes the current interval's number and the number of intervals whenever the model changes, or
 * clears the text when no interval is current.
 */
using System.Globalization;
using vantrel.tournaments.data;
using vrk.engine.drawing;

namespace vantrel.tournaments.league;

/// <summary>Says which part of a league is played, from 1.</summary>
public sealed class LeagueTournamentIntervalRenderer : Subscriber<TournamentLeagueData>
{
    private const string LEAGUE_INTERVAL_LOC_STRING = "event.league.interval.label";

    /// <summary>
    /// IntervalNumber 0 is shown as 1.
    /// </summary>
    protected override void modelChanged() => this.GetComponentOrThrow<Text>().Value = Model!.CurrentInterval() is { } current
        ? L.LT(LEAGUE_INTERVAL_LOC_STRING, (current.IntervalNumber + 1).ToString(CultureInfo.CurrentCulture), Model.Intervals.Count)
        : "";
}

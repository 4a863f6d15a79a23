using System.Globalization;
using vrk.core.archetypes;

namespace vantrel.tournaments.data;

/// <summary>A stretch of a league's time, in which the player gets packs and has some matches.</summary>
/// <param name="IntervalNumber">From 0.</param>
/// <param name="Products">What they get when it begins.</param>
public sealed record VantrelLeagueIntervalData(
    int IntervalNumber, ZarnTime StartTime, ZarnTime EndTime, int NumGames, int NumTiebreakerGames, IReadOnlyList<ArchetypeID> Products)
{
    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"{IntervalNumber}: {StartTime.AsLocalTime:yyyy.MM.dd HH:mm:ss} - {EndTime.AsLocalTime:yyyy.MM.dd HH:mm:ss} "
        + $"Games: {NumGames} Tiebreakers: {NumTiebreakerGames}");
}

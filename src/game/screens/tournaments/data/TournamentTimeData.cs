/*
 * Works out the times of entry, rounds and prizes once, in the constructor, from the tournament's
 * definition. The sorted RoundTimes come first, because the first start, the last end, the entry
 * warning and the prize time are all derived from them. The methods for the next time walk the
 * same list with a moment that the caller gives; only LeaderboardWaitTime asks the clock itself.
 * What they return when nothing is left differs, so callers have to know which value means none.
 */
using System.Collections.Immutable;
using vantrel.tournaments.records;

namespace vantrel.tournaments.data;

/// <summary>When things happen in a tournament.</summary>
public sealed class TournamentTimeData : DataComponent
{
    /// <summary>
    /// Counts only where the definition has no warning time of its own.
    /// </summary>
    private const int ENTRY_WARNING_AMOUNT_HOURS = 2;

    private static readonly TimeSpan warning = TimeSpan.FromHours(ENTRY_WARNING_AMOUNT_HOURS);

    /// <param name="tournament">The tournament.</param>
    /// <param name="specificRound">The number of the only round that is looked at; -1 for all.</param>
    public TournamentTimeData(TournamentV2Definition tournament, int specificRound)
    {
        // Parts missing from the definition leave the default ZarnTime here, not null.
        PreviewTime = tournament.TimingData?.BecomeVisibleTime ?? default;
        DisappearTime = tournament.TimingData?.DisappearTime ?? default;
        EntryOpenTime = tournament.EntryData?.EntryStartTime ?? default;
        EntryClosingTime = tournament.EntryData?.EntryEndTime ?? default;
        // Sorted by number because the code below takes the first and last elements as the first
        // and last rounds. The filter compares RoundNumber, not the place in the definition; a
        // number that no round has leaves the list empty.
        RoundTimes =
        [
            .. tournament.RoundData
                .Where(round => specificRound == -1 || round.RoundNumber == specificRound)
                .OrderBy(static round => round.RoundNumber)
                .Select(timesOf),
        ];
        // Without rounds the entry times stand in for the start and the end.
        FirstRoundStartTime = RoundTimes.Length > 0 ? RoundTimes[0].StartTime : EntryOpenTime;
        LastRoundEndTime = RoundTimes.Length > 0 ? RoundTimes[^1].EndTime : EntryClosingTime;

        // The round in which entry closes, with its start left out and its end counted in. If
        // rounds last from 10 to 14 and from 14 to 18 and entry closes at 14, the first is found,
        // not the second.
        var closingRound = RoundTimes.FirstOrDefault(round => round.StartTime < EntryClosingTime && EntryClosingTime <= round.EndTime);
        // The definition's own time wins. Otherwise it is two hours before the end of the closing
        // round, so 12 for a round that ends at 14, or before the last end if entry closes within
        // no round.
        EntryWarningTime = tournament.EntryData?.EntryWarningTime ?? ((closingRound?.EndTime ?? LastRoundEndTime) - warning);
        PrizeClaimTime = LastRoundEndTime + (tournament.LeaderboardData?.PrizeBufferTime ?? TimeSpan.Zero);
    }

    public ZarnTime PreviewTime { get; }

    public ZarnTime EntryOpenTime { get; }

    public ZarnTime EntryClosingTime { get; }

    /// <summary>After it there is little time left for a run.</summary>
    public ZarnTime EntryWarningTime { get; }

    public ZarnTime FirstRoundStartTime { get; }

    public ZarnTime LastRoundEndTime { get; }

    /// <summary>From then on players can have what their ranks bring.</summary>
    public ZarnTime PrizeClaimTime { get; }

    public ZarnTime DisappearTime { get; }

    /// <summary>In the order of their numbers.</summary>
    public ImmutableArray<TournamentRoundTimes> RoundTimes { get; }

    /// <summary>Below zero once the time has come.</summary>
    public TimeSpan LeaderboardWaitTime => PrizeClaimTime - VantrelTournamentTimeUtil.Now;

    /// <summary>"Never" if there is none.</summary>
    public ZarnTime NextRoundStartTime(ZarnTime now)
    {
        foreach (var round in RoundTimes)
        {
            // A round that begins exactly now no longer counts as next.
            if (round.StartTime > now)
            {
                return round.StartTime;
            }
        }

        return ZarnTime.MaxValue;
    }

    /// <inheritdoc cref="NextRoundStartTime"/>
    public ZarnTime NextRoundLastGameStartTime(ZarnTime now, out bool isAdminTriggered) =>
        findNext(static round => round.LastGameStartTime, now, out isAdminTriggered);

    /// <inheritdoc cref="NextRoundStartTime"/>
    public ZarnTime NextRoundEndTime(ZarnTime now, out bool isAdminTriggered) =>
        findNext(static round => round.EndTime, now, out isAdminTriggered);

    /// <summary>The beginning of time if there is none.</summary>
    public ZarnTime NextSubRoundStartTime(ZarnTime now, out bool isAdminTriggered)
    {
        // Goes through all parts of one round before it looks at the next round.
        foreach (var round in RoundTimes)
        {
            for (var i = 0; i < round.SubRoundStartTimes.Count; i++)
            {
                if (round.SubRoundStartTimes[i] > now)
                {
                    isAdminTriggered = round.IsAdminTriggeredRound;
                    return round.SubRoundStartTimes[i];
                }
            }
        }

        isAdminTriggered = false;
        return ZarnTime.MinValue;
    }

    private static TournamentRoundTimes timesOf(TournamentV2RoundData round) => new(round.RoundNumber, round.RoundID)
    {
        StartTime = round.Start,
        EndTime = round.End,
        LastGameStartTime = round.Rules.RoundLastGameStartTime,
        SubRoundStartTimes = round is { IsSynchronous: true, SynchronousData: { } live } ? [.. startsOf(round.Start, live)] : [],
        IsAdminTriggeredRound = round.StartStrategy == TournamentV2StartStrategies.AdminTrigger,
    };

    /// <summary>
    /// Shared by the methods for last game starts and round ends. Without rounds it gives
    /// LastRoundEndTime, which is then the closing time of entry; "never" comes only when there are
    /// rounds and none has such a time after now.
    /// </summary>
    private ZarnTime findNext(Func<TournamentRoundTimes, ZarnTime> timeOf, ZarnTime now, out bool isAdminTriggered)
    {
        foreach (var round in RoundTimes)
        {
            if (timeOf(round) > now)
            {
                isAdminTriggered = round.IsAdminTriggeredRound;
                return timeOf(round);
            }
        }

        isAdminTriggered = false;
        return RoundTimes.Length == 0 ? LastRoundEndTime : ZarnTime.MaxValue;
    }

    /// <summary>The latest times, as if each part took as long as it can.</summary>
    private static IEnumerable<ZarnTime> startsOf(ZarnTime start, TournamentV2SynchronousData live)
    {
        // In single elimination each part halves the field, so 16 players need Log2(16) = 4 parts.
        // A size of 0 or less gives none, and the check also keeps int.Log2 from throwing on a
        // negative number. Other pairings say themselves how many parts they have.
        var count = live.PairingStrategy == TournamentV2SynchronousPairingStrategies.SingleElimination
            ? live.MaxSize > 0 ? int.Log2(live.MaxSize) : 0
            : live.SubRounds;
        var delays = live.DelayBetweenSubRounds;

        for (var i = 0; i < count; i++)
        {
            yield return start;
            // A single delay holds after each part; otherwise part i has its own, and a missing
            // one counts as 0. With a start at 12:00, a length of 3,000,000 ms and the one delay
            // 600,000 ms, the parts begin at 12:00, 13:00 and 14:00.
            start += TimeSpan.FromMilliseconds(live.MaxSubRoundLength + (delays.Length == 1 ? delays[0] : delays.ElementAtOrDefault(i)));
        }
    }
}

using vantrel.tournaments.data;
using vantrel.tournaments.records;
using vantrel.ui.lists;

namespace vantrel.tournaments.run;

/// <summary>
/// The way of a run, from no win to the last one. Below it lies what each win brings, as wide as the wins that bring it. Before the player has
/// entered, all of it lies ahead.
/// </summary>
public sealed class TournamentWay : Subscriber<TournamentProgressData>
{
    /// <summary>More than these have no room.</summary>
    private const int mostStations = 12;

    private readonly ShownCopies made = [];

    [Authored]
    private WayStation station = null!;

    [Authored]
    private Transform stations = null!;

    [Authored]
    private WayPrize prize = null!;

    [Authored]
    private Transform prizes = null!;

    protected override void modelChanged()
    {
        made.Clear();
        var (rules, wins) = (Model!.GetOne<TournamentRoundData>(), Model.RoundWins);
        var hasJustWon = wins > 0 && Model.TryGetOne<TournamentGameHistoryData>()?.HasJustWon == true;
        var last = rules.MaxWins > 0 ? rules.MaxWins
            : Math.Max(Model.TryGetOne<TournamentLeagueData>()?.Intervals.Sum(static interval => interval.NumGames) ?? 0, Math.Max(rules.MaxGames, wins));
        (AsyncTournamentPrize? Prize, int Start, int End)[] ranges = [.. rangesOf(last)];

        // Of a long way only where something changes.
        int[] numbers = last <= mostStations
            ? [.. Enumerable.Range(0, last + 1)]
            : [.. ranges.Select(static range => range.Start).Append(Math.Max(0, wins)).Append(last).Distinct().Order()];

        foreach (var (i, number) in numbers.Index())
        {
            var next = made.Add(station, stations);
            next.Show(number, wins, last, hasJustWon && (number == wins || numbers.ElementAtOrDefault(i + 1) == wins));
        }

        var before = null as WayPrize;

        foreach (var (range, start, end) in ranges)
        {
            var next = made.Add(prize, prizes);
            next.Show(range, numbers.Count(number => start <= number && number <= end), ((RectTransform)prizes).Size.X / numbers.Length, wins);

            if (hasJustWon && range is not null && start == wins)
            {
                next.Reach(before);
            }

            before = next;
        }
    }

    /// <summary>Wins that bring nothing have an empty place.</summary>
    private IEnumerable<(AsyncTournamentPrize? Prize, int Start, int End)> rangesOf(int last)
    {
        var table = Model!.GetOne<TournamentPrizeTableData>().RoundPrizeTables.Values.FirstOrDefault().Prizes ?? [];

        for (var i = 0; i <= last;)
        {
            var range = table.FirstOrDefault(one => one.Covers(i));
            var end = range is null
                ? table.Where(one => one.Start > i).Select(static one => one.Start - 1).DefaultIfEmpty(last).Min()
                : range.End == -1 ? last : Math.Min(range.End, last);
            yield return (range, i, end);
            i = end + 1;
        }
    }
}

using vantrel.tournaments.data;
using vantrel.tournaments.records;
using vrk.core.binding.instantiation;

namespace vantrel.tournaments.run;

/// <summary>
/// The way of a run, from no win to the last one. Below it lies what each win brings, as wide as the wins that bring it. Before the player has
/// entered, all of it lies ahead.
/// </summary>
public sealed class TournamentWay : Subscriber<TournamentProgressData>
{
    private readonly List<SceneObject> made = [];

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
        made.ForEach(GameObjectUtil.Destroy);
        made.Clear();
        var (rules, wins) = (Model!.GetOne<TournamentRoundData>(), Model.CurrentRoundWins);
        var hasJustWon = wins > 0 && Model.TryGetOne<TournamentGameHistoryData>()?.HasJustWon == true;
        var last = rules.MaxWins > 0 ? rules.MaxWins : Math.Max(rules.MaxGames, wins);

        for (var i = 0; i <= last; i++)
        {
            var next = InstantiateUtil.Instantiate(station, stations, zeroTransform: true);
            next.SetActive(true);
            next.Show(i, wins, last, hasJustWon);
            made.Add(next.Object);
        }

        var before = null as WayPrize;

        foreach (var (range, count) in rangesOf(last))
        {
            var next = InstantiateUtil.Instantiate(prize, prizes, zeroTransform: true);
            next.SetActive(true);
            next.Show(range, count, ((RectTransform)prizes).Size.X / (last + 1), wins);
            made.Add(next.Object);

            if (hasJustWon && range?.Covers(wins) == true && !range.Covers(wins - 1))
            {
                next.Reach(before);
            }

            before = next;
        }
    }

    /// <summary>Wins that bring nothing have an empty place.</summary>
    private IEnumerable<(AsyncTournamentPrize? Prize, int Count)> rangesOf(int last)
    {
        var table = Model!.GetOne<TournamentPrizeTableData>().RoundPrizeTables.Values.FirstOrDefault().Prizes ?? [];

        for (var i = 0; i <= last;)
        {
            var range = table.FirstOrDefault(one => one.Covers(i));
            var end = range is null ? table.Where(one => one.Start > i).Select(static one => one.Start - 1).DefaultIfEmpty(last).Min() : range.End == -1 ? last : Math.Min(range.End, last);
            yield return (range, end - i + 1);
            i = end + 1;
        }
    }
}

/*
 * Builds the rows of a tournament's prize table under this object. A new model picks the kind of
 * prize to start with, sets the toggles and rebuilds; later SetPrizeType switches the kind and
 * rebuilds from the same model. Each rebuild clears the old rows, sets the column header and adds
 * the sorted prizes, for runs table by table.
 */
using vantrel.data;
using vantrel.tournaments.data;
using vantrel.tournaments.records;
using vantrel.ui.lists;
using vrk.core.data;
using vrk.core.ids;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tournaments.prizes;

/// <summary>Lists what can be won, by the wins of a run or by rank. Where there is both, the player chooses.</summary>
public sealed class InstantiateTournamentPrizeList : Subscriber<TournamentPrizeTableData>
{
    private readonly ShownCopies rows = [];

    [Authored]
    private SceneObject prizePrefab = null!;

    /// <summary>The name of a round, where there are several.</summary>
    [Authored]
    private SceneObject? roundHeaderPrefab;

    [Authored]
    private Text indexHeaderLabel = null!;

    [Authored]
    private Toggle? leaderboardPrizeToggle;

    [Authored]
    private Toggle? runPrizeToggle;

    /// <summary>The bar in which both stand.</summary>
    [Authored]
    private SceneObject? toggles;

    public PrizeType CurrentPrizeType { get; private set; } = PrizeType.Run;

    public void SetPrizeType(PrizeType type)
    {
        CurrentPrizeType = type;

        // Without a model there is nothing to list yet, and the type set here is replaced once
        // modelChanged chooses.
        if (Model is not null)
        {
            rebuild();
        }
    }

    /// <summary>The best rank first, or the most wins: by where they begin, and then by where they end.</summary>
    public static IEnumerable<AsyncTournamentPrize> Sort(IEnumerable<AsyncTournamentPrize> prizes, RunPrizeSort sort)
    {
        var sorted = prizes.OrderBy(static prize => prize.Start).ThenBy(static prize => prize.End);
        // Reversing turns both keys round: ranges 1–2, 3–3 and 3–5 come out as 3–5, 3–3, 1–2 for
        // wins.
        return sort == RunPrizeSort.Wins ? sorted.Reverse() : sorted;
    }

    protected override void modelChanged()
    {
        // Run prizes take precedence when there are both kinds, and also when there are neither;
        // then the list is empty.
        CurrentPrizeType = Model!.HaveRunPrizes || !Model.HaveLeaderboardPrizes ? PrizeType.Run : PrizeType.Leaderboard;

        if (leaderboardPrizeToggle.Exists() && runPrizeToggle.Exists())
        {
            (CurrentPrizeType == PrizeType.Run ? runPrizeToggle : leaderboardPrizeToggle).IsOn = true;
            var isChoice = Model.HaveLeaderboardPrizes && Model.HaveRunPrizes;
            leaderboardPrizeToggle.SetActive(isChoice);
            runPrizeToggle.SetActive(isChoice);

            if (toggles.Exists())
            {
                toggles.SetActive(isChoice);
            }
        }

        rebuild();
    }

    private void rebuild()
    {
        rows.Clear();

        if (CurrentPrizeType == PrizeType.Leaderboard)
        {
            indexHeaderLabel.Value = L.LT("event.rankheader.label");
            addPrizes(Sort(Model!.LeaderboardPrizeTable ?? [], RunPrizeSort.Rank));
            return;
        }

        // One header stands above all rounds, so the sort of the first table decides its words,
        // while each table below is still sorted in its own way.
        indexHeaderLabel.Value = L.LT(Model!.RoundPrizeTables.Values.FirstOrDefault().Sort == RunPrizeSort.Rank
            ? "event.rankheader.label"
            : "event.winsheader.label");

        foreach (var (number, (prizes, sort)) in Model.RoundPrizeTables)
        {
            // With a single table a round's title would tell nothing apart, so its prizes follow
            // directly.
            if (Model.RoundPrizeTables.Count > 1 && roundHeaderPrefab.Exists())
            {
                rows.Add(
                    roundHeaderPrefab, Transform, new DataComposition(new BasicDescription(Model.GetOne<TournamentDescriptionData>().GetRound(number).Title)));
            }

            addPrizes(Sort(prizes, sort));
        }
    }

    private void addPrizes(IEnumerable<AsyncTournamentPrize> prizes)
    {
        foreach (var prize in prizes)
        {
            rows.Add(
                prizePrefab, Transform,
                new DataComposition(new TournamentPrizeData(prize, CurrentPrizeType), Model!.GetOne<IDComponent<TournamentID>>().Clone()));
        }
    }
}

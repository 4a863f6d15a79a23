using vantrel.tournaments.data;
using vantrel.tournaments.prizes;
using vrk.engine.drawing;

namespace vantrel.tournaments.run;

/// <summary>Shows the best that can be won in a tournament, and what it takes; or what the player has won there, until they have it.</summary>
public sealed class BestPrize : Subscriber<TournamentPrizeTableData>
{
    [Authored]
    private Art art = null!;

    [Authored]
    private Text words = null!;

    protected override void modelChanged()
    {
        var wins = Model!.TryGetOne<TournamentAvailablePrizesData>() is { RunPrizesAvailable: true, EntryID: { } run }
            ? TournamentsV2Provider.Find().GetEntry(run)?.Wins
            : null;
        var best = Model.RoundPrizeTables.Values.FirstOrDefault().Prizes?.Where(prize => !(prize.Start > wins)).MaxBy(static prize => prize.Start);
        var picture = best is null ? null : TournamentPrizeRewardDisplay.Merge(best.Rewards).FirstOrDefault(static one => !one.Picture.IsIcon)?.Picture;
        art.SetActive(picture is not null);
        art.Of = picture?.Picture ?? "";
        words.Value = best is null || wins is not null ? "" : L.LT("tournaments.forWins", best.Start);
    }
}

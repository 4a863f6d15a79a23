using vantrel.rewards;
using vantrel.tournaments.data;
using vantrel.tournaments.prizes;
using vrk.engine.drawing;

namespace vantrel.tournaments.bracket;

/// <summary>Shows the chest that whoever wins a live round gets.</summary>
public sealed class ChampionChest : Subscriber<TournamentSynchronousRoundsData>
{
    protected override void modelChanged()
    {
        if (TournamentsV2Provider.Find().GetTournamentDefinition(Model!.TournamentID) is not { } tournament)
        {
            return;
        }

        // Where players had to qualify, the first round's prizes are for that.
        var prizes = new TournamentPrizeTableData(tournament, specificRound: -1, skipLeaderboard: false);
        var best = prizes.LeaderboardPrizeTable?.FirstOrDefault(static prize => prize.Covers(1))
            ?? prizes.RoundPrizeTables.Values.LastOrDefault().Prizes?.MaxBy(static prize => prize.Start);
        var chest = best?.Rewards.OfType<VantrelChestReward>().FirstOrDefault();
        var art = this.GetComponentOrThrow<Art>();
        art.Of = chest is null ? "" : TournamentPrizeImageData.Of(chest)?.Picture ?? "";
        art.Tint = art.Of == "" ? Color.Clear : Color.White;
    }
}

using vantrel.tournaments.records;

namespace vantrel.tournaments.data;

/// <summary>The prizes of a round.</summary>
public readonly record struct TournamentPrizesAndSort(IReadOnlyList<AsyncTournamentPrize> Prizes, RunPrizeSort Sort);

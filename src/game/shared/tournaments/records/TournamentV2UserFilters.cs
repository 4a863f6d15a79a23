namespace vantrel.tournaments.records;

/// <summary>Who goes on into a round.</summary>
public enum TournamentV2UserFilters
{
    Top2,
    Top8,
    Top16,
    Top32,
    Top64,
    Preseed,
    Top1FromEach,
}

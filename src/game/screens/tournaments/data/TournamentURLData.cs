using vantrel.tournaments.records;

namespace vantrel.tournaments.data;

/// <summary>Where players read more about a tournament.</summary>
public sealed class TournamentURLData(TournamentV2DescriptionData? descriptionData) : DataComponent
{
    /// <summary>That of the round, if it has one of its own.</summary>
    public TournamentURLData(TournamentV2Definition tournament, TournamentV2RoundData? round)
        : this(string.IsNullOrEmpty(round?.DescriptionData?.URL) ? tournament.DescriptionData : round.DescriptionData)
    {
    }

    public string URL { get; } = descriptionData?.URL ?? "";
}

using vrk.core.collection;
using vrk.core.ids;

namespace vantrel.tournaments.records;

/// <summary>Prizes of a run that wait for the player.</summary>
public sealed class RoundRewardClaim
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID { get; set; }

    [JsonName("Prizes")]
    public RewardDefinition[] Prizes { get; set; } = [];

    /// <summary>Those between which they choose.</summary>
    [JsonName("Selections")]
    public TournamentRewardSelectionID[]? Selections { get; set; }
}

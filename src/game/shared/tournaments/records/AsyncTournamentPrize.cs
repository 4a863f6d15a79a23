using vrk.core.collection;

namespace vantrel.tournaments.records;

/// <summary>What a range of wins or ranks brings.</summary>
public sealed class AsyncTournamentPrize
{
    [JsonName("Start")]
    public int Start { get; set; }

    /// <summary>Included; -1 for no end.</summary>
    [JsonName("End")]
    public int End { get; set; }

    [JsonName("Rewards")]
    public RewardDefinition[] Rewards { get; set; } = [];

    public bool Covers(int value) => value >= Start && (value <= End || End == -1);
}

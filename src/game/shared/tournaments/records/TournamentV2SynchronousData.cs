/*
 * Sets up a live round: how many players it takes, how they are paired and how its parts are
 * timed.
 */
namespace vantrel.tournaments.records;

/// <summary>A live round.</summary>
public sealed class TournamentV2SynchronousData
{
    [JsonName("MinSize")]
    public int MinSize { get; set; }

    [JsonName("MaxSize")]
    public int MaxSize { get; set; }

    [JsonName("ContinuousStart")]
    public bool ContinuousStart { get; set; }

    [JsonName("PairingStrategy")]
    public TournamentV2SynchronousPairingStrategies PairingStrategy { get; set; }

    [JsonName("PreseedMatches")]
    public TournamentV2Preseed? PreseedMatches { get; set; }

    /// <summary>
    /// The length of DelayBetweenSubRounds isn't derived from this count, so check the array's
    /// bounds before indexing it by part.
    /// </summary>
    [JsonName("SubRounds")]
    public int SubRounds { get; set; }

    /// <summary>In milliseconds.</summary>
    [JsonName("DelayBetweenSubRounds")]
    public ulong[] DelayBetweenSubRounds { get; set; } = [];

    /// <summary>In milliseconds.</summary>
    [JsonName("MaxSubRoundLength")]
    public ulong MaxSubRoundLength { get; set; }

    /// <summary>
    /// Unsigned, so in unchecked arithmetic subtracting a larger number wraps to a huge one instead
    /// of going below 0.
    /// </summary>
    [JsonName("JoinMatchBuffer")]
    public ulong JoinMatchBuffer { get; set; }
}

/*
 * Bounds the time in which a tournament is shown, apart from the times for entry and for each
 * round.
 */
namespace vantrel.tournaments.records;

/// <summary>When a tournament is seen.</summary>
public sealed class TournamentV2TimingData
{
    [JsonName("BecomeVisibleTime")]
    public ZarnTime BecomeVisibleTime { get; set; }

    [JsonName("DisappearTime")]
    public ZarnTime DisappearTime { get; set; }

    [JsonName("BroadcastDelay")]
    public TimeSpan? BroadcastDelay { get; set; }
}

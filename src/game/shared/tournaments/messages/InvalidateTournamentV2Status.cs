using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>What the player knows of tournaments is no longer so.</summary>
public sealed class InvalidateTournamentV2Status : NetworkMessageEvent
{
    /// <summary>Those that have changed.</summary>
    [JsonName("TournamentIDs")]
    public TournamentID[] TournamentIDs { get; set; } = [];
}

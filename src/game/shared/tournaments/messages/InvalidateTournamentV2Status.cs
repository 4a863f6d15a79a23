using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>What the player knows of tournaments is no longer so.</summary>
public sealed class InvalidateTournamentV2Status : NetworkMessageEvent
{
    /// <summary>Those that have changed.</summary>
    [JsonName("TournamentIDs")]
    public TournamentID[] TournamentIDs { get; set; } = [];

    /// <summary>Whether it answers a request about a tournament, which can't be done any more.</summary>
    public bool Refuses(TournamentID tournament) => TournamentIDs is [var only] && tournament.Equals(only);
}

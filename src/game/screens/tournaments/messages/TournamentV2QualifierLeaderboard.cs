/*
 * Brings the qualifier standings of a tournament.
 */
using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Who has qualified.</summary>
public sealed class TournamentV2QualifierLeaderboard : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    /// <summary>
    /// An array despite its name; empty, not null, if the message leaves it out.
    /// </summary>
    [JsonName("StandingMap")]
    public TournamentV2Standing[] StandingMap { get; set; } = [];
}

/*
 * Brings the server's refusal to enter, and offers its reason through ITournamentV2Error.
 */
namespace vantrel.tournaments.messages;

/// <summary>The player can't enter.</summary>
public sealed class JoinTournamentFailed : NetworkMessageEvent, ITournamentV2Error
{
    [JsonName("Reason")]
    public LocalizableText? Reason { get; set; }

    /// <summary>
    /// Null if the server gave no reason.
    /// </summary>
    public LocalizableText? Error => Reason;
}

/*
 * Carries the reason why an entry was refused, or null without one.
 */
namespace vantrel.tournaments.older;

/// <summary>The player can't enter.</summary>
public sealed class JoinAsyncTournamentError : NetworkMessageEvent, IAsyncTournamentError
{
    [JsonName("error")]
    public LocalizableText? Error { get; set; }
}

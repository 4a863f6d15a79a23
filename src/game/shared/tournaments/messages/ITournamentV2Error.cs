/*
 * Gives different refusal messages one text to read; StartTournamentV2GameError, for one, returns
 * its Reason here.
 */
namespace vantrel.tournaments.messages;

/// <summary>A refusal.</summary>
public interface ITournamentV2Error
{
    LocalizableText? Error { get; }
}

/*
 * Gives differing refusals one way to read their text.
 */
namespace vantrel.tournaments.older;

/// <summary>A refusal.</summary>
public interface IAsyncTournamentError
{
    LocalizableText? Error { get; }
}

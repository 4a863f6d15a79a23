/*
 * Holds the deck format and the settings of the matches.
 */
using vrk.core.decks;

namespace vantrel.tournaments.older;

/// <summary>How the matches are played.</summary>
public sealed class AsyncTournamentGameOptions
{
    /// <summary>
    /// OlderTournaments makes a list of one from it, or an empty list when it is null.
    /// </summary>
    [JsonName("Format")]
    public DeckFormatID? Format { get; set; }

    [JsonName("MatchStructure")]
    public string? MatchStructure { get; set; }

    [JsonName("Strategy")]
    public string? Strategy { get; set; }

    [JsonName("Options")]
    public Dictionary<string, string> Options { get; set; } = [];
}

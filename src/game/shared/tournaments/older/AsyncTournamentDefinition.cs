/*
 * Describes one older tournament as the server sends it; AsyncTournamentsProvider keeps it by ID
 * and OlderTournaments rewrites it as a newer definition.
 */
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>A tournament of the older kind.</summary>
public sealed class AsyncTournamentDefinition
{
    /// <summary>
    /// Must be set: it is the key in the provider, and its Guid also becomes the identifier of the
    /// only round.
    /// </summary>
    [JsonName("ID")]
    public TournamentID? ID { get; set; }

    [JsonName("Name")]
    public string Name { get; set; } = "";

    [JsonName("Title")]
    public LocalizableText? Title { get; set; }

    [JsonName("Description")]
    public LocalizableText? Description { get; set; }

    [JsonName("Img")]
    public string? Img { get; set; }

    [JsonName("Background")]
    public string? Background { get; set; }

    [JsonName("URL")]
    public string? URL { get; set; }

    /// <summary>
    /// The provider tests the five times from the last to the first, so they are expected to rise
    /// in the order declared here.
    /// </summary>
    [JsonName("PreviewTime")]
    public ZarnTime PreviewTime { get; set; }

    [JsonName("StartTime")]
    public ZarnTime StartTime { get; set; }

    [JsonName("EntryClosingTime")]
    public ZarnTime EntryClosingTime { get; set; }

    [JsonName("ResolutionTime")]
    public ZarnTime ResolutionTime { get; set; }

    [JsonName("DisappearTime")]
    public ZarnTime DisappearTime { get; set; }

    [JsonName("MaxRuns")]
    public int MaxRuns { get; set; }

    [JsonName("Leaderboard")]
    public AsyncTournamentLeaderboard? Leaderboard { get; set; }

    /// <summary>
    /// Without it no run counts as complete, and the converted limits become -1.
    /// </summary>
    [JsonName("Run")]
    public AsyncTournamentRun? Run { get; set; }

    [JsonName("Active")]
    public bool Active { get; set; }

    [JsonName("Game")]
    public AsyncTournamentGameOptions? Game { get; set; }

    [JsonName("Limited")]
    public AsyncTournamentLimitedOptions? Limited { get; set; }

    /// <summary>
    /// When set, it decides the converted round format, whatever Limited says.
    /// </summary>
    [JsonName("League")]
    public AsyncTournamentLeagueOptions? League { get; set; }

    [JsonName("PrizeBy")]
    public string? PrizeBy { get; set; }
}

using System.Text.Json.Serialization;
using vantrel.server.wire;

namespace vantrel.server.runs;

/// <summary>An opponent in a gauntlet or a crucible, as clients show them.</summary>
/// <param name="Status">"Available", "Unavailable", "Complete" if they are beaten, "Lost" if they have won.</param>
internal sealed record RunOpponent(
    [property: JsonPropertyName("Name")] LocalizableText Name,
    [property: JsonPropertyName("Image")] string Image,
    [property: JsonPropertyName("Difficulty")] int Difficulty,
    [property: JsonPropertyName("Status")] string Status,
    [property: JsonPropertyName("OpponentType")] string OpponentType)
{
    public static RunOpponent[] Of(Run run) =>
        [.. run.Standings().Select(one => new RunOpponent(one.Rival.Name, one.Rival.Picture, run.Step + one.Place, one.Status, ""))];
}

/*
 * Groups the texts and pictures shown for a tournament or for one of its rounds; all of it starts
 * as null, so whoever shows it has to cope with missing parts.
 */
namespace vantrel.tournaments.records;

/// <summary>What players read and see of a tournament or a round.</summary>
public sealed class TournamentV2DescriptionData
{
    [JsonName("Title")]
    public LocalizableText? Title { get; set; }

    [JsonName("Description")]
    public LocalizableText? Description { get; set; }

    [JsonName("ShortDescription")]
    public LocalizableText? ShortDescription { get; set; }

    [JsonName("Image")]
    public string? Image { get; set; }

    [JsonName("Background")]
    public string? Background { get; set; }

    [JsonName("URL")]
    public string? URL { get; set; }

    [JsonName("Details")]
    public LocalizableText[]? Details { get; set; }
}

namespace vantrel.tournaments.data;

/// <summary>What players read and see of a tournament, or of one of its rounds.</summary>
public sealed record TournamentDescriptionInfo
{
    public LocalizableText? Title { get; init; }

    public LocalizableText? Description { get; init; }

    /// <summary>For the list.</summary>
    public LocalizableText? ShortDescription { get; init; }

    public IReadOnlyList<LocalizableText> Details { get; init; } = [];

    public string? KeyArtID { get; init; }

    public string? BackgroundArtID { get; init; }

    /// <summary>The name of the template that shows what can be won.</summary>
    public string RewardHighlightID { get; init; } = "";

    public string? URL { get; init; }

    public string DetailsString => string.Join('\n', Details);
}

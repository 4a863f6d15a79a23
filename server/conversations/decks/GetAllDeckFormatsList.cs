using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.conversations.cardSets;
using vantrel.server.decks;
using vantrel.server.sessions;

namespace vantrel.server.conversations.decks;

/// <summary>Asks which cards each format allows. For those without an answer clients have rules of their own.</summary>
internal sealed class GetAllDeckFormatsList : Request
{
    /// <summary>Of the answer; there is one only.</summary>
    [JsonPropertyName("Version")]
    public required int Version { get; init; }

    protected override void Answer(Session session, Account account) => session.Send(new SimpleAllDeckFormatsFoundV2(DeckFormat.All
        .Where(format => format.Sets is not null)
        .ToDictionary(format => format.ID, format => new FormatValidation([], [], [.. format.Sets!.Select(GetSetFilters.IDOf)]))));
}

internal sealed record SimpleAllDeckFormatsFoundV2(
    [property: JsonPropertyName("FormatValidations")] Dictionary<Guid, FormatValidation> FormatValidations);

/// <param name="Filters">The sets whose cards it allows.</param>
internal sealed record FormatValidation(
    [property: JsonPropertyName("Whitelist")] Guid[] Whitelist,
    [property: JsonPropertyName("Blacklist")] Guid[] Blacklist,
    [property: JsonPropertyName("Filters")] Guid[] Filters);

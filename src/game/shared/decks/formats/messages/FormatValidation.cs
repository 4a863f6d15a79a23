using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.decks.formats.messages;

/// <summary>The cards that a format allows.</summary>
public sealed class FormatValidation
{
    [JsonName("Whitelist")]
    public ArchetypeID[]? Whitelist { get; init; }

    [JsonName("Blacklist")]
    public ArchetypeID[]? Blacklist { get; init; }

    /// <summary>The sets whose cards are allowed.</summary>
    [JsonName("Filters")]
    public WrappedID[]? Filters { get; init; }
}

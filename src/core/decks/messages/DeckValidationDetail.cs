/*
 * Pairs the kind of broken rule with an optional text and the cards at fault, an empty array if
 * the message names none.
 */
using vrk.core.archetypes;

namespace vrk.core.decks.messages;

/// <summary>One reason why a deck can't play.</summary>
public sealed class DeckValidationDetail
{
    [JsonName("explanation")]
    public LocalizableText? Explanation { get; init; }

    [JsonName("failureType")]
    public ValidationFailureType FailureType { get; init; }

    [JsonName("offendingArchetypeIDs")]
    public ArchetypeID[] OffendingArchetypeIDs { get; init; } = [];
}

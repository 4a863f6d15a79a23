/*
 * Carries the error text of a failed sale, empty by default.
 */
namespace vantrel.store.singles.messages;

/// <summary>Nothing was sold.</summary>
public sealed class ArchetypesSellFailure : NetworkMessageEvent
{
    [JsonName("error")]
    public LocalizableTextVariables Error { get; init; } = new("");
}

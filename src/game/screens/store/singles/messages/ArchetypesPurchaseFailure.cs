namespace vantrel.store.singles.messages;

/// <summary>Nothing was bought, and nothing paid.</summary>
public sealed class ArchetypesPurchaseFailure : NetworkMessageEvent
{
    [JsonName("error")]
    public LocalizableTextVariables Error { get; init; } = new("");
}

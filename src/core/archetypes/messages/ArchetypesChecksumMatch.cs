namespace vrk.core.archetypes.messages;

/// <summary>These definitions are still the same.</summary>
public sealed class ArchetypesChecksumMatch : NetworkMessageEvent
{
    [JsonName("key")]
    public string Key { get; set; } = "";
}

namespace vrk.core.archetypes.messages;

/// <summary>Asks for all archetypes, unless those that the client keeps are current.</summary>
[VrkJsonMessage]
public sealed class GetProtobufAllArchetypesList
{
    /// <summary>What came with the list that the client keeps; null if it keeps none.</summary>
    [JsonName("checksum")]
    public string? Checksum { get; init; }
}

/// <summary>Asks for one list of archetypes, unless the client's is current.</summary>
[VrkJsonMessage]
public sealed class GetProtobufArchetypesList
{
    [JsonName("key")]
    public string? key { get; init; }

    [JsonName("checksum")]
    public string? checksum { get; init; }
}

/// <summary>Asks for those of several lists of archetypes that the client doesn't have as they are now.</summary>
[VrkJsonMessage]
public sealed class GetProtobufArchetypesLists
{
    [JsonName("keyedChecksums")]
    public Dictionary<string, string>? keyedChecksums { get; init; }
}

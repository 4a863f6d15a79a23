namespace vrk.core.archetypes.messages;

/// <summary>The archetypes that the client keeps are current.</summary>
public sealed class AllArchetypesChecksumMatch : NetworkMessageEvent;

namespace vrk.core.match.messages;

/// <summary>Says something about the sequence in which it comes, under a key. There is nothing to be shown of it.</summary>
public abstract class KeyValueDataEffect<T> : EffectMessage
{
    [JsonName("key")]
    public string? Key { get; set; }

    [JsonName("value")]
    public T? Value { get; set; }
}

public sealed class IntDataEffect : KeyValueDataEffect<int>;

public sealed class StringDataEffect : KeyValueDataEffect<string>;

public sealed class EntityIDDataEffect : KeyValueDataEffect<EntityID>;

public sealed class EntityIDListDataEffect : KeyValueDataEffect<EntityID[]>;

/// <inheritdoc cref="KeyValueDataEffect{T}"/>
public sealed class SourceTargetDataEffect : EffectMessage
{
    [JsonName("source")]
    public EntityID? Source { get; set; }

    [JsonName("target")]
    public EntityID? Target { get; set; }
}

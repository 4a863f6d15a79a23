namespace vrk.core.containers;

/// <summary>A dictionary that carries a version.</summary>
public interface IVersionedMap<K, V> : IVersionedModel, IDictionary<K, V>
    where K : notnull
{
}

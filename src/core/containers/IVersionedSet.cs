namespace vrk.core.containers;

/// <summary>A set that carries a version.</summary>
public interface IVersionedSet<T> : IVersionedModel, ICollection<T>
{
}

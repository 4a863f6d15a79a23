namespace vrk.core.containers;

/// <summary>A list that carries a version.</summary>
public interface IVersionedList<T> : IVersionedModel, IList<T>
{
    /// <summary>A live view of the same items for those who only read.</summary>
    ReadOnlyVersionedList<T> AsReadOnly { get; }

    /// <summary>Reports a change that the list cannot see, such as one inside an item. The version steps at once.</summary>
    void MarkDirty();
}

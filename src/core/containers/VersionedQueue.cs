/*
 * Wraps a plain queue and marks the inherited version dirty after each call that adds or removes
 * items; peeking, walking and trimming leave the version alone.
 */
using System.Collections;

namespace vrk.core.containers;

/// <summary>A queue that views can watch. Walking it goes from the front to the back.</summary>
public sealed class VersionedQueue<T> : VersionedModel, IReadOnlyCollection<T>, ICollection
{
    private readonly Queue<T> queue = new();

    public int Count => queue.Count;

    bool ICollection.IsSynchronized => ((ICollection)queue).IsSynchronized;

    object ICollection.SyncRoot => ((ICollection)queue).SyncRoot;

    public void Enqueue(T item)
    {
        queue.Enqueue(item);
        markDirty();
    }

    public T Dequeue()
    {
        // Throws on an empty queue before the version is marked, so a failed call is no change.
        var item = queue.Dequeue();
        markDirty();
        return item;
    }

    public T Peek() => queue.Peek();

    public void Clear()
    {
        if (queue.Count > 0)
        {
            queue.Clear();
            markDirty();
        }
    }

    public bool Contains(T item) => queue.Contains(item);

    public void TrimExcess() => queue.TrimExcess();

    public void CopyTo(T[] array, int index) => queue.CopyTo(array, index);

    void ICollection.CopyTo(Array array, int index) => ((ICollection)queue).CopyTo(array, index);

    /// <summary>
    /// Returns the struct itself, so a foreach over this class boxes nothing, unlike one through
    /// the interfaces below. Enqueuing or dequeuing during a walk makes its next MoveNext throw.
    /// </summary>
    public Queue<T>.Enumerator GetEnumerator() => queue.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

namespace vrk.core.containers;

/// <summary>Tells which value has gone unused the longest. Each value is in it once.</summary>
public sealed class CacheQueue<T>
    where T : notnull
{
    /// <summary>The newest comes first.</summary>
    private readonly LinkedList<T> _list = [];

    private readonly Dictionary<T, LinkedListNode<T>> _nodeMap = [];

    /// <exception cref="ArgumentException">The value is there already.</exception>
    public void Enqueue(T value)
    {
        var node = new LinkedListNode<T>(value);
        _nodeMap.Add(value, node);
        _list.AddFirst(node);
    }

    /// <summary>Removes the oldest value.</summary>
    /// <exception cref="InvalidOperationException">There is none.</exception>
    public T Dequeue()
    {
        var oldest = _list.Last ?? throw new InvalidOperationException("Queue empty.");
        Dequeue(oldest.Value);
        return oldest.Value;
    }

    /// <summary>Removes a value, wherever it is. False if it isn't there.</summary>
    public bool Dequeue(T value)
    {
        if (!_nodeMap.Remove(value, out var node))
        {
            return false;
        }

        _list.Remove(node);
        return true;
    }

    /// <summary>Makes a value the newest.</summary>
    /// <exception cref="KeyNotFoundException">It isn't there.</exception>
    public void Requeue(T value)
    {
        var node = _nodeMap[value];
        _list.Remove(node);
        _list.AddFirst(node);
    }

    public bool Contains(T value) => _nodeMap.ContainsKey(value);
}

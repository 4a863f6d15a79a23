namespace vrk.core.containers;

/// <summary>Sorts in descending order, missing items last.</summary>
public class ReverseComparer<T> : IComparer<T>
{
    public virtual int Compare(T? x, T? y) => Comparer<T>.Default.Compare(y, x);
}

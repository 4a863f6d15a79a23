namespace vrk.core.containers;

/// <summary>Equality, hash and order of integers in one object.</summary>
public class IntComparer : IEqualityComparer<int>, IComparer<int>
{
    public static readonly IntComparer Comparer = new();

    public virtual bool Equals(int x, int y) => x == y;

    public virtual int GetHashCode(int obj) => obj;

    public virtual int Compare(int x, int y) => x.CompareTo(y);
}

namespace vrk.core.util;

/// <summary>Sorts values that may be absent.</summary>
public static class NullableUtil
{
    /// <summary>Orders optional values; absent ones come last.</summary>
    public static int CompareTo<T>(T? left, T? right)
        where T : struct => (left, right) switch
        {
            (null, null) => 0,
            (null, _) => 1,
            (_, null) => -1,
            var (one, other) => Comparer<T>.Default.Compare(one.Value, other.Value),
        };
}

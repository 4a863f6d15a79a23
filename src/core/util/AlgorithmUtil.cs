namespace vrk.core.util;

/// <summary>Flattens arrays of arrays, and combines their elements.</summary>
public static class AlgorithmUtil
{
    /// <summary>All elements of the inner arrays, one array after the other.</summary>
    public static T[] Flatten<T>(T[][] arrays) => [.. arrays.SelectMany(static array => array)];

    /// <summary>
    /// Every choice of one element from each array; the last array changes quickest. Within a choice the elements stand
    /// in reverse: the one from the last array comes first.
    /// </summary>
    public static T[][] CartesianProduct<T>(T[][] arrays)
    {
        IEnumerable<T[]> choices = [[]];

        foreach (var array in arrays)
        {
            choices = choices.SelectMany(choice => array.Select(element => (T[])[element, .. choice]));
        }

        return [.. choices];
    }
}

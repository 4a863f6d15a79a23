namespace vantrel.server;

/// <summary>
/// Finds the parts that the server is made of by their kind: writing the class is all it takes to add a situation, a web
/// service or an answer.
/// </summary>
internal static class Parts
{
    /// <summary>One of each class of the kind, in the order of their names.</summary>
    public static T[] Find<T>()
        where T : class =>
        [.. Types<T>().Select(type => (T)Activator.CreateInstance(type)!)];

    public static IEnumerable<Type> Types<T>() => typeof(T).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(T)))
        .OrderBy(type => type.Name, StringComparer.Ordinal);
}

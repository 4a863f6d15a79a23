namespace vrk.core.util;

public static partial class CoreUtils
{
    /// <summary>The type's short name, and after " from " that of each type around it: "Inner from Outer".</summary>
    public static string GetTypeTree(Type type) =>
        type.DeclaringType is { } outer ? $"{type.Name} from {GetTypeTree(outer)}" : type.Name;
}

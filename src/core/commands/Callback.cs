namespace vrk.core.commands;

internal static class Callback
{
    /// <summary>The function that a callback calls and the types around it, for logs: "save from DeckScreen".</summary>
    public static string Describe(Delegate callback) =>
        callback.Method.DeclaringType is { } type ? $"{callback.Method.Name} from {CoreUtils.GetTypeTree(type)}" : callback.Method.Name;
}

using System.Diagnostics;

namespace vrk.core.util;

public static partial class CoreUtils
{
    /// <summary>Whether the program runs under a layer that imitates another system.</summary>
    public static bool RunningInWine() => false;

    public static void LogInternal(string message) => Log.Info(message);

    public static bool Equals<T>(T? a, T? b) => EqualityComparer<T>.Default.Equals(a, b);

    /// <summary>Fails if the condition holds. Mind that other languages' assertions have it the other way round.</summary>
    public static void Assert(bool condition)
    {
        if (condition)
        {
            throw new InvalidOperationException();
        }
    }

    /// <summary>Refuses to go on within the constructor of a component, which also runs for templates.</summary>
    public static void CheckNotInConstructor()
    {
        var stack = new StackTrace();

        foreach (var frame in stack.GetFrames())
        {
            if (frame.GetMethod() is { IsConstructor: true, DeclaringType: { } type } && type.IsSubclassOf(typeof(Component)))
            {
                throw new InvalidOperationException(
                    $"Initializing stuff in constructor for {type} that could fail. StackTrace:\n{stack}");
            }
        }
    }
}

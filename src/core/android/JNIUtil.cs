using System.Runtime.CompilerServices;

namespace vrk.core.android;

/// <summary>The way to the system of a phone. There is none on a desktop, which has no games service either.</summary>
public static class JNIUtil
{
    /// <summary>How the system calls it that there is no such service.</summary>
    private const int SERVICE_MISSING = 1;

    private static readonly PerGame<StrongBox<IAndroidActivity?>> activity = new(static () => new(null), outlivesRestart: true);

    /// <summary>Null on a desktop.</summary>
    public static IAndroidActivity? Activity
    {
        get => activity.Value.Value;
        set => activity.Value.Value = value;
    }

    /// <returns>0 if players can sign in with the system's games service; otherwise the reason.</returns>
    public static int IsGooglePlayAvailable() => Activity?.GamesServiceStatus ?? SERVICE_MISSING;

    /// <summary>Calls a method of the game's activity and returns at once.</summary>
    /// <param name="functionName">The method.</param>
    /// <param name="callback">Runs on the system's thread afterwards, whatever came of it.</param>
    /// <param name="arguments">What the method gets.</param>
    public static void RunOnActivityUiThread(string functionName, Action? callback, params object?[] arguments) =>
        RunOnActivityUiThread<object>(functionName, _ => callback?.Invoke(), arguments);

    /// <inheritdoc cref="RunOnActivityUiThread(string, Action, object[])"/>
    /// <remarks>The callback gets what the method returns, or nothing if it failed.</remarks>
    public static void RunOnActivityUiThread<T>(string functionName, Action<T?> callback, params object?[] arguments) =>
        (Activity ?? throw new InvalidOperationException($"There is no activity to run {functionName}.")).Call(
            functionName, arguments, result => callback(result is T value ? value : default));
}

namespace vrk.core.android;

/// <summary>The part of the game that belongs to a phone's system, and what that offers.</summary>
public interface IAndroidActivity
{
    /// <summary>0 if players can sign in with the system's games service; otherwise the reason.</summary>
    int GamesServiceStatus { get; }

    /// <summary>Calls a method of it, on the thread that shows the system's own screens.</summary>
    /// <param name="method">Its name.</param>
    /// <param name="arguments">What it gets. It may answer through them later.</param>
    /// <param name="done">Gets the result, on that thread; null if the call failed.</param>
    void Call(string method, object?[] arguments, Action<object?> done);
}

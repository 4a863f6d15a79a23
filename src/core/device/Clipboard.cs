namespace vrk.core.device;

/// <summary>The system's clipboard. Any thread can use it; the main thread talks to the desktop.</summary>
public static class Clipboard
{
    /// <summary>How long another thread waits for the main thread.</summary>
    private static readonly TimeSpan longestWait = TimeSpan.FromSeconds(2);

    /// <summary>Copies a text. From another thread, this happens in the next frame.</summary>
    /// <param name="newText">The text.</param>
    /// <param name="forceSynchronous">Whether another thread waits until it has happened.</param>
    public static void SetText(string newText, bool forceSynchronous = false)
    {
        var game = Engine.Current;

        if (forceSynchronous || game.Context.IsMainThread)
        {
            game.Context.Send(_ => game.Host.Machine.Clipboard = newText, null);
        }
        else
        {
            game.Context.Post(_ => game.Host.Machine.Clipboard = newText, null);
        }
    }

    /// <summary>Calls back on the main thread in the next frame.</summary>
    public static void GetTextAsync(Action<string> callback)
    {
        var game = Engine.Current;
        game.Context.Post(_ => callback(game.Host.Machine.Clipboard), null);
    }

    /// <summary>The text at once. It is empty if there is none, or if nobody answers in time.</summary>
    public static string GetText()
    {
        var game = Engine.Current;

        if (game.Context.IsMainThread)
        {
            return game.Host.Machine.Clipboard;
        }

        // Not disposed: the answer may still come after the wait.
        var answered = new ManualResetEventSlim();
        var text = "";

        GetTextAsync(answer =>
        {
            text = answer;
            answered.Set();
        });

        return answered.Wait(longestWait) ? text : "";
    }
}

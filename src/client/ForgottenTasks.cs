namespace vantrel.client;

/// <summary>Brings failures of tasks that nobody awaited into the game's log.</summary>
internal static class ForgottenTasks
{
    /// <summary>The runtime finds them as it collects garbage, on a thread that knows nothing of the game.</summary>
    public static void Attach(Engine game) =>
        TaskScheduler.UnobservedTaskException += (_, found) =>
            game.Context.Post(static failure => Log.Exception((Exception)failure!), found.Exception.GetBaseException());
}

namespace vantrel.client;

/// <summary>Brings failures of tasks that nobody awaited into the game's log, until it is disposed of.</summary>
internal sealed class ForgottenTasks : IDisposable
{
    private readonly Engine game;

    public ForgottenTasks(Engine game)
    {
        this.game = game;
        TaskScheduler.UnobservedTaskException += tell;
    }

    public void Dispose() => TaskScheduler.UnobservedTaskException -= tell;

    /// <summary>The runtime finds them as it collects garbage, on a thread that knows nothing of the game.</summary>
    private void tell(object? sender, UnobservedTaskExceptionEventArgs found) =>
        game.Context.Post(static failure => Log.Exception((Exception)failure!), found.Exception.GetBaseException());
}

namespace vrk.core.commands;

public static class SyncContextUtil
{
    /// <summary>What is posted here runs on the main thread at the beginning of the next frame.</summary>
    public static SynchronizationContext KorrinSynchronizationContext => Engine.Current.Context;

    /// <summary>Runs the action on the main thread: at once if this is the main thread, otherwise in the next frame.</summary>
    public static void RunOnKorrinScheduler(Action action)
    {
        var context = Engine.Current.Context;

        if (context.IsMainThread)
        {
            action();
        }
        else
        {
            context.Post(static action => ((Action)action!)(), action);
        }
    }
}

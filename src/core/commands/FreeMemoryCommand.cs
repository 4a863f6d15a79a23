using System.Collections;
using vrk.engine.sound;

namespace vrk.core.commands;

/// <summary>Lets go of what the game only keeps for speed, and of what nothing refers to any more.</summary>
public class FreeMemoryCommand(FreeMemoryCommand.FreeMemoryOptions freeMemoryOptions) : Command
{
    /// <summary>The slow parts. Unloading includes a collection, on another thread, so nobody needs both.</summary>
    [Flags]
    public enum FreeMemoryOptions
    {
        None = 0,
        UnloadUnusedResources = 1,
        GarbageCollect = 2,
    }

    /// <summary>Drops what is still known of finished commands and of listeners that are gone. That is quick.</summary>
    public static void ForgetWhatIsGone()
    {
        CommandRegistry.PurgeDeadCommands();

        if (Finder.TryFind(out EventDispatcher? dispatcher))
        {
            dispatcher.Cleanup();
        }
    }

    protected override IEnumerator execute()
    {
        var sounds = SoundController.Current;

        if (sounds.Exists())
        {
            sounds.UnloadClips();
        }

        Engine.Current.Drawing.ForgetOldPictures();
        Finder.ClearCache();
        var unload = freeMemoryOptions.HasFlag(FreeMemoryOptions.UnloadUnusedResources);

        if (unload)
        {
            yield return Engine.Current.Resources.UnloadUnused();
        }

        if (freeMemoryOptions.HasFlag(FreeMemoryOptions.GarbageCollect))
        {
            if (unload)
            {
                Log.Warning(
                    "Using both FreeMemoryOptions.UnloadUnusedResources & FreeMemoryOptions.GarbageCollect is not recommneded.");
            }

            GC.Collect();
        }

        ForgetWhatIsGone();
    }
}

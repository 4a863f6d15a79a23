using System.Collections;
using System.Globalization;
using vrk.core.archetypes.commands;
using vrk.core.errors;
using vrk.core.fileio;

namespace vrk.core.archetypes;

/// <summary>Keeps all archetypes in memory, and the server's last full list as a folder with a file for each.</summary>
public sealed class ZarnArchetypesSource(
    SessionProvider sessionProvider,
    IArchetypeFactory factory,
    bool cacheOnDisk,
    IHandleErrorInfo? errorHandler = null,
    int max_reattempts = ZarnArchetypesSource.DEFAULT_MAX_REATTEMPTS)
    : MemoryArchetypeSource(sessionProvider, factory, errorHandler, comparesDefaults: true)
{
    public const int DEFAULT_MAX_REATTEMPTS = 3;

    /// <summary>The checksum of no list, so that the server sends its own.</summary>
    private const string noChecksum = "0";

    private static string folder => VRKFileIO.Path.Combine(Paths.AppDataPath(), "archetypes");

    /// <summary>Deletes a folder with its content. False if there was none or it is still there, which is logged.</summary>
    public static bool tryDelete(string folder)
    {
        try
        {
            if (VRKFileIO.Directory.Exists(folder))
            {
                VRKFileIO.Directory.Delete(folder, recursive: true);
                return true;
            }
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }

        return false;
    }

    protected override IEnumerator load() => cacheOnDisk ? loadWithFolder() : loadFromServer();

    private IEnumerator loadFromServer()
    {
        var answer = new LoadArchetypesFromServer(sessionProvider, noChecksum);

        foreach (var step in answer)
        {
            yield return step;
        }

        if (answer.Succeeded)
        {
            answer.ParseInto(writableAll, factory, cacheFolder: null);
            finish();
            markDirty();
        }
    }

    private IEnumerator loadWithFolder()
    {
        for (var attempt = 0; attempt < max_reattempts; attempt++)
        {
            var kept = new LoadArchetypesFromDisk(folder);

            foreach (var step in kept)
            {
                yield return step;
            }

            if (kept.Status.Succeeded)
            {
                markDirty();
                var answer = new LoadArchetypesFromServer(sessionProvider, kept.Checksum);

                foreach (var step in answer)
                {
                    yield return step;
                }

                // A folder that cannot be read is worth another attempt, an ended session is not.
                if (!answer.Succeeded)
                {
                    break;
                }

                if (answer.ChecksumMatched ? tryRead(kept) : takeOver(answer))
                {
                    finish();
                    markDirty();
                    yield break;
                }
            }

            Log.Error("Could not load archetypes from disk, removing cache and reattempting.");
            writableAll.Clear();

            if (!tryDelete(folder))
            {
                yield break;
            }

            yield return null;
        }

        throw new InvalidOperationException(string.Create(
            CultureInfo.InvariantCulture, $"Could not write archetypes to disk after {max_reattempts} attempts, cannot load game."));
    }

    private bool tryRead(LoadArchetypesFromDisk kept)
    {
        try
        {
            kept.ParseInto(writableAll, factory);
            return true;
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            return false;
        }
    }

    /// <summary>The archetypes are there even if they cannot be saved.</summary>
    private bool takeOver(LoadArchetypesFromServer answer)
    {
        tryDelete(folder);
        answer.ParseInto(writableAll, factory, folder);
        CommandUtil.Execute(new SaveArchetypesToDisk(folder, answer.ProtoArchetypesFound!).OrHandleError(errorHandler));
        return true;
    }
}
